namespace Grimhold;

/// <summary>What changed since a screen last looked.</summary>
public sealed class GameNotifiManager : Store<GameNotifiManager>
{
    /// <summary>The recipe list rebuilds itself when it is next shown.</summary>
    public bool changeItemRecipe;
}
