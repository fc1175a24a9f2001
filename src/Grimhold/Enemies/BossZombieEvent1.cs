namespace Grimhold;

/// <summary>
/// The boss of the boss event. He never walks: he stands, roars, and strikes one hero after the other, wherever they are.
/// </summary>
public sealed class BossZombieEvent1 : Enemy
{
    const float Haste = 2;

    public BossRoar powerSound;

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        Arm(enemyWaveModel);
        enemyStatus = EnemyStatus.Die; // nobody hits him before he has roared
        Halt();
        Act("idle", loop: true);
        Run(ShowBossPower());
    }

    IEnumerator<Wait> ShowBossPower()
    {
        yield return Wait.Seconds(0.1f);
        powerSound.Roar();
        enemyStatus = EnemyStatus.Idle;
        while (blood > 0)
        {
            yield return Wait.Seconds(0.5f);
            if (Battle is not { gameStatus: GameStatus.Play }) continue;
            Act(AttackClip, Haste);
            var target = Castle?.GetRandomMainHero()?._mainHeroController;
            float blow = skeletonAnimation.MomentOf(AttackClip, "hit") / Haste;
            yield return Wait.Seconds(blow);
            if (target.OrNull() is { curBlood: > 0 } hero)
            {
                hero.EnemyAttack(curEnemy.damage, 0, null);
                Castle?.CheckEndBossEvent();
            }
            yield return Wait.Seconds(skeletonAnimation.LengthOf(AttackClip) / 3 - blow);
        }
    }
}
