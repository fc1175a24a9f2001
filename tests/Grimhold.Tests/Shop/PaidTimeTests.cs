/*
 * Moves the clock about while a VIP month and a month's subscription run, and checks that they
 * last their 30 days and that their gifts come once a day. BuyMonths buys both, StartAt closes the
 * game and starts it on another date, and Runs tells whether each is active. Two tests rewrite the
 * saved properties between starts, to get saves as earlier builds left them. The last follows the
 * offer of a starter pack through a wrong clock.
 */
namespace Grimhold.Tests;

/// <summary>What was paid for lasts as long as it should on the right clock, wherever that has stood in between.</summary>
public class PaidTimeTests : ShopTest
{
    /// <summary>
    /// LastDay and Over are 29 and 31 days after the purchase, on either side of the 30 that are
    /// paid for.
    /// </summary>
    const string Bought = "2026-08-05 12:00", LastDay = "2026-09-03 12:00", Over = "2026-09-05 12:00";

    static SubscriptionDBModel Month => ZombieSubscriptionManager.GetInstance().OfPack(Tariff.MonthSubscription);

    static (bool, bool) Runs => (VipMembership.IsVip, ZombieSubscriptionManager.GetInstance().IsActive(Month));

    static void StartAt(string date)
    {
        // The span is negative for an earlier date, so the clock can also go back while the game
        // is closed.
        Restart(away: DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture) - Clock.Now);
        Do("scene HomeScene2", "wait 1.2");
    }

    void BuyMonths()
    {
        Buy(VipMembership.MonthPack);
        Buy(Tariff.MonthSubscription);
        CloseAll();
    }

    /// <summary>
    /// The wrong dates lie within the month, after its end and before the purchase; none of them
    /// may shorten it.
    /// </summary>
    [Theory]
    [InlineData("2031-08-05 13:00")]
    [InlineData("2026-08-15 13:00")]
    [InlineData("2020-01-01 00:00")]
    [InlineData("2026-09-20 13:00", "2031-08-05 13:00", "2031-08-09 13:00", "2020-01-01 00:00", "2035-01-01 00:00")]
    public void AMonthIsNotUsedUpByAWrongClock(params string[] wrong)
    {
        Do($"clock {Bought}", "progress 4 6");
        BuyMonths();
        // Both gifts of the day are taken now, so that coming back on the same day shows whether a
        // trip to 2031 brings them again.
        VipMembership.GetInstance().ClaimGems();
        ZombieSubscriptionManager.GetInstance().Claim(Month);
        foreach (var date in wrong) StartAt(date);
        StartAt(Bought.Replace("12:00", "14:00"));
        Assert.Equal((true, true), Runs);
        if (wrong is ["2031-08-05 13:00"])
            Assert.Equal((false, false),
                (VipMembership.GetInstance().AreGemsWaiting, ZombieSubscriptionManager.GetInstance().HasGift(Month)));
        // On the day after the purchase both gifts have to be there, wherever the clock has been.
        StartAt("2026-08-06 12:00");
        Assert.True(VipMembership.GetInstance().ClaimGems());
        Assert.NotEmpty(ZombieSubscriptionManager.GetInstance().Claim(Month));
        StartAt(LastDay);
        Assert.Equal((true, true), Runs);
        StartAt(Over);
        Assert.Equal((false, false), Runs);
    }

    /// <summary>In another time zone, or when the clock is put right: the hour of the purchase is still to come.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoseClockGoesBackOnTheDayOfThePurchaseHasWhatHeBought(bool restarts)
    {
        Do($"clock {Bought}", "progress 4 6");
        BuyMonths();
        // The clock goes back three hours, either with the game closed or while it runs.
        if (restarts) StartAt("2026-08-05 09:00");
        else Do("clock 2026-08-05 09:00", "wait 1.2");
        Assert.Equal((true, true), Runs);
        StartAt(LastDay);
        Assert.Equal((true, true), Runs);
        StartAt(Over);
        Assert.Equal((false, false), Runs);
    }

    /// <summary>Who finds his month gone in the wrong year may well buy another.</summary>
    [Theory]
    [InlineData("2031-08-05 13:00", "2026-10-03 12:00", "2026-10-05 12:00")]
    [InlineData("2020-01-01 00:00", "2026-10-03 12:00", "2026-10-05 12:00")]
    public void AMonthThatIsBoughtInAWrongYearFollowsTheOther(string wrong, string last, string over)
    {
        Do($"clock {Bought}", "progress 4 6");
        Buy(VipMembership.MonthPack);
        StartAt(wrong);
        Buy(VipMembership.MonthPack);
        // Two months make 60 days, up to October 4: the VIP still runs after 59 and is over after
        // 61.
        foreach (var (date, runs) in new[] { ("2026-08-06 12:00", true), (LastDay, true), (last, true), (over, false) })
        {
            StartAt(date);
            // The date stands in both tuples so that a failure names it.
            Assert.Equal((date, runs), (date, VipMembership.IsVip));
        }
    }

    /// <summary>Each start leaves a calendar page that has not been, and no month has more of them than were paid for.</summary>
    [Fact]
    public void WhoTurnsTheCalendarByHandGetsNoMoreDays()
    {
        Do($"clock {Bought}", "progress 4 6");
        BuyMonths();
        int days = 0;
        for (int day = 0; day < 60; day++)
        {
            // Goes back one day at a time, from December 31 to November 2, so each turn shows a
            // date that has not been used.
            Clock.Set(new DateTime(2025, 12, 31, 0, 5, 0).AddDays(-day));
            Play(1.1);
            // The single | runs both claims; with || the second would be skipped whenever the
            // first pays.
            if (VipMembership.GetInstance().ClaimGems() | ZombieSubscriptionManager.GetInstance().Claim(Month).Count > 0) days++;
        }
        // Sixty pages are turned, but the gifts have to stop at about the 30 days of one month.
        Assert.InRange(days, 25, 40);
    }

    /// <summary>Earlier builds noted only the end, and that was gone once their clock had stood in another year.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(false, Over)]
    [InlineData(false, "2031-08-05 13:00")]
    public void AMonthFromAnEarlierBuildLastsAMonth(bool hasEnded, string first = "2026-08-06 13:00")
    {
        Do($"clock {Bought}", "progress 4 6");
        BuyMonths();
        if (hasEnded) StartAt("2031-08-05 13:00");
        StartAt("2026-08-06 12:00");
        // Removes the notes on the months themselves. What stays is the end date or, for a month
        // that had ended, an empty one, with the VIP level and the subscription's unlock set to
        // match.
        Db.Execute("delete from GamePropertyDB where pKey = 'vip.months' or pKey like 'subscription.time.%'");
        Db.SetProperty("vip.ends", hasEnded ? "" : "09/04/2026 00:00:00");
        Player.vipLevel = hasEnded ? 1 : 2;
        Month.unlock = hasEnded ? 0 : 1;
        Db.Save(Month);
        // The changed state has to be written before StartAt, because the restart reads it from
        // the save.
        Save.SavePlayerData();
        StartAt(first);
        // A first start in August 2026 finds both running. In 2031 they do not run, but they do
        // again on the last day; a first start at Over is past the end.
        Assert.Equal((first[..7] == "2026-08", first[..7] == "2026-08"), Runs);
        if (first != Over) StartAt(LastDay);
        Assert.Equal((first != Over, first != Over), Runs);
        StartAt(Over);
        Assert.Equal((false, false), Runs);
    }

    /// <summary>
    /// The first builds knew the clock alone. It had stood in another year until just before the purchase, or still stood there with it.
    /// </summary>
    [Theory, InlineData("2026"), InlineData("2031")]
    public void AMonthThatWasNotedByTheClockLastsAMonth(string year)
    {
        Do($"clock {Bought}", "progress 4 6");
        BuyMonths();
        foreach (var keys in new[] { "time.%", "days.%", "vip.months", "subscription.time.%" })
            Db.Execute("delete from GamePropertyDB where pKey like ?", keys);
        // The clock was last seen in 2031. The ends are set to September 4, 30 days after the
        // purchase, in the right year or in 2031, and both rows have to give the same month.
        Db.SetProperty("lastTimeSeen", "08/05/2031 12:00:00");
        Db.SetProperty("vip.ends", $"09/04/{year} 00:00:00");
        Db.SetProperty("subscription.ends.2", $"09/04/{year} 12:00:00");
        foreach (var (date, runs) in new[] { (Bought.Replace("12:00", "14:00"), true), (LastDay, true), (Over, false) })
        {
            StartAt(date);
            Assert.Equal((date, (runs, runs)), (date, Runs));
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AStarterPackIsOfferedForItsDaysAfterAWrongClockToo(bool byAnEarlierBuild)
    {
        Do($"clock {Bought}", "progress 2 1", "store BuyStarterPack 1");
        StartAt("2031-08-05 13:00");
        // The stored date is an hour before the next start, and the pack has to be offered all the
        // same.
        if (byAnEarlierBuild) Do("store starter_pack21 08/06/2026 12:00:00", "store Buy_starter_pack2 1");
        StartAt("2026-08-06 13:00");
        OpenShop();
        var cell = Scene.All<IAPPackUI>().Find(cell => cell.packID == PackShelf.Starter2)!;
        // The first five characters hold the days and hours, without the part that runs on during
        // the test.
        Assert.Equal((PackShelf.Starter2, "3d 00"), (cell.GetPackID(), cell._timerCounter.countdown.lblTime.Text[..5]));
        // Eight days are more than the three on the counter, so another pack has to stand in its
        // place by then.
        for (int day = 0; day < 8; day++) Pass(TimeSpan.FromDays(1));
        Assert.NotEqual(PackShelf.Starter2, PackShelf.GetInstance().InPlaceOf(PackShelf.Starter2));
    }
}
