namespace Grimhold;

/// <summary>The weapon in a hero's hand and what leaves it, on the wall and in duels.</summary>
/// <param name="stats">Of the hero.</param>
/// <param name="strength">What his shots carry.</param>
public sealed class HeroGun(HeroData stats, HeroDataModel strength)
{
    const float FastestClip = 30;

    /// <summary>The layer of the hero's side in a duel, which his shots spare.</summary>
    public int? Side;

    Node? muzzleFlash;

    /// <summary>The template of the weapon's shots.</summary>
    public Node? bulletPrefab { get; private set; }

    public ItemModel Weapon => stats.GetCurWeapon()!;

    /// <summary>How fast a clip of this length has to run to be over in time.</summary>
    public static float SpeedToFit(float length, float seconds) => Math.Clamp(length / seconds, 1, FastestClip);

    /// <summary>Puts a weapon into his hand. Nobody fights with empty ones: who has no weapon, takes the one he is known for.</summary>
    /// <param name="hero">None for a figure that has a weapon drawn into it.</param>
    public void Take(Figure? hero)
    {
        if (stats.GetCurWeapon() is null)
        {
            var plain = new ItemModel();
            plain.CopyFromOther(HeroWeapon.DefaultOf(stats.curHero));
            (plain.level, plain.evolutionLevel) = (1, 1);
            stats.listItems.Insert(0, plain);
        }
        var looks = Definitions.Get<WeaponBulletData>();
        bulletPrefab = looks.GetGameObjectByID(Weapon.itemID);
        muzzleFlash = looks.GetWeaponFire(Weapon.itemID);
        hero?.Equip(Weapon, stats.curHero);
    }

    /// <summary>Fires one shot of the weapon. Instant shots need a target, unless they are aimed by hand; missiles follow it.</summary>
    public void Fire(BulletModel bulletModel, Vector2 from, Vector2 direction, IShotTarget? target, bool byHand = false)
    {
        if (target is { CanBeShot: false }) target = null;
        switch (bulletModel.bulletType)
        {
            case BulletType.Hitscan or BulletType.Sniper:
                if (byHand) Instant(from)?.Shoot(strength, direction);
                else if (target is not null) Instant(from)?.Shoot(strength, target, isSure: bulletModel.bulletType == BulletType.Sniper);
                break;
            case BulletType.Projectile or BulletType.Missile:
                if (Shoot(bulletPrefab, from, direction, stats.GetBulletSpeed(), strength) is not { } shot) break;
                shot._bulletModel = bulletModel;
                shot.Node.Scale *= Size;
                shot.Get<RocketBullet>()?.SetRocketTarget(target?.Node, Side is null ? Vector2.UnitY : direction);
                break;
            case BulletType.Shotgun:
                Shoot(bulletPrefab, from, direction, 0, strength);
                break;
        }
    }

    /// <summary>Shows and plays a shot at the muzzle.</summary>
    public void Flash(Vector2 at, Vector2 direction)
    {
        SoundManager.GetInstance().PlaySound(Weapon.bulletModel.audioShoot, 1);
        if (muzzleFlash == null || Pool.Find("VFXPool")?.Take(muzzleFlash, at) is not { } flash) return;
        flash.Scale = muzzleFlash.Scale * Size;
        flash.PointAlong(direction);
    }

    /// <summary>Sends a projectile from the pool.</summary>
    public BulletPlayerNormal? Shoot(Node? template, Vector2 from, Vector2 direction, float speed, HeroDataModel strength)
    {
        if (template is null || Pool.Find("Bullet")?.Take(template, from).Get<BulletPlayerNormal>() is not { } shot) return null;
        shot.SetDirectionWithSpeed(direction, speed);
        Arm(shot, strength);
        return shot;
    }

    /// <summary>Sends the shot of a skill, which flies through everybody.</summary>
    public void Pierce(Node template, Vector2 from, Vector2 direction, HeroDataModel strength)
    {
        if (Pool.Find("Bullet")?.Take(template, from).Get<BulletPlayerNormal>() is not { } shot) return;
        shot.SetDirection(direction);
        Arm(shot, strength);
        shot.Node.Tag = Tag.Skill;
    }

    float Size => Side is null ? 1 : BulletPlayerNormal.SizeInDuels;

    void Arm(BulletPlayerNormal shot, HeroDataModel strength)
    {
        shot.SetHeroDataModel(strength);
        shot.pvpBullet = Side is not null;
        shot.heroLayerMask = Side ?? 0;
    }

    InstantShot? Instant(Vector2 from)
    {
        if (bulletPrefab == null || Pool.Find("Bullet")?.Take(bulletPrefab, from) is not { } shot) return null;
        shot.Scale = new(Size);
        return shot.Get<InstantShot>();
    }
}
