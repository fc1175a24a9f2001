namespace Grimhold;

/// <summary>
/// What a feature renews when a new day begins, at the start or while the game runs. The player's row is saved afterwards.
/// </summary>
public abstract class DayReset : Hook
{
    /// <param name="isFirst">It is the player's very first day.</param>
    public abstract void Run(bool isFirst);
}
