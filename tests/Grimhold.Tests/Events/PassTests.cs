/*
 * Follows the yearly passes through points, steps, tiers, tickets and purchases, with the clock
 * moved between years. A pass gains points from apples, candles and tiers, its steps give free and
 * golden prizes, and what is bought too late is credited to the next edition. Most tests set a
 * moment, buy or add points, and read the pass again after a restart or in another year. With
 * "shop pending" a purchase stays undelivered until "shop ok", and the Splash scene then hands it
 * over. Anniversary and Lunar share these rules but differ in their numbers.
 */
namespace Grimhold.Tests;

public class PassTests : SeasonTest
{
    [Fact]
    public void EventsReturnEveryYearAlsoAcrossNewYear()
    {
        ProgressCommand.Make("7 5");
        // Each event ends at a midnight, which no longer belongs to it. The list also jumps back,
        // from 2031 to 2024, so the answer has to depend on the date alone.
        foreach (var (moment, term) in new[]
        {
            ("2031-05-31 23:59", null), ("2031-06-01 00:00", "anniversary"), ("2031-07-03 23:59", "anniversary"),
            ("2031-07-04 00:00", null),
            ("2024-10-24 08:00", "halloween"), ("2029-12-31 23:00", "xmas"), ("2030-01-11 23:59", "xmas"), ("2030-01-12 00:00", null),
            ("2028-02-01 10:00", "lunar_new_year")
        })
        {
            On(moment);
            Assert.Equal((moment, term), (moment, Seasons.GetInstance().Current?.Term));
        }
    }

    [Fact]
    public void OneClaimTakesAllThatIsReachedAndTheGoldenPrizesWaitForTheirPass()
    {
        AtHome(Birthday);
        // Steps are 20 points apart and the first is open from the start, so 45 points reach three
        // and leave 5 towards the fourth.
        Anniversary.AddPoints(45);
        int gems = Player.diamond;
        OpenPage();
        Do("expect lblCurrentLevel 4", "tap \"Claim\"", "wait 1", "key back", "wait 0.4", "expect not \"Claim\"");
        Assert.Equal(gems + 10, Player.diamond);

        Buy("btnBuyBattlePass");
        Do("tap \"Claim\"");
        Restart();
        var row = Anniversary.GetEventDataMode();
        // The giftID is the index of the last claimed step, from 0. The golden pass alone brings
        // no tier, so vipLevel stays 0.
        Assert.Equal(("1_2_3", "1_2_3", 2, 0), (row.freeGift, row.goldenPassGift, row.giftID, row.vipLevel));
        // 10 gems came from the free track, the other 70 from the golden one.
        Assert.Equal(gems + 80, Player.diamond);
        Assert.Empty(Anniversary.ClaimAll());
    }

    /// <summary>The row is one of an earlier build, in which the pass had twenty steps.</summary>
    [Fact]
    public void APassThatHadBegunKeepsItsSteps()
    {
        On(Lanterns);
        Db.DeleteAll<LunarEventDBModel>();
        // Clears the stored steps of row 4, so that the pass has to find out from the row itself
        // that it began with twenty.
        Property.SetText("event.lunar_new_year.steps4", "");
        Db.Save(new LunarEventDBModel { id = 4, eventPoint = 65, battlePass = 1, freeGift = "1_2", goldenPassGift = "1_2" });
        Restart();
        On(Lanterns);
        Assert.Equal(20, Lunar.Steps.Count);
        // Steps 1 and 2 are marked as claimed on both tracks, so only what the 65 points reach
        // beyond them is paid.
        Assert.Equal([BonusItems.BonusItemType.Treasure, BonusItems.BonusItemType.Gem],
            Lunar.ClaimAll().Select(prize => prize.bonusItemTypes));
        // The next year has the new count of steps, and coming back neither shortens the old pass
        // nor opens its prizes again.
        On("2028-02-03 12:00");
        Assert.Equal((4, 0), (Lunar.Steps.Count, Lunar.Waiting));
        On(Lanterns);
        Assert.Equal((20, 0), AfterRestart(() => (Lunar.Steps.Count, Lunar.Waiting)));
    }

    [Fact]
    public void AFullBarStaysUntilItsStepIsClaimed()
    {
        On(Birthday);
        var row = Anniversary.GetEventDataMode();
        // With 40 points the third step has just been reached: unclaimed it shows as level 3 with
        // a full bar of 20, claimed as level 4 with 0. Points beyond it show level 4 at once. As
        // giftID is 0 both for nothing claimed and for the first step, freeGift has to tell the
        // two apart.
        foreach (var (points, giftID, claimed, level) in new[] { (0, 0, "", (1, 20)), (0, 0, "1", (2, 0)), (40, 1, "1", (3, 20)),
            (40, 2, "1", (4, 0)), (45, 0, "", (4, 5)) })
        {
            row.eventPoint = points;
            row.giftID = giftID;
            row.freeGift = claimed;
            Assert.Equal(level, Anniversary.Level);
        }
    }

    [Fact]
    public void BoxesComeLaterBeyondTheDaysAllowance()
    {
        On(Birthday);
        // The delay is what remains of the interval since the last box. At 20 boxes, 30 s after
        // the last one, 60 of 90 s remain, and one box more makes it 198. A higher tier allows
        // more boxes in a day. If the wait is already over, 20 s are left, and a last box that
        // lies in the future (-9000) gives a full interval instead of a huge one.
        foreach (var (pass, tier, today, since, delay) in new (EventPass, int, int, int, int)[]
        {
            (Anniversary, 0, 20, 30, 60), (Anniversary, 0, 21, 30, 198), (Anniversary, 0, 25, 0, 1449), (Anniversary, 3, 34, 0, 47),
            (Anniversary, 3, 33, 20, 20),
            (Anniversary, 2, 25, 120, 20), (Anniversary, 2, 27, 0, 82), (Anniversary, 0, 1, -9000, 90),
            (Lunar, 0, 15, 100, 200), (Lunar, 0, 16, 100, 320), (Lunar, 0, 40, 100, 2000), (Lunar, 1, 20, 200, 20)
        })
        {
            var row = pass.GetEventDataMode();
            row.timeTicketShow = Clock.Write(PassedTime.Now.AddSeconds(-since));
            row.vipLevel = tier;
            row.TicketsOfDay = today;
            // The inputs are compared with themselves only so that a failure shows its case.
            Assert.Equal((today, since, delay), (today, since, pass.TicketDelay()));
        }
    }

    [Fact]
    public void ANewYearSellsTheTiersAgainAndAWrongClockLocksNobodyOut()
    {
        AtHome(Birthday);
        Buy(4006);
        // This pack brings 121 points and tier 3.
        Assert.Equal((121, 3), AfterRestart(() => (Anniversary.Points, Anniversary.Tier.Level)));

        On("2026-09-01 12:00");
        // Status 2 marks the edition as over. It returns to 0 with the clock, and the points are
        // still there.
        Assert.Equal(2, Anniversary.GetEventDataMode().eventStatus);
        On(Birthday);
        Assert.Equal((0, 121), (Anniversary.GetEventDataMode().eventStatus, Anniversary.Points));

        On("2035-06-02 12:00");
        Assert.Equal((0, false, false), (Anniversary.Points, Anniversary.IsGolden, PassTier.All[3].IsOwned));
        // Points won in 2035 must not overwrite those of 2026, which the next lines look up.
        Anniversary.AddPoints(7);
        On(Birthday);
        Assert.Equal((121, 3), (Anniversary.Points, Anniversary.Tier.Level));
        On("2027-06-02 12:00");
        Assert.Equal(0, Anniversary.Points);
        // One row serves the year that is open, however many editions have been visited.
        Assert.Equal(4, Assert.Single(Db.Table<Event1YearDBModel>()).id);
    }

    [Fact]
    public void NothingIsSoldOrCountedBeyondTheLastStep()
    {
        AtHome(Birthday);
        // Pack 4012 is paid here but not delivered, and arrives only when the pass is full.
        Do("shop pending");
        Buy(4012);
        Do("key back", "wait 0.5");
        Anniversary.AddPoints(210);
        OpenPage();
        // 10 points are missing to the last step at 220. The smallest candle brings 11, so the
        // larger ones are not offered.
        Do("tap btnShopCandle", "wait 0.4", "expect not candles2", "expect not candles3");
        Buy("candles1/btnBuy");
        // He presses again, and gets the candle that he has paid for.
        Do("key back", "wait 0.5", "shop ok", "tap candles1/btnBuy", "wait 1", "expect not PopupCandleShop", "expect not btnShopCandle",
            "expect not btnUpgradePass", "expect lblCurrentLevel 12", "expect lblPoint Points: 220", "tap btnPlay", "wait 0.4",
            "expect not eventShop");
        // An apple that is claimed with a full pass adds nothing.
        Widget("PopupKnifeGame").Get<KnifeGameControl>()!.ClaimApple();
        Assert.Equal(220, AfterRestart(() => Anniversary.Points));
        // The tier that was on its way has come too late for it.
        Assert.Equal(220, Anniversary.Points);
        Do("scene Splash", "wait 4");
        On("2027-06-02 12:00");
        // The late pack is worth 77 points, and they open the next edition instead of being lost.
        Assert.Equal(7 * 11, Anniversary.Points);
    }

    /// <summary>A single candle leads to no step there, and two do.</summary>
    [Theory]
    [InlineData("2026-06-28 23:58")]
    [InlineData("2026-06-30 19:00")]
    public void WhoIsAlmostAtTheEndCanBuyTheLastStepThoughNothingMoreIsWon(string moment)
    {
        AtHome(moment);
        Anniversary.AddPoints(205);
        OpenPage();
        Do("tap btnShopCandle", "wait 0.4");
        // 205 and 11 make 216, still short of 220. The second candle fills the pass.
        Buy("candles1/btnBuy");
        Buy("candles1/btnBuy");
        Assert.True(AfterRestart(() => Anniversary.IsFull));
    }

    /// <summary>The button comes back to the last row, which grows with it below the list's edge.</summary>
    [Fact]
    public void WhoBuysTheGoldenTrackLateSeesTheButtonThatTakesIt()
    {
        AtHome(Birthday);
        Anniversary.AddPoints(220);
        OpenPage();
        Do("tap \"Claim\"", "wait 1", "key back", "wait 0.4");
        // The free prizes are already taken, so the claim button has gone and has to return for
        // the golden ones.
        Buy("btnBuyBattlePass");
        Do("wait 0.2", "tap \"Claim\"");
        Assert.Equal(0, Anniversary.Waiting);
    }

    [Fact]
    public void AFullPassAsksForNoMoreTickets()
    {
        AtHome(Lanterns);
        Lunar.AddTicket();
        // 80 points fill this pass, while the ticket added before stays unused.
        Lunar.AddPoints(80);
        Do("tap btnKnife", "wait 0.4", "expect lblNoTicket Your pass is full!");
        Assert.False(Widget("PopupKnifeGame/btnStart").Get<Button>()!.IsInteractable);
        // Without a time for the last box, one would be due soon, so its absence is owed to the
        // full pass.
        Lunar.GetEventDataMode().timeTicketShow = "";
        Do("stage 3 2 1:40:2 2:40:2", $"wait {EventPass.LeastDelay + 5}", "expect not TicketBox");
    }

    [Fact]
    public void TheHeroAtTheEndOfAPassIsManyCardsForWhoHasHimAlready()
    {
        ProgressCommand.Make("15 5 7 9");
        var heroes = new EventPass[] { Anniversary, Lunar }.SelectMany(pass => pass.Steps[^1].listGoldenPassItem).Select(Reward.Of)
            .Where(prize => prize.Kind == BonusItems.BonusItemType.MainHero);
        // Heroes that are already owned are paid as 35 cards each, on both passes.
        Assert.Equal([35, 35], heroes.Select(GameItemManager.CardsFor));
    }

    /// <summary>The last tier leaves room for what is special about it, and makes way once there is none.</summary>
    [Fact]
    public void EachTierIsWorthItsPriceAndIsSoldOnlyWhileItIs()
    {
        AtHome("2026-06-04 12:00");
        OpenPage();
        Do("tap btnUpgradePass", "wait 0.4", "expect tier1/btnBuy", "expect tier2/lblTickets 26 tickets a day, one every 60 s",
            "expect tier2/lblPoints +99 points", "expect tier3/lblPoints +121 points", "expect tier3/autoObj", "key back", "wait 0.4");
        Buy("btnBuyBattlePass");
        // The first tier has gone with the purchase of the golden pass.
        Do("tap btnUpgradePass", "wait 0.4", "expect not tier1", "expect tier2", "expect tier3", "key back", "wait 0.4");
        Anniversary.AddPoints(67);
        // At 67 points the 121 of tier 3 would leave only 32 up to 220, and it is no longer
        // offered. The 99 of tier 2 still fit well.
        Do("tap btnUpgradePass", "wait 0.4", "expect tier2/lblPoints +99 points", "expect not tier3", "key back", "wait 0.4");
        Anniversary.AddPoints(76);
        // 143 points and 77 make exactly 220, so the largest candle is sold, while the 99 points
        // of tier 2 would be too many.
        Do("wait 0.4", "expect not btnUpgradePass", "tap btnShopCandle", "wait 0.4", "expect candles3/lblCandle +77 points");
        Buy("candles3/btnBuy");
        Assert.Equal(220, Anniversary.Points);
    }

    /// <summary>Its boxes come, and open by themselves, for more than an evening.</summary>
    [Fact]
    public void TheTopTierThatIsBoughtInTheFirstWeekCatchesBoxes()
    {
        AtHome("2026-06-06 12:00");
        Anniversary.AddPoints(40);
        OpenPage();
        Do("tap btnUpgradePass", "wait 0.4");
        Buy("tier3/btnBuy");
        Do("stage 3 2 1:40:2 2:40:2", "wait until lblNumbEvent x1", "expect itemAutoCatch");
        // 40 points and 121 from the tier leave 59, more than one day's allowance of boxes, so the
        // automatic catching is of use for longer than a day.
        Assert.True(Anniversary.PointsLeft > PassTier.All[PassTier.Top].Allowance);
    }

    /// <summary>Whoever has reached steps, or can still reach some this evening, may have their golden prizes.</summary>
    [Theory]
    [InlineData("2027-02-21 23:29", 0, 0, false)]
    [InlineData("2027-02-21 23:29", 20, 0, true)]
    [InlineData("2027-02-21 23:29", 14, 6, true)]
    [InlineData("2027-02-21 19:00", 0, 0, false)]
    [InlineData("2027-02-21 19:00", 17, 0, true)]
    [InlineData("2027-02-21 23:58", 17, 0, false)]
    [InlineData("2027-02-14 19:00", 0, 0, true)]
    [InlineData("2027-02-22 00:10", 20, 0, false)]
    [InlineData("2026-06-28 23:29", 0, 0, false)]
    [InlineData("2026-06-28 19:00", 30, 0, true)]
    [InlineData("2026-06-28 23:50", 30, 0, false)]
    [InlineData("2026-06-30 19:00", 40, 0, true)]
    public void AGoldenTrackIsSoldToWhoCanStillUseIt(string moment, int points, int tickets, bool isSold)
    {
        AtHome(moment);
        var pass = (EventPass)Seasons.GetInstance().Current!;
        // Unused tickets count as points that can still be won: at 23:29, 14 points and 6 tickets
        // are as good as 20 points. Time counts likewise, as 17 points are enough at 19:00 but not
        // at 23:58. In June the mark is higher: 30 points suffice at 19:00 but not at 23:50, and
        // 40 do even after the end.
        pass.GetEventDataMode().numbKnife = tickets;
        pass.AddPoints(points);
        OpenPage();
        Do($"expect {(isSold ? "" : "not ")}btnBuyBattlePass");
    }

    /// <summary>It was on its way when he bought the golden track and reached the last step.</summary>
    [Fact]
    public void ATierThatComesToAFullGoldenPassCountsForTheNextOne()
    {
        AtHome(Birthday);
        Do("shop pending");
        // The tier is ordered while there is still room for its 99 points. By the time it arrives,
        // the golden pass and 220 points have left nothing for it to add.
        Buy(4005);
        Do("tap btnClose", "wait 0.5", "shop ok");
        OpenPage();
        Buy("btnBuyBattlePass");
        Anniversary.AddPoints(220);
        Do("scene Splash", "wait 4", "expect lblContent The pass is full. Your purchase counts for the next one.");
        On("2027-06-02 12:00");
        // Both the points and the tier wait for the next edition, and the restart shows that they
        // are credited for good.
        Assert.Equal((99, 2), AfterRestart(() => (Anniversary.Points, Anniversary.Tier.Level)));
    }

    /// <summary>The payment was on its way for weeks.</summary>
    [Fact]
    public void WhatComesAfterTheEventCountsForTheNextOne()
    {
        AtHome("2026-06-28 12:00");
        Do("shop pending");
        Buy(4005);
        Do("tap btnClose", "wait 0.5", "shop ok");
        On("2026-09-01 12:00");
        Do("scene Splash", "wait 4", "expect lblContent The event is over. Your purchase counts for the next one.");
        // Nothing is booked on the edition that is over, although the purchase has been delivered.
        Assert.Equal((0, 0), (Anniversary.Points, Anniversary.Tier.Level));
        // The second dagger is bought between two editions as well, and has to wait in the same
        // way.
        Buy(SecondDagger.PackID);
        // The second round shows that another start does not credit the purchase again: the points
        // stay at 99.
        for (int i = 0; i < 2; i++)
        {
            Restart();
            On("2027-06-02 12:00");
            // Tier 2 includes the golden track, so IsGolden holds without a purchase of its own.
            Assert.Equal((99, 2, true, true, true),
                (Anniversary.Points, Anniversary.Tier.Level, Anniversary.IsGolden, Anniversary.HasTwoDaggers, PassTier.All[2].IsOwned));
        }
        On("2028-06-02 12:00");
        // The credit is good for one edition and does not carry on into 2028.
        Assert.Equal((0, 0, false, false), (Anniversary.Points, Anniversary.Tier.Level, Anniversary.IsGolden, PassTier.All[2].IsOwned));
    }

    [Theory]
    [InlineData("2026-06-28", "2027-06-02", 4002)]
    [InlineData("2026-06-28", "2027-06-02", 4004)]
    [InlineData("2027-02-21", "2028-02-03", 4007)]
    public void AGoldenTrackThatIsPaidAfterTheLastMidnightOfAnEmptyPassCountsForTheNextOne(string lastDay, string next, int pack)
    {
        AtHome($"{lastDay} 23:50");
        Do($"buy {pack}", "wait 0.4");
        // The purchase window was opened at 23:50, and eleven minutes later the last midnight has
        // passed. The pass has no points, so its golden track would be worthless now.
        Clock.Set(Clock.Now.AddMinutes(11));
        Do("tap PopupPurchase/btnBuy", "wait 1", "expect lblContent The event is over. Your purchase counts for the next one.");
        // The cases cover both passes, so either one may be the pass in question.
        Assert.False(Anniversary.IsGolden || Lunar.IsGolden);
        On($"{next} 12:00");
        Assert.True(AfterRestart(() => Anniversary.IsGolden || Lunar.IsGolden));
    }

    /// <summary>He had bought it on two machines before their castles became one.</summary>
    [Fact]
    public void AGoldenTrackThatWasPaidTwiceCountsForTheNextPassToo()
    {
        AtHome(Birthday);
        Buy(Anniversary.PackID);
        // The same pack with another transaction is a second payment, not a repetition of the
        // first. The slashes are quoted because a bare one would become the date separator of the
        // current culture.
        LostOrders.AddFrom([new() { packID = Anniversary.PackID, transactionID = "theirs", timeBuy = $"{Clock.Now:MM'/'dd'/'yyyy}" }]);
        Do("scene Splash", "wait 4", $"expect lblContent {Texts.Get("pass_is_golden")}");
        On("2027-06-02 12:00");
        Assert.True(AfterRestart(() => Anniversary.IsGolden));
        // Two payments cover two editions, and the third has to be bought again.
        On("2028-06-02 12:00");
        Assert.False(AfterRestart(() => Anniversary.IsGolden));
    }

    [Fact]
    public void ASecondDaggerBoughtForOneEventServesTheOtherToo()
    {
        AtHome(Lanterns);
        Buy(SecondDagger.PackID);
        On("2027-06-02 12:00");
        // Only the dagger is shared between the events. It does not bring the golden track.
        Assert.Equal((true, false), AfterRestart(() => (Anniversary.HasTwoDaggers, Anniversary.IsGolden)));
    }

    [Fact]
    public void AClockThatGoesToAnotherYearAndBackPaysNoStepTwice()
    {
        On(Lanterns);
        Lunar.AddPoints(45);
        Assert.NotEmpty(Lunar.ClaimAll());
        // Goes a year back and a year ahead. The other editions begin at 0, and after each return
        // the 45 points are there with their steps still marked as claimed. The restart in between
        // makes sure that this comes from saved data.
        foreach (var away in new[] { "2026-02-03 12:00", "2028-02-03 12:00" })
        {
            On(away);
            Assert.Equal(0, Lunar.Points);
            Restart();
            On(Lanterns);
            Assert.Equal((45, 0), (Lunar.Points, Lunar.Waiting));
        }
    }

    [Theory]
    [InlineData("2026-06-04 14:25", "TicketBox")]
    [InlineData("2026-10-29 14:25", "EventBat")]
    public void TheBossEventHasBoxesAndBatsToo(string moment, string comes)
    {
        On(moment);
        XmasEventDBAssetData.SetXmasEventData(1);
        Do("progress 7 5 1:70:3 2:70:3", "scene BossEventScene", $"wait until {comes}", "wait 0.6");
        // A box has to be opened by hand, while the bat is caught by itself with the feast pass.
        if (comes == "TicketBox") Do("tap TicketBox/closedObj");
        // Only one of the two counts can rise in each case, so their sum serves both.
        Until(() => Anniversary.Tickets + HalloweenDBDataAsset.GetHalloweenCandy() == 1);
    }

    [Fact]
    public void AnOpenPassCountsOnAfterTheEndAndClosesWhenItGoes()
    {
        AtHome("2026-06-28 23:59:50");
        OpenPage();
        // The page was opened before the end and must change while it is open. Prizes can still be
        // claimed afterwards.
        Do("expect not endObj", "wait until endObj", "expect \"Claim\"");
        On("2026-07-03 23:59:58");
        // At the last midnight the page closes by itself with a message, and the button at home
        // goes too.
        Do("wait until not PopupSystemsEvent1Year", "expect PopupSystemsAlert", "key back", "wait 1", "expect not btnSeason");
    }

    /// <summary>Somebody opens the page for the first time when the event is over.</summary>
    [Fact]
    public void AfterTheEndNobodyBuysWhatHeCanNoLongerUse()
    {
        AtHome("2026-07-01 12:00");
        OpenPage();
        // Without points the golden track has nothing to give any more, but tier 2 brings points
        // of its own and stays on sale.
        Do("expect not btnBuyBattlePass", "tap btnUpgradePass", "wait 0.4", "expect not tier1/btnBuy", "expect tier2/btnBuy");
        // No more boxes come after the end, so the tier does not promise tickets.
        Assert.Equal("", Widget("tier2/lblTickets").Get<Label>()!.Text);
        // With 40 points there are golden prizes to collect, and both offers return.
        Anniversary.AddPoints(40);
        Do("wait 0.2", "expect tier1/btnBuy", "key back", "wait 0.4", "expect btnBuyBattlePass");
    }

    /// <summary>It is kept for good, but the next reindeer come in eleven months.</summary>
    [Theory]
    [InlineData("2026-12-20 12:00", true)]
    [InlineData("2027-01-09 12:00", false)]
    [InlineData("2026-11-06 23:50", false)]
    public void TheFeastPassIsSoldWhileBirdsComeToBeCaught(string moment, bool isSold)
    {
        // On 9 January the feast can still be seen but its reindeer have stopped coming, and on 6
        // November only ten minutes of Halloween remain.
        AtHome(moment);
        OpenPage();
        Do($"expect {(isSold ? "" : "not ")}FeastPassRow");
    }

    [Fact]
    public void TheTopTierOpensBoxesByItself()
    {
        On(Birthday);
        Do("stage 3 2 1:40:2 2:40:2");
        // The tier is added while the stage is running and has to work without a new start of it.
        Anniversary.AddTier(PassTier.All[PassTier.Top]);
        Do("wait until lblNumbEvent x1");
        // No command taps the box. Its ticket counts for the pass and for the day's allowance, and
        // both are saved.
        Assert.Equal((1, 1), AfterRestart(() => (Anniversary.Tickets, Anniversary.TicketsToday)));
    }
}
