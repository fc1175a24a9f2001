namespace Grimhold;

/// <summary>Ends at the first enemy, whatever its shooter's weapon could pierce: rocks, balls of fire, ice.</summary>
public class SingleHitShot : BulletPlayerNormal
{
    /// <summary>Tells whether it also strikes gas tanks and what bosses throw. Others touch nothing but enemies.</summary>
    public bool strikesThings;

    protected override void OnContact(Collider other)
    {
        if (strikesThings || other.Node.Tag is Tag.Enemy or Tag.Boder) base.OnContact(other);
    }

    public override void OnAttackEnemy(Enemy enemy)
    {
        numbTarget = 0;
        isHit = true;
        base.OnAttackEnemy(enemy);
    }
}
