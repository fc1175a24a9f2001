namespace Grimhold;

/// A beam that sweeps over the street. It strikes whom it meets, each time it meets him, and sets off gas at once.
public sealed class HeroLineSkillControl : Component
{
    HeroDataModel strength = null!;
    readonly Action end;

    public HeroLineSkillControl() => end = End;

    void End() => Node.IsOn = false;

    public void UsedSkill(HeroDataModel strength, float seconds)
    {
        this.strength = strength;
        Node.IsOn = false; // a beam that still burns begins anew
        Node.IsOn = true;
        CancelCall(end);
        CallLater(seconds, end);
    }

    protected override void OnContact(Collider other)
    {
        switch (other.Node.Tag)
        {
            case Tag.Enemy when other.Get<Enemy>() is { } enemy && ListEnemyOnRange.IsValid(enemy):
                var middle = enemy.GetEnemyRenderer().Bounds.Centre;
                PrefabsInGame.GetInstance().ShowHit(middle, enemy.AttachByHero(strength, Vector2.UnitY, isSkill: true, ignoreFallback: false, -1));
                break;
            case Tag.BombGas when other.Get<GasTankControl>() is { numbAttack: > 0 } tank:
                tank.numbAttack = 1;
                tank.GasAttack();
                break;
        }
    }
}
