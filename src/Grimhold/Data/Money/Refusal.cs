namespace Grimhold;

/// <summary>How the player learns that he can't pay, or can't have what he asked for. The alerts of the game are made from it.</summary>
public abstract class Refusal : Hook
{
    public abstract void Show(string term);

    /// <summary>Tells the player that he lacks money of a kind that has a popup of its own for this.</summary>
    public abstract void ShowLack(Currency currency);
}
