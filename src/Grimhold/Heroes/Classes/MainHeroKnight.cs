namespace Grimhold;

/// <summary>An old master of the sword: one stroke for all around, and a sweep from wall to wall.</summary>
public class MainHeroKnight : MainHeroIngameController
{
    const string sound = "hero_old_sir_oswin";

    public HeroSkillControll skill1Prefabs;
    public Hero1Skill3Controll skill3Prefabs;
    /// <summary>The template of the blow that falls once more where he aims the sweep.</summary>
    public AoeSkillControll aoeSkillControll;

    /// <summary>The areas of the two skills, which lie on the street, switched off.</summary>
    HeroSkillControll skill1Control = null!;
    Hero1Skill3Controll skill3Control = null!;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        skill1Control = Make<HeroSkillControll>(skill1Prefabs.Node, Vector2.Zero);
        skill3Control = Make<Hero1Skill3Controll>(skill3Prefabs.Node, Vector2.Zero);
    }

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID is not (1 or 3)) return false;
        if (skill.skillID == 3) Make<AoeSkillControll>(aoeSkillControll.Node, at).ShowAoeSkillData(StrengthOf(skill));
        PlaySkill(() =>
        {
            if (skill.skillID == 1) Strike(StrengthOf(skill));
            else skill3Control.ShowListCollider2dSkill(StrengthOf(skill));
        }, sound);
        return true;
    }

    void Strike(HeroDataModel strength)
    {
        skill1Control.Show(strength);
        skill1Control.AttachEnemy();
    }

    public override double GetDPSHero() => DpsWithPassive(3);
}
