namespace Grimhold;

/// <summary>What a fallen enemy brings, and whether it was the last.</summary>
public sealed partial class EnemyWaveManager
{
    /// <summary>heroID: charID of who dealt the last blow, -1 if no hero did.</summary>
    public delegate void OneEnemyKill(int heroID, Enemy enemy);

    public event OneEnemyKill? OnEnemyKill;

    [Optional] public EnemyCoin? _coinPrefab;

    [NotCopied] public int numbEnemyKill;
    /// <summary>Coins collected in this battle; the result pays them.</summary>
    [NotCopied] public double curMoney;

    void OnEnemyDieing(Enemy enemy)
    {
        var m = enemy.curEnemy;
        enemy.OnEnemyDieing -= enemyDied;
        if (!Battle.isTutorial) Count(m);
        curWaveBlood = Math.Max(0, curWaveBlood - m.enemyBlood);
        ShowWaveBlood(0);
        numbEnemyKill++;
        TellOfKill(enemy);
        listEnemy.Remove(enemy);
        m.coinRefund = CoinsOf(enemy);
        if (!Battle.isTutorial) DropCoin(m.coinRefund, enemy.Node.WorldPosition);
        enemyPool.Return(enemy, after: 2);
        CheckField();
    }

    void TellOfKill(Enemy enemy)
    {
        foreach (var one in Delegate.EnumerateInvocationList(OnEnemyKill))
            try { one(enemy.heroIdKill, enemy); }
            catch (Exception e) { Log.Error($"a kill told to {one.Target}", e); }
    }

    static void Count(EnemyModel m)
    {
        if (Save._gameStatsDBModel is not { } stats) return;
        stats.enemyKill++;
        stats.todayenemyKill++;
        if (m.enemyType != EnemyType.Boss) return;
        stats.bossKill++;
        stats.todayBossKill++;
    }

    /// <summary>Whole coins, at least one; a third for the brood of a spider.</summary>
    double CoinsOf(Enemy enemy)
    {
        var m = enemy.curEnemy;
        double value = Whole(currentLevel!.coinsFactor * m.coinsFactor);
        value = Whole(value * Remote.levelCoinsMultiplication);
        if (m.replayValue > 1) value = Whole(value / m.replayValue);
        if (enemy.Node.Name == "EnemyChildSpider") value /= 3;
        return value > 0 ? value : 1;

        static double Whole(double x) => Math.Round(x, MidpointRounding.ToEven);
    }

    void DropCoin(double value, Vector2 at)
    {
        if (_coinPrefab is null || Pool.Find("coins") is not { } pool) CollectMoney(value);
        else pool.Take(_coinPrefab, at).SetData(value, CounterPlace);
    }

    /// <summary>Where the counter's icon is in the world.</summary>
    Vector2 CounterPlace => Hud?._coinGroup?.InWorld ?? new(4, 8);

    public void CollectMoney(double value)
    {
        curMoney += value;
        Hud?._coinGroup?.SetText(curMoney);
    }

    /// <summary>An empty field wins, or brings the next wave at once.</summary>
    void CheckField()
    {
        if (listEnemy.Count > 0 || Battle.gameStatus is GameStatus.GameOver or GameStatus.Win) return;
        if (checkEndGame)
        {
            if (curSpawmEnemy > 0) return;
            checkEndGame = false;
            Battle.DoSlowMotion(ShowWin);
        }
        else if (curSpawmEnemy <= 1 && curWave > 0 && curWave < WaveCount)
        {
            Stop(_SpawnEnemy);
            Release(currentLevel!.listWaveLevel[curWave]);
            WaitForNext();
        }
    }

    static void ShowWin()
    {
        if (Battle.gameStatus != GameStatus.GameOver) Battle.ShowWin();
    }
}
