/*
 * Shows the first days of the login calendar, one to a cell, and claims the current one.
 * LoginCalendar keeps the state and counts days from 0, while the cells are labelled from 1.
 */
namespace Grimhold;

/// <summary>The popup of the gift calendar's first week.</summary>
public sealed class Popup7DayBonusUI : Component
{
    public List<DailyBonusItemUI> listDailyBonus;
    public Label lblClaim;

    protected override void OnCreated() => Watch(Days.GetInstance().Begun, Show);

    void Show()
    {
        for (int day = 0; day < listDailyBonus.Count; day++)
            listDailyBonus[day].SetDailyBonusItem(day + 1, LoginCalendar.StateOf(day),
                [.. LoginCalendar.Gifts[day].listBonusItem.Select(Reward.Of)]);
        lblClaim.Term = LoginCalendar.CanClaim ? "claim" : "close";
    }

    public void ClaimAction()
    {
        this.CloseOwnPopup();
        // With seven cells and seven gifts taken the button only closes the popup; before that,
        // Claim itself refuses a day that is not due.
        if (Player.gift7day < listDailyBonus.Count) LoginCalendar.Claim(Player.gift7day);
    }
}
