namespace Grimhold;

/// <summary>
/// The king of the dead: a heavy shot that stuns, then ten others at his side. Then he only walks, until he has been at the wall.
/// </summary>
public sealed class BossDeathKing : SkilledBoss
{
    const int Called = 10;

    /// <summary>The template of his heavy shot.</summary>
    public Node skill1Bullet;
    /// <summary>What is shown on him when he calls, and where each one comes.</summary>
    public Node? spawnEffect, spawnLight;
    public int zombieSpawnID = 31;
    public string skillAttackAsset = "skill", skillSpawnZombieAsset = "skill";

    protected override (float Stay, float Break) Retreat => (15, 3);
    protected override bool WithdrawsFrom(Node target) => target.Tag is Tag.Castle or Tag.Heroes;

    protected override IEnumerator<Wait> UsedSkillShoot(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        BeginSkill(skillAttackAsset, BossStage.Skill1);
        yield return Wait.Seconds(skeletonAnimation.LengthOf(skillAttackAsset) + 0.5f);
        bossStage = BossStage.Normal;
        EnemyMove();
        Run(UsedSkillSpawnEnemy(5));
    }

    IEnumerator<Wait> UsedSkillSpawnEnemy(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        BeginSkill(skillSpawnZombieAsset, BossStage.Skill2);
        yield return Wait.Seconds(skeletonAnimation.LengthOf(skillSpawnZombieAsset) + 2);
        bossStage = BossStage.Normal;
        EnemyMove();
    }

    public override void SkeletonEvent()
    {
        if (blood <= 0) return;
        var stage = bossStage;
        if (stage is BossStage.Skill1 or BossStage.Skill2) bossStage = BossStage.Normal; // once for each skill
        if (stage == BossStage.Skill1 && Shoot(skill1Bullet, 2 * curEnemy.damage) is { } shot)
        {
            shot.stun = 3;
            shot.isAOE = true;
        }
        if (stage != BossStage.Skill2) return;
        if (spawnEffect is not null) Pool.Find("VFXPool")?.Take(spawnEffect, Node.WorldPosition, Node);
        Run(Summoning.Call(Node, Called, zombieSpawnID, spawnLight));
    }
}
