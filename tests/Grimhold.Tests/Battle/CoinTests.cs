/*
 * Follows the coins of a slain enemy from the kill to the purse. A kill fixes the amount, a coin
 * flies to the counter, curMoney grows when it arrives, and ClaimMoney moves the sum to the
 * player. The tests leave this path at different points, by pause, defeat or a killed game, and
 * check that nothing is lost or paid twice. Others check the counts of kills.
 */
namespace Grimhold.Tests;

public class CoinTests : BattleTest
{
    /// <summary>Halves go to the even neighbour, at each step.</summary>
    [Theory]
    [InlineData(3, 0.5, 1, 0, 2)]
    [InlineData(5, 0.5, 1, 0, 2)]
    [InlineData(3, 1, 1.5, 0, 4)]
    [InlineData(10, 1, 1, 3, 3)]
    [InlineData(10, 1, 1, 1, 10)]
    [InlineData(0.2, 1, 1, 0, 1)]
    [InlineData(6e10, 1, 1, 0, 6e10)]
    public void AKillPaysWholeCoins(double stage, float enemy, float tuned, int plays, double coins)
    {
        GameStageManager.GetInstance().SaveGameStage(new() { zoneID = 1, stageID = 5, dailyPlay = plays });
        Remote.levelCoinsMultiplication = tuned;
        Fight("1 5");
        Waves.currentLevel!.coinsFactor = stage;
        Until(() => Waves.listEnemy.Count > 0, 3);
        var one = Waves.listEnemy[0];
        one.curEnemy.coinsFactor = enemy;
        Slay(one);
        Assert.Equal(coins, one.curEnemy.coinRefund);
        // The amount is already fixed, but it counts only once the coin has landed.
        Assert.Equal(0, Waves.curMoney);
        Play(1.5); // the coin flies to its counter
        Assert.Equal(coins, Waves.curMoney);
        double money = Player.money;
        Waves.ClaimMoney();
        // The second claim finds an empty counter and must add nothing.
        Waves.ClaimMoney();
        Assert.Equal((money + coins, 0), (Player.money, Waves.curMoney));
    }

    [Fact]
    public void KillsAreCountedForQuestsButNotInTheOpeningBattle()
    {
        // Fresh statistics, so that the counts below are those of this test alone.
        var stats = Save._gameStatsDBModel = new();
        Fight("0 1");
        Until(() => Waves.listEnemy.Count > 0, 3);
        SlayAll();
        Play(2);
        Assert.Equal((0, 0), (stats.enemyKill, Waves.curMoney));

        Fight("1 5");
        var killers = new List<int>();
        Waves.OnEnemyKill += (hero, _) => killers.Add(hero);
        Until(() => Waves.listEnemy.Count > 1, 3);
        Waves.listEnemy[0].curEnemy.enemyType = EnemyType.Boss;
        Waves.listEnemy[0].EnemyDie(7);
        // The first enemy has left the list by now, so this is another one and no second death of
        // the boss.
        Waves.listEnemy[0].EnemyDie(-1);
        Assert.Equal((2, 2, 1, 1), (stats.enemyKill, stats.todayenemyKill, stats.bossKill, stats.todayBossKill));
        Assert.Equal([7, -1], killers);
    }

    [Fact]
    public void KillsAndCoinsCountThoughTheGameIsKilledInMidBattle()
    {
        Fight("1 5");
        Until(() => Waves.listEnemy.Count > 0, 3);
        int slain = Waves.listEnemy.Count;
        SlayAll();
        Until(() => Waves is { curWave: > 1, curMoney: > 0 }, 30);
        // Coins that were counted but not yet claimed. The first restart has to pay them and the
        // second must not pay them again.
        double money = Player.money + Waves.curMoney;
        Assert.True(money > Player.money);
        Assert.Equal((slain, money), AfterRestart(() => (Save._gameStatsDBModel!.todayenemyKill, Player.money)));
        Assert.Equal(money, AfterRestart(() => Player.money));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLeavesFromThePauseGetsTheCoinsInTheAir(bool forHome)
    {
        Fight("1 5");
        Until(() => Waves.listEnemy.Count > 0, 3);
        SlayAll();
        // Taken right after the kills, while the coins still fly and curMoney does not hold them.
        double money = Player.money + EnemyCoin.OnTheWay;
        Assert.True(money > Player.money);
        var popups = GamePopupInGameController.instance!;
        popups.PauseAction();
        Play(1);
        if (forHome) popups.HomeAction();
        else popups.ReplayAction();
        Until(() => popups.IsGone);
        Assert.Equal(money, Player.money);
    }

    [Fact]
    public void ADefeatPaysOnceThoughItsScreenIsLeftByKillingTheGame()
    {
        Fight("1 5");
        Until(() => Waves.listEnemy.Count > 0, 3);
        SlayAll();
        Until(() => Waves is { curWave: > 1, curMoney: > 0 }, 30);
        GamePopupInGameController.instance!.ShowPopupLose();
        // Read after the defeat was shown, so the restart must add nothing to it.
        double money = Player.money;
        Assert.Equal(money, AfterRestart(() => Player.money));
    }

    [Fact]
    public void AListenerThatFailsDoesNotKeepTheKillFromCounting()
    {
        Fight("1 5");
        ExpectError("no skill");
        Waves.OnEnemyKill += (_, _) => throw new InvalidOperationException("no skill");
        Until(() => Waves.listEnemy.Count > 0, 3);
        int there = Waves.listEnemy.Count;
        Slay(Waves.listEnemy[0]);
        // The enemy left the list and was counted although its listener threw, and the error still
        // reached the log.
        Assert.Equal((there - 1, 1), (Waves.listEnemy.Count, Waves.numbEnemyKill));
        Assert.Contains(log, l => l.Contains("no skill"));
    }
}
