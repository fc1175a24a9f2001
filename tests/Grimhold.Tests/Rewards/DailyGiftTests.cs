/*
 * Checks what the player gets for coming back: the first week's gifts and the calendar, the gift
 * list, the weekly gifts, the free gifts with their waits, and the coins earned while away. Time
 * is the main input, moved with `Restart(away)` when the game is closed and with `clock` or
 * `Clock.Set` while it runs, and the two must not be mixed up. Most scenarios claim once, try
 * again, and then read the balance after a restart, so that a gift neither pays twice nor gets
 * lost.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class DailyGiftTests : GameTest
{
    /// <summary>
    /// The popups open by themselves on the home scene, so the wait has to be long enough for them
    /// to appear before the next step taps one.
    /// </summary>
    static void ComeBackTomorrow()
    {
        Restart(TimeSpan.FromDays(1));
        Do("scene HomeScene2", "wait 1.6");
    }

    [Fact]
    public void TheFirstWeekThenTheCalendarComeByThemselvesAndPayOnceADayUntilTheyEnd()
    {
        ProgressCommand.Make("1 6");
        Do("calendar 6");
        ComeBackTomorrow();
        Do("tap Popup7dayGift/btnClaim");
        // The claim moves the counter from 6 to 7 and pays one ally.
        Assert.Equal((7, false, 1), AfterRestart(() => (Player.gift7day, GiftList.CanClaim, Profile.listAllyHeroesDB.Count)));

        ComeBackTomorrow();
        int gems = Player.diamond;
        Do("greet", "wait 0.5", "tap PopupSystemDailyGift/btnClaim", "wait 0.5", "expect not PopupSystemDailyGift");
        // A false result means that both calls were refused, since `||` goes on to the second only
        // after the first has failed. Neither the day before nor the day just paid can be claimed
        // again.
        Assert.False(LoginCalendar.Claim(7) || LoginCalendar.Claim(8));
        Assert.Equal((8, gems + 30), (Player.gift7day, Player.diamond));

        // With thirty days behind him the player has reached the calendar's end, so the next day
        // must bring no popup.
        Do("calendar 30");
        ComeBackTomorrow();
        Do("expect not PopupSystemDailyGift");
    }

    [Fact]
    public void TheListPaysBeforeItsGiftFliesAndBeginsAgainAfterThirtyDays()
    {
        Do("progress 2 5", "store login.canClaim 1");
        int gems = Player.diamond;
        Player.loginDay = 30;
        // No wait stands between the claim and the last check: the button must go at once, before
        // the gift has flown.
        Do("tap btnMore", "wait 0.5", "tap \"Gifts\"", "wait 0.3", "tap PopupGiftList/btnClaim", "expect not PopupGiftList/btnClaim");
        Assert.Equal((1, gems + 80, false), AfterRestart(() => (Player.loginDay, Player.diamond, GiftList.CanClaim)));
    }

    [Fact]
    public void FourWeeksOfGiftsWrapAndLeaveTheListsDayAlone()
    {
        ProgressCommand.Make("9 10");
        var won = new List<Reward>();
        GameItemManager.Granted += won.Add;
        // With 21 gifts taken, seven claims finish the four weeks and the eighth starts again with
        // the first gift, `Battles(1)`.
        Property.SetInt("weekly.gift.claimed", 21);
        for (int day = 0; day < 8; day++)
        {
            // Makes a gift claimable again without moving the clock, so each round of the loop
            // stands for a day.
            Property.SetInt("DailyGiftLogin", 1);
            // On the day with a choice, a claim without one is refused and grants nothing, so it
            // leaves no trace in `won`.
            if (WeeklyGift.Day == WeeklyGift.SetDay) Assert.False(WeeklyGift.Claim());
            Assert.True(WeeklyGift.Claim(WeeklyGift.Day == WeeklyGift.SetDay ? 1 : null));
            Assert.False(WeeklyGift.Claim());
        }
        // This hero is drawn at random. Its id is checked by range here and then put into the
        // expected list below.
        Assert.InRange(won[4].Id, 3, 8);
        Assert.Equal(
            [Battles(4), new(ItemWeapon, 3, 1), new(ItemArmor, 203, 1), new(ItemArtifact, 408, 1), new(AllyHero, won[4].Id, 1),
                Battles(5), new(ItemWeapon, 13, 1), new(Gem, 0, 500), new(AllyHero, 6, 1), Battles(1)], won);
        Assert.Equal(1, Player.loginDay);

        // What a battle pays depends on progress, so the expected coins are worked out from the
        // current value, with the fraction cut off by the cast.
        static Reward Battles(int count) => new(Coins, 0, (long)(count * BattlePay.Coins));
    }

    [Fact]
    public void FreeGiftsComeInTurnAfterGrowingWaitsAndGemsBuyTheSecond()
    {
        Do("clock 2026-03-05 12:00", "progress 7 5", "tap \"Free gifts\"", "wait 0.3");
        MaxMediationHelper.PaysAtOnce = true;
        (Player.money, Player.diamond) = (0, 4);
        // The first wait is six minutes, seen here two seconds in. The player has 4 gems, one less
        // than the second gift costs, which is why the next step meets the popup for missing gems.
        Do("tap btnAds", "wait 0.3", "key back", "wait 0.3", "wait until timeObj/lblTime 05:58", "expect not btnCash");
        Do("clock 2026-03-05 12:07", "wait 0.1", "tap btnCash", "wait 0.3", "expect PopupSystemsNoGem", "key back", "wait 0.3");
        Player.diamond = 5;
        Do("tap btnCash", "wait 0.3", "key back", "wait 0.3", "wait until timeObj/lblTime 08:58");
        // Both gifts are in the 20089 coins, the 5 gems are gone, and the step has moved on to 2.
        Assert.Equal((20089, 0, 2),
            AfterRestart(() => (Player.money, Player.diamond, FreeStuffManager.instance.StepOf(FreeStuffType.Coins))));
        // The clock goes from 12:07 back to 03:00 with almost nine minutes still to wait. The end
        // must move along to between 03:08 and 03:09, and not stay at 12:16.
        Do("clock 2026-03-05 03:00");
        // neither over nor longer
        Assert.InRange(FreeStuffManager.instance.WaitsUntil(FreeStuffType.Coins)!.Value.TimeOfDay.TotalMinutes, 3 * 60 + 8, 3 * 60 + 9);
    }

    [Fact]
    public void AFreeGiftStopsWaitingWhenTheClockIsSetBackBeforeThePlayersEyes()
    {
        Do("progress 7 5", "tap \"Free gifts\"", "wait 0.3");
        MaxMediationHelper.PaysAtOnce = true;
        // Here the popup is open when the clock jumps back more than a year, and within 1.2
        // seconds the timer must give way to the button.
        Do("tap btnAds", "wait 0.3", "key back", "wait 0.3", "expect timeObj", "clock 2025-01-01 12:00", "wait 1.2", "expect not timeObj",
            "expect btnCash");
    }

    [Fact]
    public void TimePlayedIsNoTimeAway()
    {
        ProgressCommand.Make("4 3");
        MainController.GetInstance();
        // These three hours pass while the game is running, so only the 40 minutes between closing
        // and starting count as time away.
        Clock.Set(Clock.Now.AddHours(3));
        Play(91);
        Restart(TimeSpan.FromMinutes(40));
        Assert.Equal(40, OfflineCoins.Minutes);
    }

    /// <summary>
    /// "4 3" earns 125 coins a minute for 90 minutes. "11 3" is away for 400 minutes but is paid
    /// for 360, the cap of six hours. The two zero rows earn nothing, however long the absence.
    /// </summary>
    [Theory]
    [InlineData("1 9", 400, 0)]
    [InlineData("4 3", 90, 125 * 90)]
    [InlineData("11 3", 400, 387 * 360)]
    [InlineData("12 1", 400, 0)]
    public void CoinsForTheTimeAwayArePaidOnce(string progress, int minutes, int coins)
    {
        ProgressCommand.Make(progress);
        Player.money = 0;
        // The extra half minute keeps the absence clear of the edge of a whole minute, and only
        // whole minutes are paid.
        Restart(TimeSpan.FromMinutes(minutes + 0.5));
        Do("scene HomeScene2", "wait 0.5");
        MaxMediationHelper.PaysAtOnce = true;
        if (coins > 0) Do("tap btnOfflineCoins", "wait 0.5", "tap PopupOfflineCoins/btnX2", "wait 0.1");
        Do("expect not btnOfflineCoins");
        Assert.False(OfflineCoins.Claim(isDoubled: false));
        // The ad doubles the sum, hence twice the coins. The plain claim tried just before must
        // not have added a third share.
        Assert.Equal(2 * coins, AfterRestart(() => Player.money));
    }

    /// <summary>Before the first city is saved the castle earns nothing, and whoever plays each day knows the way to his coins.</summary>
    [Theory]
    [InlineData("4 3", 21, true)]
    [InlineData("4 3", 1, false)]
    [InlineData("1 9", 21, false)]
    public void WhoComesBackAfterWeeksIsGreetedOnce(string progress, int days, bool isGreeted)
    {
        ProgressCommand.Make(progress);
        Restart(TimeSpan.FromDays(days));
        Do("scene HomeScene2", "wait 2.5", isGreeted ? "expect PopupOfflineCoins" : "expect not PopupOfflineCoins");
        if (!isGreeted) return;
        // Going back closes the greeting without claiming. The coins therefore stay on offer
        // behind the button, while the popup doesn't come a second time.
        Do("key back", "wait 1", "scene HomeScene2", "wait 2.5", "expect not PopupOfflineCoins", "expect btnOfflineCoins");
    }

    [Fact]
    public void WeeksAwayInTheMiddleOfTheLessonsAreNotGreetedLater()
    {
        ProgressCommand.Make("4 3");
        Player.Tutorial = (int)TutorialStep.FirstHero;
        Save.SavePlayerData();
        // The long absence falls in the middle of the lessons. Once they are past, an absence of
        // one hour must not bring up the greeting that was held back, though the coins are still
        // there.
        Restart(TimeSpan.FromDays(21));
        Do("scene HomeScene2", "wait 0.5");
        Player.Tutorial = (int)TutorialStep.Research;
        Save.SavePlayerData();
        Restart(TimeSpan.FromHours(1));
        Do("scene HomeScene2", "wait 2.5", "expect btnOfflineCoins", "expect not PopupOfflineCoins");
    }
}
