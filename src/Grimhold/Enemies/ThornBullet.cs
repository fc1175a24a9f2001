namespace Grimhold;

/// <summary>
/// An ordinary shot of an enemy. It strikes heroes, too, where enemies can reach them. Who shoots gives it its direction, then its
/// strength.
/// </summary>
public class ThornBullet : EnemyShot
{
    /// <summary>Seconds for which the shot stuns.</summary>
    public float stun;
    /// <summary>How much health the castle goes on losing each second, and for how many.</summary>
    public float dpsDamage, dpsTime;
    /// <summary>Tells whether a hero who is hit shares the damage with all others.</summary>
    public bool isAOE;

    protected override void StrikeCastle()
    {
        Castle?.EnemyAttack(this);
        Burst();
    }

    protected override void OnContact(Collider other)
    {
        if (isHit || other.Node.Tag != Tag.Heroes)
        {
            base.OnContact(other);
            return;
        }
        Burst();
        if (isAOE) Castle?.AttackAllHero(damage, stun, null);
        else other.Node.Get<MainHeroIngameController>()?.EnemyAttack(this);
    }
}
