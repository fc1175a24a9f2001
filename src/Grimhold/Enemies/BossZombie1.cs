namespace Grimhold;

/// <summary>A boss who walks and strikes like anybody, but stands still once to roar.</summary>
public sealed class BossZombie1 : Enemy
{
    public string showPower = "show_power";

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        base.SetEnemy(enemyWaveModel);
        Run(ShowBossPower());
    }

    IEnumerator<Wait> ShowBossPower()
    {
        yield return Wait.Seconds(10 + Rand.Range(1, 7));
        while (enemyStatus != EnemyStatus.Moving || isStun) yield return Wait.FixedStep;
        Halt();
        Act(showPower);
        yield return Wait.Seconds(skeletonAnimation.LengthOf(showPower) + 1);
        EnemyMove();
    }
}
