namespace Grimhold;

/// <summary>
/// A beam that sweeps over the street. It strikes whom it meets, each time it meets him, and sets off gas at once.
/// In a duel it stands still and burns all of the other side whom it has met.
/// </summary>
public sealed class HeroLineSkillControl : Component
{
    const float BurnsEvery = 0.1f;

    /// <summary>The animator that moves the beam.</summary>
    public Animator heroRotateAnim;

    /// <summary>Whether the beam strikes in a duel, and then the layer of the own side.</summary>
    [NotCopied] public bool pvpBullet;
    [NotCopied] public int heroLayerMask;

    HeroDataModel strength = null!;
    readonly List<IDuellist> listOpponentPvp = [];
    Routine? burning;
    readonly Action end;

    public HeroLineSkillControl() => end = End;

    void End() => Node.IsOn = false;

    public void UsedSkill(HeroDataModel strength, float seconds)
    {
        Begin(strength, seconds);
        heroRotateAnim.IsOn = true;
    }

    /// <summary>Begins the beam in a duel. Afterwards the caller says who is who, and turns the beam to its target.</summary>
    public void UsedSkillPvp(SkillModel skillModel, HeroDataModel dataModel)
    {
        Begin(dataModel, 2 * skillModel.timeAoeDuration);
        heroRotateAnim.IsOn = false;
        Node.Rotation = 0;
        burning = Run(Burn(skillModel.timeAoeDuration));
    }

    void Begin(HeroDataModel strength, float seconds)
    {
        this.strength = strength;
        listOpponentPvp.Clear();
        Stop(burning);
        Node.IsOn = false; // a beam that still burns begins anew
        Node.IsOn = true;
        CancelCall(end);
        CallLater(seconds, end);
    }

    IEnumerator<Wait> Burn(float seconds)
    {
        for (float left = seconds; left > 0; left -= BurnsEvery)
        {
            foreach (var opponent in listOpponentPvp)
                if (opponent.CanBeShot) opponent.AttachByHero(strength, isSkill: true, isRocket: false);
            yield return Wait.Seconds(BurnsEvery);
        }
    }

    protected override void OnContact(Collider other)
    {
        switch (other.Node.Tag)
        {
            case Tag.Heroes when pvpBullet && other.Node.Layer != heroLayerMask && other.Get<IDuellist>() is { } opponent
                && !listOpponentPvp.Contains(opponent):
                listOpponentPvp.Add(opponent);
                break;
            case var _ when pvpBullet:
                break;
            case Tag.Enemy when other.Get<Enemy>() is { } enemy && ListEnemyOnRange.IsValid(enemy):
                PrefabsInGame.GetInstance().ShowHit(enemy.HitPlace, enemy.AttachByHero(strength, isSkill: true));
                break;
            case Tag.BombGas when other.Get<GasTankControl>() is { numbAttack: > 0 } tank:
                tank.numbAttack = 1;
                tank.GasAttack();
                break;
        }
    }
}
