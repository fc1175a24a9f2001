/*
 * Plays the Halloween missions and the Christmas gifts at chosen moments, mostly around midnight
 * and the end of a feast. A test sets the clock with On or AtHome, brings about progress, and acts
 * through the page by commands given to Do or directly through the managers. Prizes are measured
 * as the difference in gems or keys, often after a restart, so that only what was saved counts.
 * Many tests also move the clock back or repeat a claim, to show that nothing is paid twice.
 */
namespace Grimhold.Tests;

/// <summary>Tests of the events of Halloween and Christmas.</summary>
public class FeastTests : SeasonTest
{
    static ZombieDailyEventManager Halloween => ZombieDailyEventManager.GetInstance();
    static XMasEventManager Christmas => XMasEventManager.GetInstance();

    /// <summary>
    /// Fills four of the five missions to the full and leaves the kills to the caller, who needs
    /// 1000 for a finished day. The moment is set first, since the counts belong to a day, and the
    /// page is opened last, so that it shows them.
    /// </summary>
    void HaveDone(int kills)
    {
        AtHome("2026-10-30 23:50");
        var today = Save._gameStatsDBModel!;
        today.todayenemyKill = kills;
        today.todayBossKill = 150;
        today.todayLevelPass = 10;
        today.todayIdleKm = 20;
        Save.SaveGameStats();
        HalloweenDBDataAsset.SetHalloweenCandy(20);
        OpenPage();
    }

    [Fact]
    public void MissionsWeighTheSameAndBeginAnewAtMidnight()
    {
        HaveDone(kills: 500);
        // Each of the five missions weighs 20%. 500 of 1000 kills are worth 10%, and the four full
        // ones add 80%.
        Do("expect \"90%\"", "expect MissionRow/text 20/20", "expect not btnClaimAds");
        Assert.False(Widget("PopupSystemHalloweenEventDetail/btnClaim").Get<Button>()!.IsInteractable);
        // The manager refuses too, not just the button.
        Assert.Empty(Halloween.Claim(2));
        On("2026-10-31 00:00");
        Do("wait until MissionRow/text 0/20");
    }

    [Theory]
    [InlineData("PopupSystemHalloweenEventDetail/btnClaim", 0, 1)]
    [InlineData("btnClaimAds", 0, 2)]
    [InlineData("btnClaimVip", 2, 2)]
    [InlineData("btnClaimVip", 1, 0)]
    public void TheDaysPrizeIsPaidOnce(string button, int vip, int keys)
    {
        HaveDone(kills: 1000);
        MaxMediationHelper.PaysAtOnce = true;
        Player.vipLevel = vip;
        int before = KeysOf(4);
        Do($"tap {button}", "wait 1");
        Restart();
        // The button for VIPs pays nothing at level 1, and then the prize has to remain open. In
        // the other cases it must be gone after the restart.
        Assert.Equal((before + keys, keys == 0), (KeysOf(4), Halloween.CanClaim));
    }

    [Theory]
    [InlineData("2026-10-30 23:59:57")]
    [InlineData("2026-11-06 23:59:57")] // the last evening
    public void AnAdOverMidnightDoublesThePrize(string moment)
    {
        HaveDone(kills: 1000);
        Clock.Set(DateTime.Parse(moment, System.Globalization.CultureInfo.InvariantCulture));
        int before = KeysOf(4);
        // The ad begins three seconds before midnight and ends after it, and the prize of the day
        // on which it was tapped is still doubled.
        Do("tap btnClaimAds", "wait 8");
        Assert.Equal(before + 2, AfterRestart(() => KeysOf(4)));
    }

    [Fact]
    public void MissionsAskForWhatIsOpenAndStayDoneWhenMoreOpens()
    {
        On("2026-10-30 20:00");
        Do("progress 3 1", "wait 1");
        OpenPage();
        Assert.Contains(Scene.All<DailyEventCellUI>(), row => row.lblEventName.Text.EndsWith("nightmare stages"));
        // These deeds just suffice for the goals of this day. More progress raises the goals, to
        // 1000 kills for instance, but only from the next day on, so the 500 kills stay enough
        // today.
        for (int i = 0; i < 500; i++) Deeds.Killed(enemyID: 1, isBoss: i < 2);
        for (int i = 0; i < 5; i++) Deeds.StageWon(1, isNightmare: i < 2);
        HalloweenDBDataAsset.SetHalloweenCandy(10);
        Assert.True(Halloween.CanClaim);
        Do("progress 4 8", "wait 1");
        Assert.True(Halloween.CanClaim);
        On("2026-10-31 20:00");
        Assert.Equal([1000, 3, 5, 20, 15], Halloween.Missions.Select(mission => mission.eventValue));
    }

    /// <summary>
    /// What counts is when the stage begins: the second case starts 15 s before the end and is won
    /// after it, the third starts 15 s too late.
    /// </summary>
    [Theory]
    [InlineData("2026-12-24 18:00", 8)]
    [InlineData("2027-01-06 23:59:45", 8)] // won after midnight
    [InlineData("2027-01-07 00:00:15", 0)]
    public void AWonStageBringsReindeer(string moment, int deer)
    {
        On(moment);
        Do("stage 3 2 1:40:2 2:40:2", "wait 20", "win", "wait until PopupWin", "wait 3");
        Assert.Equal(deer, AfterRestart(() => Christmas.Deer));
    }

    [Fact]
    public void AReachedGiftIsPaidOnceAYear()
    {
        AtHome("2026-12-24 18:00");
        XmasEventDBAssetData.SetXMasDeer(Christmas.Deer + 50);
        int gems = Player.diamond;
        OpenPage();
        // The third gift is not reached yet, so a tap only opens its popup.
        Do("expect lblTreePercent 32%", "expect slProgress Reindeer: 50/100", "expect not ledLightObj", "tap gift3", "wait 0.4",
            "expect PopupXMasGift", "key back", "wait 0.4");
        int keys = KeysOf(4);
        // The first tap pays 100 gems and a key, the second just shows the gift.
        Do("tap gift2", "wait 2", "key back", "wait 0.4", "tap gift2", "wait 0.4", "expect PopupXMasGift");
        Assert.Equal((gems + 100, keys + 1), AfterRestart(() => (Player.diamond, KeysOf(4))));

        On("2027-01-03 12:00");
        // 3 January belongs to the feast that began in December. 50 reindeer reach two gifts, and
        // one of them is still waiting. IsClaimed counts from 0, so 1 is gift2.
        Assert.Equal((50, 1), (Christmas.Deer, Christmas.Waiting));
        On("2027-12-10 12:00");
        Assert.Equal((0, false), (Christmas.Deer, Christmas.IsClaimed(1)));

        // Neither the visit to the next feast nor a clock set back by a year may wipe the reindeer
        // or open the claimed gift again. The moment stands in the tuple so that a failure names
        // its case.
        foreach (var moment in new[] { "2026-12-31 23:00", "2026-01-01 01:00", "2027-01-01 01:00" })
        {
            On(moment);
            Assert.Equal((moment, 50, true), (moment, Christmas.Deer, Christmas.IsClaimed(1)));
        }
    }

    /// <summary>Closes the popups with which the home screen greets him.</summary>
    static void ComeHome()
    {
        Do("scene HomeScene2", "wait 2");
        for (int i = 0; i < 4; i++)
        {
            // Closing one popup can make way for the next, so this is done several times with a
            // pause for each.
            PopupManager.Instance.CloseAll();
            GamePopupController.instance!.CloseAll();
            Play(1.5);
        }
    }

    /// <summary>A reindeer is still in the air at midnight. The page stays for days, and what is left on it then is paid at home.</summary>
    [Fact]
    public void AReachedGiftOutlivesTheFeastAndIsPaidOnce()
    {
        AtHome("2027-01-06 23:59:50");
        XmasEventDBAssetData.SetXMasDeer(Christmas.Deer + 49);
        int gems = Player.diamond;
        On("2027-01-07 00:00:05");
        // The fiftieth reindeer arrives five seconds after midnight and still counts, which makes
        // two gifts reached.
        XmasEventDBAssetData.SetXMasDeer(Christmas.Deer + 1);
        OpenPage();
        Do("expect endObj", "tap gift1", "wait 2", "key back", "wait 0.4", "key back");
        Assert.Equal(gems + 100, Player.diamond);
        // From 7 January this goes to the 12th, back to the 6th and to the 12th again. The gift
        // that was left is paid on the first visit home, and the later ones add nothing.
        foreach (var away in new[] { 5, -6, 6 })
        {
            Restart(TimeSpan.FromDays(away));
            ComeHome();
            Assert.Equal((away, gems + 200), (away, Player.diamond));
        }
    }

    [Fact]
    public void AStepOfAPassAndAFinishedHalloweenDayArePaidLate()
    {
        HaveDone(kills: 1000);
        int keys = KeysOf(4);
        Restart(TimeSpan.FromDays(1));
        ComeHome();
        // The day was finished but not claimed, and coming home pays the single key, not a doubled
        // one.
        Assert.Equal(keys + 1, AfterRestart(() => KeysOf(4)));

        On(Birthday);
        Anniversary.AddPoints(45);
        int gems = Player.diamond;
        Restart(TimeSpan.FromDays(355)); // the next edition runs
        ComeHome();
        // The 10 gems are the free prizes for 45 points of the last edition, while the new one
        // starts at 0.
        Assert.Equal((gems + 10, 0), AfterRestart(() => (Player.diamond, Anniversary.Points)));
    }

    [Theory]
    [InlineData(4, 0, 8, 12)]
    [InlineData(12, 2, 22, 22)]
    public void GiftsSuitZoneAndVip(int zone, int vip, int first, int third)
    {
        Player.zoneID = zone;
        Player.vipLevel = vip;
        // The list is read after zone and VIP level are set, as its items depend on both.
        Assert.Equal((first, third),
            (Christmas.listItemEventPrize[0].listBonusItems[1].itemID, Christmas.listItemEventPrize[2].listBonusItems[1].itemID));
    }

    [Fact]
    public void ThePassCatchesTheBigBatOnTheEndlessRoad()
    {
        On("2026-10-30 12:00");
        XmasEventDBAssetData.SetXmasEventData(1);
        Prefs.SetInt("NumbBat", 4);
        // No command taps the bat: with the pass, set above, the shot comes by itself.
        Do("progress 7 5 1:60:3", "road 1", "scene Endless2", "wait until EventBigBat", "wait until FeastShot", "wait 0.5");
        Assert.InRange(HalloweenDBDataAsset.GetHalloweenCandy(), 2, 4);
    }

    /// <summary>With the pass they come by themselves: a night on the endless road brought as many gems as a hundred stages.</summary>
    [Theory]
    [InlineData("2026-10-30 12:00", "EventBat")]
    [InlineData("2026-12-30 12:00", "EventDeer")]
    public void BirdsThatAreCaughtAllNightBringNoRiches(string moment, string bird)
    {
        On(moment);
        Do("progress 7 5 1:60:3", "road 1", "scene Endless2", "wait 3");
        int gems = Player.diamond;
        for (int i = 0; i < 200; i++) Templates.Get(bird).Copy().Get<BirdSupplyUI>()!.CollectPrize();
        // 200 birds bring no more than 60 would at 3 to 5 gems each, so there is a limit to what a
        // day pays.
        Assert.InRange(Player.diamond - gems, 60 * 3, 60 * 5);
        // Turns the 30th into the 31st. On the new day a bird pays again.
        On(moment.Replace("30", "31"));
        gems = Player.diamond;
        Templates.Get(bird).Copy().Get<BirdSupplyUI>()!.CollectPrize();
        Assert.InRange(Player.diamond - gems, 3, 5);
    }
}
