namespace Grimhold;

/// <summary>
/// The thirty gifts of a new player, one for each day on which he comes. It shares the day's claim with the <see cref="GiftList"/>.
/// </summary>
public static class LoginCalendar
{
    public const int FirstWeek = 7;

    public static List<DailyBonusModel> Gifts => Definitions.Get<DailyGiftAssetData>().listDailyBonusModel;

    public static bool IsOver => Player.gift7day >= Gifts.Count;
    public static bool CanClaim => LoginDBAccess.GetLoginClaim() && !IsOver;

    /// <summary>The day of gifts that the player has come to, from 1. The row's <c>loginDay</c> counts those of the list alone.</summary>
    public static int LoginDay => Player.gift7day + Player.loginDay;

    /// <param name="day">From 0.</param>
    public static GiftState StateOf(int day) => GiftList.StateAt(day.CompareTo(Player.gift7day), CanClaim);

    /// <summary>Grants a day's gift and shows it, if it is today's.</summary>
    public static bool Claim(int day)
    {
        if (StateOf(day) != GiftState.Due) return false;
        Player.gift7day++;
        LoginDBAccess.SetLoginClaim(false);
        Save.SavePlayerData();
        Main.ShowPopupClaimItem(Gifts[day].listBonusItem, CurrencySource.DailyGift);
        return true;
    }
}
