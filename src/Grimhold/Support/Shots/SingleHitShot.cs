namespace Grimhold;

/// <summary>Ends at the first enemy, whatever its shooter's weapon could pierce, and touches nobody but enemies: rocks, balls of fire, ice.</summary>
public class SingleHitShot : BulletPlayerNormal
{
    protected override void OnContact(Collider other)
    {
        if (other.Node.Tag is Tag.Enemy or Tag.Boder) base.OnContact(other);
    }

    public override void OnAttackEnemy(Enemy enemy)
    {
        numbTarget = 0;
        isHit = true;
        base.OnAttackEnemy(enemy);
    }
}
