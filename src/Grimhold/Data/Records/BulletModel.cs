/*
 * Holds shot settings, which CannonModel copies into a fresh object so that a copied cannon
 * doesn't share them with its source.
 */
namespace Grimhold;

/// <summary>The ways in which a weapon or cannon shoots.</summary>
public enum BulletType { Hitscan, Projectile, Shotgun, Sniper, Missile, FrozenBeam, Flamethrower, ElectricTrap }

public class BulletModel
{
    public BulletType bulletType;
    public float rangeAoe, speed, angle;
    public int numbTarget, numbBullet;
    [Names("sound")] public string audioShoot = "";
    public float duration;

    /// <summary>
    /// Names no field to leave out, so one added to this class is copied too.
    /// </summary>
    static readonly FieldCopy<BulletModel> fields = new();

    public void CopyFromOther(BulletModel other) => fields.Copy(other, this);
}
