namespace Grimhold;

/// <summary>An ally who throws rocks; his skill is a blast that the player may aim, and a rock after it for who is left.</summary>
public sealed class EntHeroController : SupportHeroInGameController
{
    public AllieshAOESkillControl aoeSkillcontrol;
    /// <summary>The template of the rock.</summary>
    public EntRock glidingRock;

    protected override void OnCreated() => aoeSkillcontrol.Aimed += ThrowRock;

    void ThrowRock(Vector2 at) => Pool.Find("Bullet")?.Take(glidingRock, bulletStartPos.WorldPosition).Fire(at, _heroDataModel);

    public override void AttachNormal(Enemy enemy)
    {
        if (enemy.Node.IsActive && enemy.enemyStatus != Enemy.EnemyStatus.Die) base.AttachNormal(enemy);
    }

    protected override void Cast(SkillModel skill, bool byHand)
    {
        aoeSkillcontrol.Node.IsOn = true;
        aoeSkillcontrol.SetSkillData(StrengthOf(skill), skill.atkRange, this);
        if (!byHand) aoeSkillcontrol.UsedAOESkill(targetEnemy!.Node.WorldPosition);
    }
}
