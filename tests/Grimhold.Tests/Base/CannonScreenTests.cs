/*
 * Plays the unlocking and upgrading of cannons by scripted taps, at home, in the drawer of a
 * battle and in the lessons that lead there. A test sets progress first and balances second,
 * presses the buttons, and compares cannons and balances, mostly after a restart so that stored
 * values count.
 */
namespace Grimhold.Tests;

public class CannonScreenTests : GameTest
{
    static CannonModel Cannon(int id) => CannonManager.GetInstance().GetCannonWithID(id)!;

    static void OpenTab(string progress, double coins, double points, int tokens)
    {
        // The progress command comes first, so that the balances set below are exact whatever it
        // leaves in the purse.
        Do($"progress {progress}", "tap tabUpgrade", "wait 0.6");
        Player.money = coins;
        Player.reSearchPoint = points;
        Player.goldenStar = tokens;
    }

    /// <summary>
    /// For presses that should be refused: the back key closes the popup that tells why, so that
    /// the next tap reaches the screen.
    /// </summary>
    static void PressAndDismiss(string button) => Do($"tap {button}", "wait 0.4", "key back", "wait 0.4");

    [Fact]
    public void NeitherMoneyNorTokensBringACannonBeforeItsStage()
    {
        OpenTab("6 9", coins: 1e6, points: 1e6, tokens: 3);
        // This unlocks the first cannon for nothing, as the untouched balances at the end show.
        // The two presses after it are for the second cannon, which neither way of paying may
        // bring yet.
        Do("tap btnUnlock", "wait 0.7");
        PressAndDismiss("btnUnlock");
        PressAndDismiss("btnUnlockVipToken");
        Assert.Equal((true, false), (Cannon(1).isUnlock, Cannon(2).isUnlock));
        Assert.Equal((1e6, 1e6, 3), (Player.money, Player.reSearchPoint, Player.goldenStar));
    }

    [Fact]
    public void ACannonTakesAllItsPricesOrThreeTokensAndTheLastTakesTheButtons()
    {
        // The first cannon is free and the second costs 20,000 coins and 3,000 points, so one
        // point is missing at first. The 12 tokens then pay for four more cannons at three each,
        // up to the sixth.
        OpenTab("19 1", coins: 20_000, points: 2_999, tokens: 12);
        Do("tap btnUnlock", "wait 0.7");
        PressAndDismiss("btnUnlock");
        Player.reSearchPoint++;
        Do("tap btnUnlock");
        for (int i = 0; i < 4; i++) Do("tap btnUnlockVipToken", "wait 0.7");
        Do("expect not btnUnlock", "see all-cannons");
        Assert.Equal((0, 0, 0, true), AfterRestart(() => (Player.money, Player.reSearchPoint, Player.goldenStar, Cannon(6).isUnlock)));
    }

    [Fact]
    public void LevelsAtHomeCostSevenPercentMoreEachOrAToken()
    {
        OpenTab("4 1", coins: 0, points: 1000, tokens: 1);
        // The token pays the step to level 2. The steps to levels 3 and 4 cost 107 and 114 points,
        // since 107 × 1.07 = 114.49 is charged as a whole number.
        Do("tap btnUnlock", "tap btnUpgradeVipToken", "tap btnUpgrade", "tap btnUpgrade", "expect statDamage/lblValue 4.12%");
        Restart();
        Assert.Equal((4, 0), (Cannon(1).level, Player.goldenStar));
        Assert.Equal(1000 - 107 - 114, Player.reSearchPoint);
    }

    [Fact]
    public void InBattleCoinsRaiseAndUnlockWithoutPointsAndTheMachinesFollow()
    {
        Do("stage 7 6 1:60 cannon1:3", "wait 4.5");
        // Enough for level 4 at 114 and the second cannon at 20,000, both in coins. At home the
        // same steps would need points, of which there are none here.
        Player.money = 20_114;
        Player.reSearchPoint = 0;
        var gun = Scene.All<TurretControl>().Single()._heroDataModel;
        double before = gun.damage;
        Do("ceasefire", "tap btnDrawer", "wait 0.4", "tap btnResearch", "tap tabResearch/btnUpgrade", "tap tabResearch/btnUnlock");
        // Level 3 gives 4.08% and level 4 gives 4.12%. The model was taken from the turret in the
        // running battle, so the gain has to reach it without a new start.
        Assert.Equal(4.12 / 4.08, gun.damage / before, 1e-4);
        Assert.Equal(2, Scene.All<CannonControl>().Count); // their stands
        Assert.False(Widget("tabResearch/btnUpgrade").Get<Button>()!.IsInteractable); // nothing is left for another level
        Do("wait until ShotNote");
        Assert.Equal((4, true), AfterRestart(() => (Cannon(1).level, Cannon(2).isUnlock)));
    }

    [Theory]
    [InlineData(TutorialStep.Team)]
    [InlineData(TutorialStep.Research)] // he took some days to come so far
    public void TheWinsOfStages30And35LeadByTheHandToACannonAndAPerk(TutorialStep before)
    {
        WinAndGoHome("3 10 1:200", before);
        Do("learn");
        Assert.True(Cannon(1).isUnlock);
        // Goes on from the step that the first lesson left, as a player would.
        WinAndGoHome("4 5 1:200 cannon1", TutorialChain.Step);
        Do("learn", "wait 4", "tap btnGetOne");
        Restart();
        Assert.Single(Perks.Owned);
        // Coming home once more after the restart must not begin either lesson again.
        Do("scene HomeScene2", "wait 2");
        Assert.Empty(Scene.All<Lesson>());
    }

    void WinAndGoHome(string stage, TutorialStep step)
    {
        Do($"stage {stage}");
        Player.Tutorial = (int)step;
        Do("store lesson.TutorialUnlockCannon 0", "wait 3");
        // Puts up the win directly, so that the test doesn't hang on how the fight goes.
        GamePopupInGameController.instance!.ShowPopupWin();
        Do("learn", "wait until scene HomeScene2");
    }
}
