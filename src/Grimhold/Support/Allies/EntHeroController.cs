namespace Grimhold;

/// <summary>Throws rocks; his skill is a blast that the player may aim.</summary>
public sealed class EntHeroController : SupportHeroInGameController
{
    public AllieshAOESkillControl aoeSkillcontrol;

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
