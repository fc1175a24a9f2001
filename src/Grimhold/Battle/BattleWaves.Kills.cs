namespace Grimhold;

/// <summary>What a fallen enemy brings.</summary>
public abstract partial class BattleWaves
{
    /// <summary>Seconds that the fallen lie on the field.</summary>
    const float Lies = 2;

    /// <summary>heroID: charID of who dealt the last blow, -1 if no hero did.</summary>
    public delegate void OneEnemyKill(int heroID, Enemy enemy);

    public event OneEnemyKill? OnEnemyKill;

    /// <summary>Without one the money counts at once.</summary>
    [Optional] public EnemyCoin? _coinPrefab;

    [NotCopied] public int numbEnemyKill;
    /// <summary>What the coins that have arrived are worth, in the mode's money. The mode pays it.</summary>
    [NotCopied] public double curMoney;

    /// <summary>What the coin is worth that it leaves; at 0 there is none.</summary>
    protected virtual double CoinsOf(Enemy enemy) => 0;

    /// <summary>For the statistics.</summary>
    protected virtual bool CountsAsBoss(EnemyModel m) => m.enemyType == EnemyType.Boss;

    /// <summary>It is counted, paid for and off the list.</summary>
    protected abstract void OnFallen(Enemy enemy);

    void OnEnemyDieing(Enemy enemy)
    {
        var m = enemy.curEnemy;
        if (!Battle!.isTutorial) Deeds.Killed(m.charID, CountsAsBoss(m));
        curWaveBlood = Math.Max(0, curWaveBlood - m.enemyBlood);
        ShowWaveBlood(0);
        numbEnemyKill++;
        TellOfKill(enemy);
        listEnemy.Remove(enemy);
        m.coinRefund = CoinsOf(enemy);
        if (!Battle!.isTutorial && m.coinRefund > 0) DropCoin(m.coinRefund, enemy.Node.WorldPosition);
        Dismiss(enemy);
        OnFallen(enemy);
    }

    void Dismiss(Enemy enemy)
    {
        enemy.OnEnemyDieing -= enemyDied;
        enemyPool.Return(enemy, after: Lies);
    }

    /// <summary>Everybody on the field falls, and counts for nothing.</summary>
    protected void ResetEnemy()
    {
        foreach (var enemy in listEnemy)
        {
            Dismiss(enemy);
            enemy.EnemyDieImmediately();
        }
        listEnemy.Clear();
        curWaveBlood = 0;
        ShowWaveBlood(0);
    }

    void TellOfKill(Enemy enemy)
    {
        foreach (var one in Delegate.EnumerateInvocationList(OnEnemyKill))
            try { one(enemy.heroIdKill, enemy); }
            catch (Exception e) { Log.Error($"a kill told to {one.Target}", e); }
    }

    // ---------------------------------------------------------------- coins

    /// <summary>Its share of the level's money: whole, and at least one.</summary>
    protected double ShareOf(EnemyModel m, double divisor = 1)
    {
        double value = Whole(currentLevel!.coinsFactor * m.coinsFactor);
        value = Whole(value * Remote.levelCoinsMultiplication);
        if (m.replayValue > 1) value = Whole(value / m.replayValue);
        return value > 0 ? value / divisor : 1;

        static double Whole(double x) => Math.Round(x, MidpointRounding.ToEven);
    }

    void DropCoin(double value, Vector2 at)
    {
        if (_coinPrefab is null || Pool.Find("coins") is not { } pool) CollectMoney(value);
        else pool.Take(_coinPrefab, at).SetData(value, CounterPlace);
    }

    /// <summary>Where the counter's icon is in the world.</summary>
    static Vector2 CounterPlace => Hud?._coinGroup?.InWorld ?? new(4, 8);

    /// <summary>A coin has arrived.</summary>
    public virtual void CollectMoney(double value)
    {
        curMoney += value;
        Hud?._coinGroup?.SetText(curMoney);
    }
}
