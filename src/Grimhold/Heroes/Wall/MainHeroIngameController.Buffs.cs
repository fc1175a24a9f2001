namespace Grimhold;

public partial class MainHeroIngameController
{
    readonly TimedBuff buff;

    /// <summary>Takes the gift of a hero's skill (or of an ally's, or an item's: then hero is none). BulfOne is for who cast it.</summary>
    public virtual void UsedPassiveSkill(SkillModel skill, CharacterModel? hero)
    {
        if (skill.Strengthens(CurHero, hero)) TakeBuff(skill, hero);
    }

    protected void TakeBuff(SkillModel skill, CharacterModel? hero)
    {
        Battle?.MainHeroTakeBuff(skeletonAnimation.Node, skill, hero);
        _heroDataModel.AddBulfFromSkill(skill, hero);
        CountInterval();
        if (skill.Kind == SkillKind.Active) CallLater(skill.duaration, () => EndBuff(skill));
    }

    void EndBuff(SkillModel skill)
    {
        _heroDataModel.RemoveBulfSkillActive(skill);
        CountInterval();
    }

    /// <summary>
    /// Takes a boost that is made by hand, and not from a skill. There is only one at a time: a new one ends the one before.
    /// </summary>
    public void UsedSkillBulf(HeroDataModel skillBulf) => buff.Begin(skillBulf);
}
