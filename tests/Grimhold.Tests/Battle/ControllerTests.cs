/*
 * Checks the speed of a battle and what stops it, and then that a replay and the damage numbers
 * keep to their limits. BattleSpeed collects wishes under names and sets GameTime.Scale from them
 * on the next frame, which is why a Frame comes before the scale is compared. Battle.timePlay
 * tells whether the battle goes on: it stands still while a pause or a popup holds it.
 */
namespace Grimhold.Tests;

public class ControllerTests : BattleTest
{
    [Fact]
    public void TheSlowestWishCountsElseTheFastest()
    {
        void Is(float speed)
        {
            Frame();
            Assert.Equal(speed, GameTime.Scale);
        }

        // While all wishes are above 1 the greatest counts, so 1.5 and 2 give 2. Once one is 1 or
        // less the smallest counts: 2, 1.5 and 0.5 give 0.5.
        BattleSpeed.Ask("speed up", 1.5f);
        BattleSpeed.Ask("bank", 2);
        Is(2);
        BattleSpeed.Ask("something to read", 1);
        Is(1);
        BattleSpeed.Drop("something to read");
        BattleSpeed.Ask("dark zone", 0.5f);
        BattleSpeed.Ask("pause", 0);
        Is(0);
        BattleSpeed.Drop("pause");
        Is(0.5f);
        BattleSpeed.Drop("dark zone");
        // Dropping a wish that is no longer there must change nothing.
        BattleSpeed.Drop("dark zone");
        BattleSpeed.Drop("bank");
        Is(1.5f);
        BattleSpeed.Reset();
        Is(1);
    }

    [Theory]
    [InlineData("1 9", 1.5f)]
    [InlineData("2 9", 1.3f)]
    [InlineData("5 9", 1.2f)]
    public void SpeedsUpByZoneOnceThePlayerIsFarEnough(string stage, float speed)
    {
        Fight(stage);
        // Too high for this player, so the button only shows an alert, which has to be closed
        // before the next try.
        Remote.speedUpLevel = 100;
        Battle.X2SpeedAction();
        Assert.False(Battle.isSpeedUp);
        Do("wait 0.3", "tap PopupSystemsAlert/btnClose", "wait 0.3");
        Remote.speedUpLevel = 5;
        Battle.X2SpeedAction();
        Frame();
        Assert.Equal(speed, GameTime.Scale);
        Battle.SetTimeScale(0);
        Frame();
        Assert.Equal(0, GameTime.Scale);
        // Going on returns to the speed chosen before the stop and not to 1.
        Battle.ContinueGame();
        Frame();
        Assert.Equal(speed, GameTime.Scale);
        Battle.X2SpeedAction();
        Frame();
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void SlowMotionEndsAfterHalfASecondAndRunsItsActionOnce()
    {
        Fight("1 4");
        int ends = 0;
        Battle.DoSlowMotion(() => ends++);
        Frame();
        Assert.InRange(GameTime.Scale, 0.05f, 0.1f);
        // A pause asked for during slow motion is ignored, so the action at its end is not held
        // up.
        Battle.PauseGame();
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
        Play(0.4);
        Assert.Equal(0, ends);
        Play(0.2);
        Assert.Equal((1, 1), (ends, GameTime.Scale));
    }

    [Fact]
    public void TheBattleWaitsWhileThePlayerLooksAtWhatHeGot()
    {
        Fight("7 6");
        Player.reSearchPoint = 500;
        // Three ways to get something in a battle: a reward, added money and a perk bought with
        // the research points given above. Each opens something that must hold the battle until
        // the back key closes it.
        foreach (var gain in new Action[] { () => Do("reward Gem 50"), () => Main.ShowPopupAddMoney(50, 0, 0, 0, 0, ""),
            () => Do("tap btnDrawer", "wait 0.4", "tap btnResearch", "tap btnGetPerkSP") })
        {
            gain();
            float time = Battle.timePlay;
            Do("wait 4");
            Assert.Equal(time, Battle.timePlay);
            Do("key back", "wait 0.6");
            Assert.True(Battle.timePlay > time);
        }
    }

    [Fact]
    public void TheBattleWaitsUntilTheLastOfTwoLikePopupsIsClosed()
    {
        Fight("7 6");
        Main.ShowPopupAddMoney(50, 0, 0, 0, 0, "");
        Main.ShowPopupAddMoney(0, 50, 0, 0, 0, "");
        Do("wait 1");
        float time = Battle.timePlay;
        // Closes only one of the two. If both shared a wish that the first to close dropped, the
        // battle would go on behind the other.
        Do("key back", "wait 2");
        Assert.Equal(time, Battle.timePlay);
        Do("key back", "wait 0.6");
        Assert.True(Battle.timePlay > time);
    }

    [Fact]
    public void TheBackKeyPausesAndGoesOn()
    {
        Fight("1 4");
        Keys.Press(Key.Escape);
        Play(0.1);
        Assert.Equal((GameStatus.Pause, 0), (Battle.gameStatus, GameTime.Scale));
        float time = Battle.timePlay;
        Play(1);
        Assert.Equal(time, Battle.timePlay);
        Keys.Press(Key.Escape);
        Play(0.1);
        Assert.Equal((GameStatus.Play, 1), (Battle.gameStatus, GameTime.Scale));
        // During slow motion the key does nothing.
        Battle.DoSlowMotion(null);
        Keys.Press(Key.Escape);
        Play(0.1);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
    }

    [Fact]
    public void AReplayedBattleBeginsClean()
    {
        Fight("3 4 1:9 2:9");
        double health = Castle.maxCastleBlood;
        // From here to the blow the battle is made as dirty as possible: speed, kills, enemy buff,
        // lost health and a slow wish. None of it may reach the next one.
        Battle.X2SpeedAction();
        Castle._imortalMode = true;
        Until(() => Waves.curWave == 3, 200);
        // Switched off before the blow below, so that the wall can really lose health.
        Castle._imortalMode = false;
        SlayAll();
        EnemyBulf.GetInstance().damageBulf = 50;
        Castle.EnemyAttack(10, 0, null);
        BattleSpeed.Ask("dark zone", 0.5f);
        var old = Battle;
        Battle.ReplayGame();
        // The old controller stays in place until the scene has changed, so waiting for the wave
        // alone could end too early.
        Until(() => Battle != old && EnemyWaveManager.Instance is { curWave: 1 }, 20);
        Assert.Equal((health, health), (Castle.maxCastleBlood, Castle.curBlood));
        Assert.Equal((0, 0.0, false), (Waves.numbEnemyKill, Waves.curMoney, Battle.isSpeedUp));
        Assert.Equal((1f, 0f), (GameTime.Scale, EnemyBulf.GetInstance().damageBulf));
        // No enemy of the old battle is left among those of the first wave.
        Assert.Equal(Waves.currentLevel!.listWaveLevel[0].listEnemy.Count, Scene.All<Enemy>().Count);
    }

    [Fact]
    public void AtMostFiftyDamageNumbersFloat()
    {
        Fight("1 4");
        // A blow of 0 shows no number and takes none of the fifty places.
        Battle.ShowTextDamage(0, false, Vector2.Zero);
        Assert.Equal(0, Battle.numbTextDmg);
        for (int i = 0; i < 60; i++) Battle.ShowTextDamage(i + 1, false, Vector2.Zero);
        Assert.Equal(50, Battle.numbTextDmg);
        Play(2);
        Assert.Equal(0, Battle.numbTextDmg);
        Prefs.SetInt("SHOW_DAMAGE", 0);
        Battle.ShowTextDamage(5, false, Vector2.Zero);
        Assert.Equal(0, Battle.numbTextDmg);
    }
}
