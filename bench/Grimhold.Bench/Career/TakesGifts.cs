/*
 * Claims in one pass what waits, asking IsOpen before each of the day's gifts and before the tax.
 * Where several rewards may wait, a loop goes on until a claim is refused or nothing is left.
 * TakeGifts and TakeStars can also be called alone.
 */
namespace Grimhold.Bench;

/// <summary>The habit of taking all that waits for whoever comes: the day's gifts, the free spin, taxes, and rewards for stars.</summary>
sealed class TakesGifts : Habit
{
    public override void Follow()
    {
        TakeGifts();
        OfflineCoins.Claim(isDoubled: false);
        TakeStars();
        for (int id = 1; id <= Zone.Count; id++)
            while (ZoneChests.Take(new(id)) is { } key) GameItemManager.GetInstance().ClaimBonusItemModel(key, CurrencySource.StarReward);
    }

    /// <summary>Takes all that the day brings.</summary>
    public static void TakeGifts()
    {
        // The gift list is claimed only when the login calendar's claim returns false.
        if (IsOpen("DailyGift") && !LoginCalendar.Claim(Player.gift7day)) GiftList.Claim();
        if (IsOpen("WeeklyGift")) WeeklyGift.Claim(WeeklyGift.Day == WeeklyGift.SetDay ? 0 : null);
        while (IsOpen("LuckySpin") && LuckySpin.RestsUntil is null && LuckySpin.TakeFreeSpin()) LuckySpin.Spin(LuckySpin.DrawWeapon());
        TakeTax();
    }

    static void TakeTax()
    {
        if (!IsOpen("CityTax")) return;
        CityTaxManager.GetInstance().Visit();
        TaxClaims.TakeAll(1);
    }

    public static void TakeStars()
    {
        int stars = GameStageManager.GetInstance().GetTotalStar();
        var ladder = StarRewardManager.GetInstance();
        // ClaimStarReward stands last in the condition, so a reward's items are handed out only
        // after its claim has succeeded; a refusal ends the loop.
        while (ladder.GetCurrentStarReward() is var next && ladder.CanClaim(next, stars) && ladder.ClaimStarReward(next.id))
            foreach (var item in next.listbonusItem) GameItemManager.GetInstance().ClaimBonusItemModel(item, CurrencySource.StarReward);
        while (StarBonus.Claim() is not null) { }
    }
}
