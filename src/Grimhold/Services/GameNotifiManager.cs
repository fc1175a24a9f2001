namespace Grimhold;

/// What changed since a screen last looked.
public sealed class GameNotifiManager : Store<GameNotifiManager>
{
    /// The recipe list rebuilds itself when it is next shown.
    public bool changeItemRecipe;
}
