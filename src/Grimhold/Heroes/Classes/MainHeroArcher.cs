namespace Grimhold;

/// <summary>A hero who shoots arrows without end. After some of them she looses five at once, twice in a row.</summary>
public class MainHeroArcher : MainHeroIngameController
{
    const string sound = "skill 1_ 02";

    /// <summary>The template of a large arrow that flies through everybody.</summary>
    public Node skill1Prefabs;
    public Node line;
    /// <summary>The template of her arrows that come down all over the street.</summary>
    public SkillIngameController skill3Prefabs;
    /// <summary>How far each arrow of five flies aside, for each unit that the aim goes up.</summary>
    public List<float> _passiveDirect = [0, 1.5f, 3, -3, -1.5f];

    bool countPassive;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        magazine.capBullet = 0;
        magazine.Fill();
    }

    public override void SpinAttackEndEvent()
    {
        AimAgain();
        bool isFan = HasCountingPassive && (countPassive || _passiveTurnCount > CurHero!.Passive.ValueToActive);
        if (!isFan) Loose(attackDirection);
        else
        {
            DoPassive();
            countPassive = !countPassive;
            if (countPassive) _passiveTurnCount = 0;
        }
        SoundManager.GetInstance().PlaySound(Weapon.bulletModel.audioShoot, 1);
    }

    public override void DoPassive()
    {
        foreach (float aside in _passiveDirect) Loose(new(attackDirection.X - aside, attackDirection.Y));
    }

    void Loose(Vector2 direction) => Shoot(gun.bulletPrefab, direction, _heroData.GetBulletSpeed(), _heroDataModel);

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID != 3) return CastLine(skill, at, byHand, line, skill1Prefabs, sound);
        var rain = Make<SkillIngameController>(skill3Prefabs.Node, Vector2.Zero);
        void Rain() => PlaySkill(() => rain.Strike(StrengthOf(skill).damage), sound);
        if (byHand) rain.UsedSkillAoeAllScene(Rain);
        else Rain();
        return true;
    }

    public override double GetDPSHero() => DpsWithPassive(5);
}
