namespace Grimhold;

/// <summary>A hero who is a machine. Its lighthouse sweeps the street, and when it is overwound a shot strikes all in sight.</summary>
public class MainHeroX06 : MainHeroIngameController
{
    const float Sight = 20;

    public HeroLineSkillControl skill1Obj;
    /// <summary>The effects of an overwound shot: what goes out from him, and what shows on each whom it strikes.</summary>
    public Node overwound, overwoundHit;

    SkillModel? _skill2Passive;

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID != 1) return false;
        PlaySkill(skill.timeAoeDuration, "hero_cogwin");
        skill1Obj.UsedSkill(StrengthOf(skill), skill.timeAoeDuration);
        return true;
    }

    public override void UsedPassiveSkill(SkillModel skill, CharacterModel? hero)
    {
        base.UsedPassiveSkill(skill, hero);
        if (skill is { targetType: SkillTarget.Hero, skillTypes: SkillType.BulfOne } && hero == CurHero) _skill2Passive = skill;
    }

    public override void SpinAttackEndEvent()
    {
        base.SpinAttackEndEvent();
        if (_skill2Passive is not { } skill || Rand.Value > skill.GetPassiveChance() / 100) return;
        ShakeStreet();
        ShowEffect(overwound, Node.WorldPosition);
        AreaHit.Strike(Node.WorldPosition, Sight, _heroDataModel, overwoundHit);
    }
}
