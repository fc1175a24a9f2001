namespace Grimhold;

/// <summary>Sends the enemies of a battle: this part sees to what a fallen one brings.</summary>
public abstract partial class BattleWaves
{
    /// <summary>Seconds for which the fallen lie on the field.</summary>
    const float Lies = 2;

    /// <summary>Hears of a fallen enemy. heroID is the charID of who dealt the last blow, -1 if no hero did.</summary>
    public delegate void OneEnemyKill(int heroID, Enemy enemy);

    public event OneEnemyKill? OnEnemyKill;

    /// <summary>The coin that a fallen enemy leaves. Without one the money counts at once.</summary>
    public EnemyCoin? _coinPrefab;

    [NotCopied] public int numbEnemyKill;
    /// <summary>The worth of the coins that have arrived, in the mode's money. The mode pays it.</summary>
    [NotCopied] public double curMoney;

    /// <summary>The worth of the coin that an enemy leaves; at 0 there is none.</summary>
    protected virtual double CoinsOf(Enemy enemy) => 0;

    /// <summary>Tells whether an enemy counts as a boss for the statistics.</summary>
    protected virtual bool CountsAsBoss(EnemyModel m) => m.enemyType == EnemyType.Boss;

    /// <summary>Called when an enemy has fallen: he is counted, paid for and off the list.</summary>
    protected abstract void OnFallen(Enemy enemy);

    /// <summary>Those who still stand and are counted, for their fall is certain.</summary>
    readonly HashSet<Enemy> counted = [];

    /// <summary>Counts all who are left as fallen: the game may be closed before they lie.</summary>
    protected void CountAll()
    {
        foreach (var enemy in listEnemy)
            if (counted.Add(enemy)) Count(enemy.curEnemy);
    }

    void Count(EnemyModel m)
    {
        if (!Battle!.isTutorial) Deeds.Killed(m.charID, CountsAsBoss(m));
    }

    void OnEnemyDieing(Enemy enemy)
    {
        var m = enemy.curEnemy;
        if (!counted.Remove(enemy)) Count(m);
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

    /// <summary>Lets everybody on the field fall, for which nothing counts.</summary>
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

    /// <summary>An enemy's share of the level's money: whole, and at least one.</summary>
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

    /// <summary>The place in the world of the counter's icon.</summary>
    static Vector2 CounterPlace => Hud?._coinGroup?.InWorld ?? new(4, 8);

    /// <summary>Counts a coin that has arrived.</summary>
    public virtual void CollectMoney(double value)
    {
        curMoney += value;
        Hud?._coinGroup?.SetText(curMoney);
    }
}
