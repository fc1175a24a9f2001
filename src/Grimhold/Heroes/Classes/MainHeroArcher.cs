namespace Grimhold;

/// <summary>Arrows without end. After some of them she looses five at once, twice in a row.</summary>
public class MainHeroArcher : MainHeroIngameController
{
    /// <summary>A large arrow that flies through everybody.</summary>
    public Node skill1Prefabs;
    public Node line;
    /// <summary>How far each arrow of five flies aside, for each unit that the aim goes up.</summary>
    public List<float> _passiveDirect = [0, 1.5f, 3, -3, -1.5f];

    bool countPassive;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        capBullet = 0;
        FillMagazine();
    }

    public override void SpinAttackEndEvent()
    {
        AimAgain();
        var passive = CurHero!.Passive;
        bool isFan = passive.ActiveType == CharacterPassive.PasiveActiveType.AfterXShootTurn && (countPassive || _passiveTurnCount > passive.ValueToActive);
        if (!isFan) Loose(attackDirection);
        else
        {
            foreach (float aside in _passiveDirect) Loose(new(attackDirection.X - aside, attackDirection.Y));
            countPassive = !countPassive;
            if (countPassive) _passiveTurnCount = 0;
        }
        SoundManager.GetInstance().PlaySound(Weapon.bulletModel.audioShoot, 1);
    }

    void Loose(Vector2 direction) => Shoot(bulletPrefab, direction, _heroData.GetBulletSpeed(), _heroDataModel);

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand) => CastLine(skill, at, byHand, line, skill1Prefabs, "skill 1_ 02");

    public override double GetDPSHero() => DpsWithPassive(5);
}
