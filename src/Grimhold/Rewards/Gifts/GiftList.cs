namespace Grimhold;

/// <summary>Thirty gifts that begin again after the last. A day on which the <see cref="LoginCalendar"/> has paid brings none.</summary>
public static class GiftList
{
    public static List<DailyBonusModel> Gifts => Definitions.Get<ListDailyGiftModel>().listDailyBonusModel;

    /// <summary>The number of the gift whose turn it is, from 1.</summary>
    public static int Day => (Math.Max(Player.loginDay, 1) - 1) % Gifts.Count + 1;

    public static bool CanClaim => LoginDBAccess.GetLoginClaim();

    public static Reward RewardOf(int day) => Reward.Of(Gifts[day - 1].listBonusItem[0]);

    public static GiftState StateOf(int day) => StateAt(day.CompareTo(Day), CanClaim);

    /// <summary>The state of a gift in any calendar, by whether it stands before, at or after the one whose turn it is.</summary>
    internal static GiftState StateAt(int place, bool canClaim) => place switch
    {
        < 0 => GiftState.Taken,
        0 when canClaim => GiftState.Due,
        _ => GiftState.Later
    };

    /// <summary>Grants today's gift; none if it is taken.</summary>
    public static Reward? Claim()
    {
        if (!CanClaim) return null;
        var reward = RewardOf(Day);
        GameItemManager.GetInstance().Grant(reward, CurrencySource.Other);
        Player.loginDay = Day % Gifts.Count + 1;
        LoginDBAccess.SetLoginClaim(false);
        Save.SavePlayerData();
        return reward;
    }
}
