namespace Grimhold;

/// <summary>
/// A popup that comes by itself at home. Each is asked once a visit, and again when a new day begins; its turn comes when nothing
/// is open and no lesson runs.
/// </summary>
public abstract class HomePopup : Hook
{
    /// <summary>Values for Order: first what the player has come back from, last what we want of him.</summary>
    protected const int Return = -10, Gift = 0, Offer = 10, Question = 20;

    public abstract bool IsDue { get; }

    public abstract void Show();
}
