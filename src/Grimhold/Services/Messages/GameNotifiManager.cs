namespace Grimhold;

/// <summary>Notes what changed since a screen last looked.</summary>
public sealed class GameNotifiManager : Store<GameNotifiManager>
{
    /// <summary>Tells whether the recipe list has to rebuild itself when it is next shown.</summary>
    public bool changeItemRecipe;
}
