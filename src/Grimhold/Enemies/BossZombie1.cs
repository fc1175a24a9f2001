namespace Grimhold;

/// <summary>
/// A boss who walks and strikes like anybody, but stands still once to roar: soon after he is seen, for later he would be at the wall.
/// </summary>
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
        while (!_isShowOnScene || channel is { isProgressing: true }) yield return Wait.FixedStep;
        yield return Wait.Seconds(Rand.Range(1f, 3f));
        while (enemyStatus != EnemyStatus.Moving || isStun) yield return Wait.FixedStep;
        Halt();
        Act(showPower);
        yield return Wait.Seconds(skeletonAnimation.LengthOf(showPower) + 1);
        EnemyMove();
    }
}
