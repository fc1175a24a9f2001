/*
 * Runs a fight of the boss event with two routines that start together: one brings a boss, the
 * other counts in and then runs the clock. Each fallen boss is booked in Fight and starts the
 * routine for the next. The fight ends through OnGameOver, which stops the routines, saves, closes
 * the fight and opens the result popup. Fight and isOver are the state they share.
 */
namespace Grimhold;

/// <summary>The boss event's race against the clock: one boss after the other, until time is up or the last hero has fallen.</summary>
public sealed class BossWaveManager : BattleWaves
{
    const int FirstWait = 5, NextWait = 2;

    public static BossWaveManager? Instance => Scene.Single<BossWaveManager>();

    public List<Enemy> listEnemyAssets;
    public Node bossPos;
    public BossEventHud hud;

    [NotCopied] public BossEventFight Fight { get; private set; } = null!;
    /// <summary>The seconds that are left.</summary>
    [NotCopied] public int curPlayTime { get; internal set; } = GameConstant.bossPlayTime;

    bool isOver;

    protected override void OnStarted()
    {
        // The fight must exist before the routines run, as both the spawning and the coins read
        // it.
        Fight = new(Game.bossTier);
        Run(Rehearse(listEnemyAssets.ToDictionary(boss => boss.Node, _ => 1)));
        Run(SpawmBoss(FirstWait));
        Run(TimePlayCounter());
    }

    IEnumerator<Wait> SpawmBoss(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        // The boss is chosen after the wait, from the count in Fight, which OnFallen has brought
        // up to date by then.
        int enemyID = BossEventFight.BossOf(Fight.bossNumb);
        var boss = Take(listEnemyAssets.Find(template => template.enemyID == enemyID)!.Node, bossPos.WorldPosition,
            Game.GetEnemyEndlessWithID(enemyID)!);
        var m = boss.curEnemy;
        (m.blood, m.damage) = Fight.NextBoss;
        // Both values start out equal, so the boss arrives with full health.
        m.enemyBlood = m.blood;
        // The boss doesn't walk; it stays where it was placed.
        m.speed = 0;
        Send(boss);
        hud.ShowBoss(Fight, boss);
        Pool.Find("VFXPool")?.Take(Templates.Get("BossArrives"), boss.skeletonAnimation.Bounds.Centre);
        Run(OutOfStep(boss));
        // Saving at each arrival keeps what the fight has brought up to this boss.
        SaveSoFar();
    }

    IEnumerator<Wait> TimePlayCounter()
    {
        // The count-in takes as long as the first boss's wait, so the clock starts about when he
        // arrives.
        for (int left = FirstWait; left > 0; left--)
        {
            hud.CountIn(left);
            yield return Wait.Seconds(1);
        }
        hud.CountIn(0);
        while (curPlayTime > 0)
        {
            yield return Wait.Seconds(1);
            hud.ShowTime(--curPlayTime);
        }
        OnGameOver();
    }

    /// <summary>Calls nobody: these bosses don't.</summary>
    public override void BossCallEnemySpawn(Node template, float x, float y, int enemyID) { }

    /// <summary>
    /// Once the fight is over an enemy is worth nothing, so the result no longer grows.
    /// </summary>
    protected override double CoinsOf(Enemy enemy) => isOver ? 0 : Fight.Tier.bossPoint;

    /// <summary>Collects money. The counter shows boss points only: a coin that a tap has struck adds nothing.</summary>
    public override void CollectMoney(double value) => base.CollectMoney(Math.Min(value, Fight.numbBossPoint - curMoney));

    protected override void OnFallen(Enemy enemy)
    {
        // A boss that falls after the end is not booked and brings no successor.
        if (isOver) return;
        Fight.Fell(enemy);
        Run(SpawmBoss(NextWait));
    }

    public override void OnGameOver()
    {
        if (isOver) return;
        // Set first, so that a second call, as when time runs out just after the last hero falls,
        // can't end the fight twice.
        isOver = true;
        Battle!.gameStatus = GameStatus.GameOver;
        // This also stops a boss that is still waiting to arrive.
        StopRoutines();
        Freeze();
        SaveSoFar();
        // The list can be empty between two bosses; End then gets null.
        Fight.End(listEnemy.FirstOrDefault());
        GamePopupInGameController.instance?.ShowPopupEndBoss();
    }
}
