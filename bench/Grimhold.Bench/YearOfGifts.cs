/*
 * The calendar's gift is taken in the handler of Year.Greeted, while the popup that came by itself
 * is still open; Year raises the event before it closes the popups and calls Claim for the rest.
 * Claim taps its way to each gift that is there and counts it. Faults compares the counts and the
 * game's own position with what the number of days demands.
 */
namespace Grimhold.Bench;

/// <summary>
/// Takes the gifts of the calendar until it ends and of the list from then on, the weekly gifts, the free spin, and the coins for the
/// night.
/// </summary>
sealed class YearOfGifts : YearlyClaims
{
    int calendar, list, weekly, spins, nights;

    public YearOfGifts() => Year.Greeted += () =>
    {
        if (!LoginCalendar.CanClaim) return;
        Do($"tap {(Player.gift7day < LoginCalendar.FirstWeek ? "Popup7dayGift" : "PopupSystemDailyGift")}/btnClaim");
        calendar++;
    };

    public override string Summary =>
        $"gifts: {calendar} of the calendar, {list} of the list, {weekly} weekly; {spins} free spins; coins for {nights} nights";

    public override void Claim(DateOnly day)
    {
        Take(GiftList.CanClaim, ref list, "tap btnMore", "wait 0.5", "tap \"Gifts\"", "wait 0.3", "tap PopupGiftList/btnClaim");
        // The day is read before the claim; on the set's day the taps for the set are appended to
        // the same way, so they come before Take closes the popups.
        string[] set = WeeklyGift.Day == WeeklyGift.SetDay ? ["wait 0.3", "tap btnSet#2", "tap PopupRareSet/btnClaim"] : [];
        Take(WeeklyGift.CanClaim, ref weekly,
            ["tap btnMore", "wait 0.5", "tap \"Weekly\"", "wait 0.3", "tap PopupWeeklyGift/btnClaim", .. set]);
        Take(LuckySpin.FreeSpins > 0, ref spins, "tap \"Lucky spin\"", "wait 0.3", "tap btnFreeSpin");
        Take(OfflineCoins.Minutes > 0, ref nights, "tap btnOfflineCoins", "wait 0.5", "tap PopupOfflineCoins/btnX2");
        if (GiftList.CanClaim || WeeklyGift.CanClaim || LuckySpin.FreeSpins > 0 || OfflineCoins.Minutes > 0)
            throw new InvalidOperationException("a gift is still there after its claim");
    }

    static void Take(bool isThere, ref int count, params string[] way)
    {
        if (!isThere) return;
        Do(way);
        CloseAll();
        count++;
    }

    public override IEnumerable<string> Faults(int days)
    {
        // The calendar runs out once, and the list has to cover the days that remain.
        int ofCalendar = Math.Min(days, LoginCalendar.Gifts.Count);
        if ((calendar, list, weekly, spins, nights) != (ofCalendar, days - ofCalendar, days, days, days))
            yield return "a day went without its gift";
        if (GiftList.Day != list % GiftList.Gifts.Count + 1) yield return $"the list stands at day {GiftList.Day}";
        // After 400 days 57 weeks are full: 57 % 4 + 1 is week 2, and 400 % 7 + 1 is day 2.
        if ((WeeklyGift.Week, WeeklyGift.Day) != (days / 7 % 4 + 1, days % 7 + 1))
            yield return $"the weekly gifts stand at week {WeeklyGift.Week}, day {WeeklyGift.Day}";
    }
}
