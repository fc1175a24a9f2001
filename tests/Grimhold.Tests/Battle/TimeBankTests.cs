/*
 * Drives the two switches through a real battle: Begin stores the seconds, starts a stage and
 * returns the bank, Press taps a control, and Play lets time pass. The save key serves as the test
 * parameter, so one test covers both switches, and IsWorking translates it into what can be seen,
 * a time scale of 2 or hands in the scene. The tests compare the bank's counter and label with the
 * text under that key. Later ones cover the tapping itself and the ways to get more seconds.
 */
namespace Grimhold.Tests;

/// <summary>Tests of double speed and the tapping hands, and of the seconds that they run on.</summary>
public class TimeBankTests : BattleTest
{
    const string Speed = GameConstant.X2SPEED_SAVE_KEY, Taps = GameConstant.AUTO_TAB;
    /// <summary>The first stage at which both are open, and a squad that outlasts a test.</summary>
    const string Open = "4 6 1:60";

    public static TheoryData<string> Both => [Speed, Taps];

    /// <summary>
    /// Hidden banks are searched too, since a switch may be out of sight; Single fails if two banks
    /// share a key.
    /// </summary>
    static TimeBank Bank(string key) => BattleHud.instance!.Node.GetAllBelow<TimeBank>(inactive: true).Single(bank => bank.saveKey == key);
    static int Hands => Scene.All<HandAutoTabControl>().Count;
    static bool IsWorking(string key) => key == Speed ? GameTime.Scale == 2 : Hands > 0;
    /// <summary>
    /// Null without an offer; two offers at once throw and so fail the test.
    /// </summary>
    static PopupIdleBundleControl? Offer => Scene.All<PopupIdleBundleControl>().SingleOrDefault();

    TimeBank Begin(string key, string? stored = null, string stage = Open)
    {
        // Stored before the fight starts, so that the new bank finds it. Without a value the save
        // stays as it is, which the third test of a battle that follows another relies on.
        if (stored is not null) Property.SetText(key, stored);
        Screen.Size = new(1600, 900); // both switches are at hand, and no drawer has to be opened
        Fight(stage);
        Castle._imortalMode = true;
        return Bank(key);
    }

    /// <summary>
    /// The short play lets the tap take effect, and it also counts as running time: a bank switched
    /// on here has already used 0.05 seconds.
    /// </summary>
    static void Press(Component control)
    {
        Pointer.Tap(Pointer.PixelOf(control.Node));
        Play(0.05);
    }

    // ---------------------------------------------------------------- both

    [Theory, MemberData(nameof(Both))]
    public void RunsOnRealSecondsAndRestsWithTheBattle(string key)
    {
        var bank = Begin(key);
        Assert.Equal(("300", "05:00"), (Property.GetText(key), bank.lblTime.Text));
        Battle.X2SpeedAction();
        Press(bank.toggle);
        Play(10.2);
        // 10.25 seconds have run, so ten whole ones are gone: 300 - 10 = 290, shown as 04:50.
        Assert.Equal((true, "04:50"), (IsWorking(key), bank.lblTime.Text));
        GamePopupInGameController.instance!.PauseAction();
        Play(5);
        GamePopupInGameController.instance.ContinueAction();
        Play(0.5);
        Assert.True(IsWorking(key));
        Press(bank.toggle);
        // 300 - 12 = 288. The figure fits a begun second being paid whole at each stop: 11 up to
        // the pause and 1 for the half second after it. The five seconds of the pause cost
        // nothing.
        Assert.Equal((false, false, "288"), (IsWorking(key), bank.toggle.Value, Property.GetText(key)));
    }

    [Theory, MemberData(nameof(Both))]
    public void AWonBattleCostsNothingMore(string key)
    {
        var bank = Begin(key, "5");
        Press(bank.toggle);
        Battle.ShowWin();
        Play(8);
        // One of the five seconds had begun before the win; the eight that follow take nothing.
        Assert.Equal(4, bank.numbTimeCounter);
    }

    [Fact]
    public void DoubleSpeedCostsNothingWhileTheBattleWaitsForAReader()
    {
        var bank = Begin(Speed);
        Press(bank.toggle);
        BattleSpeed.Ask("something to read", 1);
        Play(5);
        // The request for speed 1 holds back the double speed, so no more than the begun second is
        // paid.
        Assert.Equal(299, bank.numbTimeCounter);
    }

    [Theory, MemberData(nameof(Both))]
    public void EachWaveWritesWhatIsLeft(string key)
    {
        var bank = Begin(key);
        Press(bank.toggle);
        Until(() => Waves.curWave == 2, 60);
        // The upper bound proves that the bank has been running, and the equality below that the
        // save was written while the switch was still on.
        Assert.InRange(bank.numbTimeCounter, 1, 295);
        Assert.Equal(bank.numbTimeCounter, Property.GetInt(key));
    }

    [Theory, MemberData(nameof(Both))]
    public void AnEmptyBankGoesOffAndOffersMore(string key)
    {
        var bank = Begin(key, "1");
        Press(bank.toggle);
        // 0.85 seconds have run with the press, so the single second still lasts; 0.3 more use it
        // up.
        Play(0.8);
        Assert.True(IsWorking(key));
        Play(0.3);
        // Running dry opens no offer by itself. The next press does, and it stops the battle and
        // leaves the switch off.
        Assert.Equal((false, false, "00", "0", null), (IsWorking(key), bank.toggle.Value, bank.lblTime.Text, Property.GetText(key), Offer));
        Press(bank.toggle);
        Assert.NotNull(Offer);
        Assert.Equal((false, 0), (bank.toggle.Value, GameTime.Scale));
    }

    [Fact]
    public void OfWhatHasRunDryTheNextBattleOffersMoreOnce()
    {
        // Both banks hold one second and run dry in the same battle, yet the next battle makes a
        // single offer for the two, and the one after it none.
        Property.SetText(Taps, "1");
        Press(Begin(Speed, "1").toggle);
        Press(Bank(Taps).toggle);
        Play(2);
        Assert.Equal((1, 0), (OffersInABattle(), OffersInABattle()));
    }

    /// <summary>
    /// Starts a battle and looks for an offer every half second, for four seconds. What it finds it
    /// closes, so that a second offer would be counted as well.
    /// </summary>
    int OffersInABattle()
    {
        int offers = 0;
        var load = StageCommand.Start(Open)!;
        Until(() => load.IsDone, 5);
        for (int i = 0; i < 8; i++)
        {
            Play(0.5);
            if (Offer is not { } offer) continue;
            offers++;
            offer.Get<PopupController>()!.ClosePopup();
        }
        return offers;
    }

    /// <summary>
    /// The text is not taken as a number of seconds, and the save is not overwritten with 0 either.
    /// </summary>
    [Theory, MemberData(nameof(Both))]
    public void ADamagedValueIsEmptyAndStaysAsItIs(string key) =>
        Assert.Equal(("00", "1e9"), (Begin(key, "1e9").lblTime.Text, Property.GetText(key)));

    [Theory]
    [InlineData(Speed, false)]
    [InlineData(Taps, false)]
    [InlineData(Taps, true)]
    public void WhatWasLeftOnComesOnInTheNextBattle(string key, bool playerIsQuicker)
    {
        Press(Begin(key).toggle);
        var load = StageCommand.Start(Open)!;
        Until(() => load.IsDone, 5);
        Play(0.7);
        // The switch comes on by itself some time between 0.7 and 2.2 seconds after loading. A
        // player who presses before that must not have his switch turned off again by it.
        Assert.False(IsWorking(key));
        if (playerIsQuicker) Press(Bank(key).toggle);
        Play(1.5);
        Assert.True(IsWorking(key) && Bank(key).toggle.Value);
    }

    [Theory]
    [InlineData("0 1", false)]
    [InlineData("2 10", false)]
    [InlineData("3 1", true)]
    [InlineData("4 5", true)]
    public void IsOutOfSightAtFirstAndThenSaysWhenItOpens(string stage, bool isSeen)
    {
        Begin(Speed, stage: stage);
        Assert.False(((X2SpeedDBAccess)Bank(Speed)).btnIdleBundle.IsActive);
        foreach (var bank in new[] { Bank(Speed), Bank(Taps) })
        {
            Assert.Equal(isSeen, bank.iconLock.IsActive);
            // A lock that is out of sight belongs to a switch that cannot be tried, so the rest is
            // for the visible ones.
            if (!isSeen) continue;
            // Setting the value from code is refused like a tap: it falls back to off and the
            // label appears. Stage 35 is 4-5, by 3 * 10 + 5, so 4-5 itself is still locked and
            // Open is the next one.
            bank.toggle.Value = true;
            Assert.Equal((false, false), (bank.toggle.Value, IsWorking(bank.saveKey)));
            Assert.Contains(Scene.All<Label>(), label => label.Text == "Opens after stage 35");
        }
    }

    /// <summary>
    /// The limits differ: double speed is unlimited from 999999 seconds, the hands from 100000. One
    /// second below, the bank counts down as usual.
    /// </summary>
    [Theory]
    [InlineData(Speed, "999998", false)]
    [InlineData(Speed, "999999", true)]
    [InlineData(Taps, "99999", false)]
    [InlineData(Taps, "100000", true)]
    public void EnoughSecondsNeverRunOut(string key, string stored, bool isUnlimited)
    {
        var bank = Begin(key, stored);
        Press(bank.toggle);
        Play(1.5);
        // The last value asks whether the counter still equals the stored text: after 1.5 seconds
        // 999998 has shrunk, while 999999 has not.
        Assert.Equal((true, isUnlimited, isUnlimited), (IsWorking(key), bank.lblUnlimited.IsActive, $"{bank.numbTimeCounter}" == stored));
    }

    [Fact]
    public void TheBundleEndsTheCountingAndWhatOffersMore()
    {
        var bank = (X2SpeedDBAccess)Begin(Speed);
        Press(bank.toggle);
        Assert.True(bank.btnIdleBundle.IsActive);
        // The bank still holds almost 300 seconds, and 180 more follow, but the sum stops at
        // 999999.
        bank.AddX2Time(TimeBank.Unlimited);
        bank.AddX2Time(180);
        Play(2);
        Assert.Equal((true, 999999, "999999", false),
            (IsWorking(Speed), bank.numbTimeCounter, Property.GetText(Speed), bank.btnIdleBundle.IsActive));
    }

    // ---------------------------------------------------------------- hands

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(2, 3, 3)]
    [InlineData(3, 4, 0)]
    public void EachHandTapsFiveTimesASecond(int owned, int hands, int picture)
    {
        // The number owned comes on top of the first hand: 0 owned taps with one, 3 owned with
        // four.
        AutotapNumbSaveData.SetNumbAutoTap(owned);
        var bank = Begin(Taps);
        Prefs.SetInt("AutoAttack", 0);
        Assert.Same(BtnAutotapUI.instance!.handSpr[picture], BtnAutotapUI.instance.imgHand.Sprite);
        bank.toggle.Value = true;
        int taps = 0;
        List<Node> seen = [];
        for (int i = 0; i < 63; i++)
        {
            Frame();
            var rings = Pool.Find("VFXPool")!.Node.Children.Where(node => node is { IsActive: true, Name: "TapRing" }).ToList();
            taps += rings.Except(seen).Count();
            // A ring is new if it was not active in the frame before. Keeping just the last frame
            // lets a pooled node count again when it returns. At sixty frames a second, 63 are
            // slightly more than the second that is measured.
            seen = rings;
        }
        Assert.Equal((hands, 5 * hands), (Hands, taps));
    }

    [Fact]
    public void HandsMakeNoGarbage()
    {
        AutotapNumbSaveData.SetNumbAutoTap(3);
        Press(Begin(Taps, stage: "2 4 1").toggle);
        Until(() => Waves.curWave >= 3, 200);
        // No further wave may allocate during the measurement, and the twenty seconds after it let
        // the pools fill.
        Waves.StopRoutines();
        Play(20);
        // Counts frames, not bytes. The limit lies below the fifty frames with taps, so garbage at
        // each tap would fail.
        int untidyFrames = 0;
        for (int i = 0; i < 600; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            if (GC.GetAllocatedBytesForCurrentThread() > before) untidyFrames++;
        }
        // Without enemies the hands would have been measured with nothing to hit.
        Assert.NotEmpty(Waves.listEnemy);
        Assert.InRange(untidyFrames, 0, 40); // they tap in fifty; the clock's text is new in ten, and pools may still grow
    }

    // ---------------------------------------------------------------- more seconds

    [Theory]
    [InlineData(Speed, "180")]
    [InlineData(Taps, "120")]
    public void AnAdSeenToItsEndPaysOnceAShowing(string key, string paid)
    {
        var bank = Begin(key, "0");
        Press(bank.toggle);
        Play(0.5);
        var button = (key == Speed ? Offer!.speed : Offer!.tapping).btnAds;
        Press(button);
        Play(1);
        // Closed after one second, the ad pays nothing.
        Scene.Single<PopupAdPicture>()!.Get<PopupController>()!.ClosePopup();
        Play(5);
        Assert.Equal("0", Property.GetText(key));
        // The button is pressed for two full ads but pays for one: 180 and not 360. Opening the
        // offer anew makes it usable again.
        for (int i = 0; i < 2; i++)
        {
            Press(button);
            Play(5.5);
        }
        Assert.Equal((paid, paid), (Property.GetText(key), $"{bank.numbTimeCounter}"));
        Offer.Get<PopupController>()!.ClosePopup();
        Play(0.5);
        Assert.Equal(1, GameTime.Scale);
        GamePopupInGameController.instance!.ShowPopupIdleBundleAds();
        Assert.True(button.IsInteractable);
    }

    [Fact]
    public void AnAdOutsideABattlePaysIntoTheSave()
    {
        MaxMediationHelper.PaysAtOnce = true;
        PopupManager.Open("PopupIdleBundle").Get<PopupIdleBundleControl>()!.AutoTapAdsAction();
        // No bank is in the scene, so the save is raised directly: the 300 seconds of a new save
        // and 120 for the ad.
        Assert.Equal("420", Property.GetText(Taps));
    }
}
