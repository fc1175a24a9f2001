namespace Grimhold;

/// <summary>A hero who casts ice: a ring of hail that the player drags, comets out of the sky, and a storm over the whole street.</summary>
public class MainHeroIcePriest : MainHeroIngameController
{
    const string sound = "hero_father_rime";

    public MageSkill1Control skill1Prefabs;
    /// <summary>The frost at the tip of his staff, a moment before each shot.</summary>
    public Node bulletStartParticle;
    /// <summary>The template of the comets, which come down all over the street, wherever he stands.</summary>
    public MageSkill2Control skill2Prefabs;
    public MageSkill3Control skill3Prefabs;

    MageSkill2Control skill2Controll = null!;
    MageSkill3Control skill3Controll = null!;
    readonly Action shoot;

    public MainHeroIcePriest() => shoot = base.SpinAttackEndEvent;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        skill2Controll = Make<MageSkill2Control>(skill2Prefabs.Node, Vector2.Zero);
        skill3Controll = Make<MageSkill3Control>(skill3Prefabs.Node, Vector2.Zero);
    }

    public override void SpinAttackEndEvent()
    {
        ShowEffect(bulletStartParticle, bulletStartPos.WorldPosition);
        CallLater(Rand.Range(0.02f, 0.07f), shoot);
    }

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        switch (skill.skillID)
        {
            case 1:
                var ring = Make<MageSkill1Control>(skill1Prefabs.Node, at);
                ring.SetAoeSkillData(StrengthOf(skill));
                if (!byHand) ring.ShowAoeSkillData();
                SoundManager.GetInstance().PlaySound(sound, 1);
                return true;
            case 2:
                skill2Controll.SetMainHero(_heroData);
                skill2Controll.StartUsedSkill();
                PlaySkill(skill2Controll.EndUsedSkill, sound);
                return true;
            case 3:
                PlaySkill(() => skill3Controll.StartUsedSkill(StrengthOf(skill)), sound);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The damage a second, as if a ring struck twice with each attack.</summary>
    public override double GetDPSHero() => DpsWith(2);
}
