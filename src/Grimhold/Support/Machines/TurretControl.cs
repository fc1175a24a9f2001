namespace Grimhold;

/// <summary>
/// The figure of a gun. It turns to whom its AutoGunShot, on the node above, has chosen; the shot leaves when the clip says so.
/// </summary>
public class TurretControl : CannonDevice
{
    public Figure _anim;
    public string animShootName = "attack";
    public Node startBullet;
    /// <summary>The flash at the muzzle.</summary>
    public Node gunFire;
    /// <summary>The template of one shot.</summary>
    public Node? bulletPrefabs;

    [NotCopied] public Enemy? curEnemy;
    [NotCopied] public Vector2 attackDirection;

    protected override void Leave() => Node.Parent!.IsOn = false;

    /// <summary>The way from where the barrel turns to the middle of an enemy.</summary>
    public Vector2 WayTo(Enemy enemy) => enemy._collider.Bounds.Centre - _anim.PlaceOf("head").Position;

    public virtual void GunShoot(Vector2 dir, Enemy enemy, float gunRate)
    {
        Aim(dir, enemy);
        // A clip that the next shot cuts short would never let this one go.
        _anim.Play(animShootName, speed: Math.Max(1, _anim.LengthOf(animShootName) / gunRate));
        _anim.Queue("idle", loop: true);
        SoundManager.GetInstance().PlayCannonShoot(cannonID);
    }

    protected void Aim(Vector2 dir, Enemy enemy)
    {
        curEnemy = enemy;
        attackDirection = dir;
        _anim.Aim = MathF.Atan2(dir.X, dir.Y) * (180 / MathF.PI);
    }

    /// <summary>Shoots when the clip says so: the target has walked on while the gun drew breath.</summary>
    public void TurretGunShoot()
    {
        if (curEnemy.OrNull() is { IsOn: false }) return; // the wall has fallen meanwhile
        if (ListEnemyOnRange.IsValid(curEnemy)) attackDirection = curEnemy._collider.Bounds.Centre - startBullet.WorldPosition;
        gunFire.IsOn = false;
        gunFire.IsOn = true;
        WeaponShoot(_cannonModel?.bulletModel);
    }

    public virtual void WeaponShoot(BulletModel? bulletModel)
    {
        if (bulletModel is null) return;
        SoundManager.GetInstance().PlaySound(bulletModel.audioShoot, 1);
        if (bulletModel.bulletType is BulletType.Hitscan or BulletType.Shotgun or BulletType.ElectricTrap || bulletPrefabs is null) return;
        var from = bulletModel.bulletType == BulletType.Missile ? Node : startBullet;
        if (Pool.Find("Bullet")?.Take(bulletPrefabs, from.WorldPosition).Get<BulletPlayerNormal>() is not { } shot) return;
        shot.SetDirectionWithSpeed(attackDirection, bulletModel.speed);
        shot.SetHeroDataModel(_heroDataModel);
        shot._bulletModel = bulletModel;
        shot.Get<RocketBullet>()?.SetRocketTarget(ListEnemyOnRange.IsValid(curEnemy) ? curEnemy.Node : null);
    }
}
