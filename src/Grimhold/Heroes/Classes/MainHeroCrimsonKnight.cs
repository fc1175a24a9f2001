namespace Grimhold;

/// <summary>A hero whom every fallen enemy makes stronger, whoever brought it down. He calls fire out of the street.</summary>
public class MainHeroCrimsonKnight : MainHeroIngameController
{
    const string sound = "hero_old_sir_oswin", Fire = "FireExplosion5";
    const int FireStrikes = 5;
    const float FireReach = 8;

    /// <summary>The template of the fire that flies up the street through everybody.</summary>
    public Node skill1Prefabs;
    /// <summary>The area that stays behind the fire for a while, and strikes who walks into it.</summary>
    public HeroSkillControll skill1Area;
    /// <summary>What is seen while the street burns.</summary>
    public Node skill3Prefabs;

    Node fire = null!;
    HeroSkillControll skill1Control = null!;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        GrowWithKills();
        fire = skill3Prefabs.CopyAt(Vector2.Zero);
        skill1Control = Make<HeroSkillControll>(skill1Area.Node, Vector2.Zero);
    }

    protected override bool CountsKillOf(int heroID) => true;

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID is not (1 or 3)) return false;
        PlaySkill(() =>
        {
            if (skill.skillID == 1) Sweep(skill);
            else Run(BurnStreet(skill));
        }, sound);
        return true;
    }

    void Sweep(SkillModel skill)
    {
        Pierce(skill1Prefabs, skill);
        skill1Control.Show(StrengthOf(skill));
    }

    IEnumerator<Wait> BurnStreet(SkillModel skill)
    {
        var strength = StrengthOf(skill);
        fire.IsOn = true;
        SoundManager.GetInstance().PlaySound(Fire, 1);
        yield return Wait.Seconds(0.15f);
        Castle?.HealFromHero(skill.GetCastleRegainBuff());
        for (int i = 0; i < FireStrikes; i++)
        {
            AreaHit.Strike(Vector2.Zero, FireReach, strength);
            yield return Wait.Seconds(0.2f);
            SoundManager.GetInstance().PlaySound(Fire, 1);
        }
        yield return Wait.Seconds(3);
        fire.IsOn = false;
    }

    public override double GetDPSHero() => DpsWithPassive(3);
}
