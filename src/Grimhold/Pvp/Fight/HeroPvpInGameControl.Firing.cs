namespace Grimhold;

public partial class HeroPvpInGameControl
{
    /// <summary>A clip that has to hurry ends a little before the next one is due.</summary>
    const float Hurry = 1.2f;

    /// <summary>The node at the tip of his weapon.</summary>
    public Node bulletStartPos;
    /// <summary>The percent that is added to each shot.</summary>
    public float bonusDamage;

    [NotCopied] public readonly HeroGun gun;
    [NotCopied] public readonly Magazine magazine;
    [NotCopied] public float shootInterval = 0.5f;
    /// <summary>The way from him to his target, when he last attacked.</summary>
    [NotCopied] public Vector2 attackDirection;

    /// <summary>Tells whether the clip of an attack plays, and has not come to its shot.</summary>
    bool isShotDue;

    /// <summary>Begins an attack, which is one round of its clip, whose event lets the shot go. Who is slowed may miss his turn.</summary>
    void AttachPvpNormal(Vector2 direction)
    {
        if (magazine.IsEmpty || isShotDue) return;
        attackDirection = direction;
        isShotDue = true;
        float length = skeletonAnimation.LengthOf("attack");
        SetAnimation("attack", shootInterval > length ? 1 : HeroGun.SpeedToFit(length, shootInterval / Hurry), loop: false, aims: true);
        skeletonAnimation.StopTrack();
    }

    public virtual void SpinAttackEndEvent()
    {
        isShotDue = false;
        if (CurHero is null || isUsedSkill) return;
        _heroDataModel.bonusDamage = bonusDamage;
        var (from, direction) = LineTo(HasTarget ? targetOpponent!.Middle : Middle + attackDirection);
        WeaponShoot(gun.Weapon.bulletModel, from, direction);
        gun.Flash(bulletStartPos.WorldPosition, direction);
        if (!magazine.UseShot()) return;
        skeletonAnimation.Queue("reload", speed: skeletonAnimation.LengthOf("reload") / magazine.timeReload);
        skeletonAnimation.Queue("idle", loop: true);
        isAiming = false;
    }

    void WeaponShoot(BulletModel bulletModel, Vector2 from, Vector2 direction)
    {
        if (HasTarget || bulletModel.bulletType != BulletType.Missile) gun.Fire(bulletModel, from, direction, targetOpponent);
    }

    /// <summary>The line of a shot: from the muzzle, or from his chest if the weapon is longer than the way.</summary>
    protected (Vector2 From, Vector2 Direction) LineTo(Vector2 goal)
    {
        var muzzle = bulletStartPos.WorldPosition;
        var from = Vector2.Distance(Middle, goal) > Vector2.Distance(Middle, muzzle) + 1 ? muzzle : Middle;
        return (from, goal - from);
    }
}
