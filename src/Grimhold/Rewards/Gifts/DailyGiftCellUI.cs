namespace Grimhold;

/// <summary>The cell of a day in the whole gift calendar.</summary>
public sealed class DailyGiftCellUI : Component
{
    public DailyBonusItemUI gift;

    int day;

    /// <param name="shown">From 0.</param>
    public void SetDailyBonus(int shown)
    {
        day = shown;
        gift.SetDailyBonusItem(day + 1, LoginCalendar.StateOf(day), [.. LoginCalendar.Gifts[day].listBonusItem.Select(Reward.Of)]);
    }

    /// <summary>
    /// Takes the gift and closes the calendar, which has nothing more to give today, and would lie in the way after the offer that may
    /// follow.
    /// </summary>
    public void CollectGifft()
    {
        if (LoginCalendar.Claim(day)) this.CloseOwnPopup();
    }
}
