namespace Grimhold;

public partial class MainHeroIngameController
{
    /// <summary>A held finger makes heroes shoot a little slower than they would by themselves.</summary>
    const float SlowerByHand = 0.1f;
    const float FastestClip = 30;
    /// <summary>They don't aim behind the wall.</summary>
    const float LowestAim = -2;

    /// <summary>What he carries flies through its template; the flash too is the weapon's.</summary>
    [NotCopied] public Node? bulletPrefab;
    [NotCopied] public Enemy? targetEnemy;
    [NotCopied] public float shootInterval = 0.5f;
    /// <summary>From the muzzle to where he aims.</summary>
    [NotCopied] public Vector2 attackDirection = Vector2.UnitY;
    /// <summary>Attacks since a passive was last used up.</summary>
    [NotCopied] public int _passiveTurnCount;
    /// <summary>Percent on each shot, earned by kills.</summary>
    [NotCopied] public float bonusDamage;
    /// <summary>A template: the heavy shot of a passive that acts after some attacks.</summary>
    [Optional] public BulletPlayerNormal? _passiveBulletPrefab;
    [Optional] public GunReloadControl? gunReloadControl;
    /// <summary>Shots in a magazine, 0 without end, and how many of them are gone.</summary>
    [NotCopied] public int capBullet, curNumbBullet;
    [NotCopied] public float timeReload = 1;

    double lastShootTime;
    Node? muzzleFlash;
    /// <summary>The place at which the clip that is playing will shoot; none while it follows the target.</summary>
    Vector2? heldAim;
    readonly Action reloaded;

    protected ItemModel Weapon => _heroData.GetCurWeapon()!;

    static bool IsHeld => InGameAreaClick.GetInstance() is { isHoldDown: true };

    /// <summary>Nobody stands on the wall with empty hands: who has no weapon, takes the one he is known for.</summary>
    void TakeWeapon()
    {
        if (_heroData.GetCurWeapon() is null)
        {
            var plain = new ItemModel();
            plain.CopyFromOther(HeroWeapon.DefaultOf(CurHero));
            (plain.level, plain.evolutionLevel) = (1, 1);
            _heroData.listItems.Insert(0, plain);
        }
        var looks = Definitions.Get<WeaponBulletData>();
        (bulletPrefab, muzzleFlash) = (looks.GetGameObjectByID(Weapon.itemID), looks.GetWeaponFire(Weapon.itemID));
        skeletonAnimation.Equip(Weapon, CurHero);
        capBullet = Weapon.numbBullet;
        timeReload = Weapon.reloadTime > 0 ? Weapon.reloadTime : 1;
        FillMagazine();
    }

    void CountInterval() => shootInterval = 1 / _heroDataModel.atkRate;

    bool HasWaited(float more = 0) => GameTime.Now - lastShootTime > shootInterval + more;

    // ---------------------------------------------------------------- whom

    /// <summary>By himself.</summary>
    public void Attack(Enemy enemy)
    {
        _idleTime = 0;
        if (isUsedSkill) return;
        if (IsHeld || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            lastShootTime = GameTime.Now;
            return;
        }
        petInGame.OrNull()?.Attack(enemy);
        if (capBullet > 0 && curNumbBullet >= capBullet || !HasWaited()) return;
        lastShootTime = GameTime.Now;
        AttackNow(enemy);
    }

    protected void AttackNow(Enemy enemy)
    {
        heldAim = null;
        AimAt(enemy);
        AttachNormal(attackDirection);
    }

    void AimAt(Enemy enemy)
    {
        var middle = enemy.GetEnemyRenderer().Bounds.Centre;
        heroPointLookUp.WorldPosition = middle;
        attackDirection = middle - bulletStartPos.WorldPosition;
    }

    /// <summary>Wherever the player's finger is.</summary>
    void ShootWhereHeld()
    {
        if (!IsHeld || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die) return;
        var at = Pointer.World;
        heroPointLookUp.WorldPosition = new(at.X, Math.Max(at.Y, LowestAim));
        _idleTime = 0;
        if (!HasWaited(SlowerByHand)) return;
        lastShootTime = GameTime.Now;
        heldAim = at;
        AttachNormal(at - bulletStartPos.WorldPosition);
    }

    // ---------------------------------------------------------------- the shot

    /// <summary>The clip runs as fast as he shoots. Its event lets the shot go.</summary>
    public void AttachNormal(Vector2 direction)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.Die) return;
        _idleTime = 0;
        attackDirection = direction;
        float length = skeletonAnimation.LengthOf(Attacking), wait = Math.Min(length, shootInterval);
        SetAnimation(Attacking, Math.Min(length / wait, FastestClip), false);
        _passiveTurnCount++;
        IdleAfter(wait + 0.1f);
    }

    public virtual void SpinAttackEndEvent()
    {
        if (CurHero is null || isUsedSkill || CurHeroStatus == MainHeroStatus.Die) return;
        UseShot();
        _heroDataModel.bonusDamage = bonusDamage;
        AimAgain();
        WeaponShoot(Weapon.bulletModel);
        SoundManager.GetInstance().PlaySound(Weapon.bulletModel.audioShoot, 1);
        ShowEffect(muzzleFlash, bulletStartPos.WorldPosition)?.PointAlong(attackDirection);
        if (!HasCountingPassive || _passiveTurnCount < CurHero.Passive.ValueToActive) return;
        _passiveTurnCount = 0;
        DoPassive();
    }

    protected bool HasCountingPassive => CurHero!.Passive.ActiveType == CharacterPassive.PasiveActiveType.AfterXShootTurn;

    /// <summary>What a passive that counts attacks adds to them. It flies even from weapons whose own shots don't.</summary>
    public virtual void DoPassive()
    {
        if (_passiveBulletPrefab is { } heavy) Shoot(heavy.Node, attackDirection, Math.Max(_heroData.GetBulletSpeed(), heavy.speed), _heroDataModel);
    }

    /// <summary>Meanwhile the target has moved on, and the weapon, too.</summary>
    protected void AimAgain()
    {
        if (heldAim is { } at) attackDirection = at - bulletStartPos.WorldPosition;
        else if (ListEnemyOnRange.IsValid(targetEnemy)) AimAt(targetEnemy);
    }

    protected virtual void WeaponShoot(BulletModel bulletModel)
    {
        switch (bulletModel.bulletType)
        {
            case BulletType.Hitscan or BulletType.Sniper:
                bool isSure = bulletModel.bulletType == BulletType.Sniper;
                if (IsHeld) Take()?.Get<InstantShot>()?.Shoot(_heroDataModel, attackDirection);
                else if (ListEnemyOnRange.IsValid(targetEnemy)) Take()?.Get<InstantShot>()?.Shoot(_heroDataModel, targetEnemy, isSure);
                break;
            case BulletType.Projectile or BulletType.Missile:
                if (Shoot(bulletPrefab, attackDirection, _heroData.GetBulletSpeed(), _heroDataModel) is not { } shot) break;
                shot._bulletModel = bulletModel;
                shot.Get<RocketBullet>()?.SetRocketTarget(ListEnemyOnRange.IsValid(targetEnemy) ? targetEnemy.Node : null);
                break;
            case BulletType.Shotgun:
                Shoot(bulletPrefab, attackDirection, 0, _heroDataModel);
                break;
        }
    }

    Node? Take() => bulletPrefab == null ? null : Pool.Find("Bullet")?.Take(bulletPrefab, bulletStartPos.WorldPosition);

    /// <summary>Sends a projectile from his muzzle.</summary>
    protected BulletPlayerNormal? Shoot(Node? template, Vector2 direction, float speed, HeroDataModel strength)
    {
        if (template is null || Pool.Find("Bullet")?.Take(template, bulletStartPos.WorldPosition).Get<BulletPlayerNormal>() is not { } shot) return null;
        shot.SetDirectionWithSpeed(direction, speed);
        shot.SetHeroDataModel(strength);
        return shot;
    }

    // ---------------------------------------------------------------- the magazine

    /// <summary>The shot that empties it still flies.</summary>
    void UseShot()
    {
        if (capBullet <= 0) return;
        curNumbBullet++;
        gunReloadControl.OrNull()?.UpdateBullet(capBullet - curNumbBullet, capBullet);
        if (curNumbBullet == capBullet) ReloadGunBullet();
    }

    public void ReloadGunBullet()
    {
        gunReloadControl.OrNull()?.ReloadGunBullet(timeReload);
        CancelCall(reloaded);
        CallLater(timeReload, reloaded);
        CancelCall(toIdle);
        skeletonAnimation.Queue(Reloading, speed: skeletonAnimation.LengthOf(Reloading) / timeReload);
        IdleAfter(timeReload);
    }

    /// <summary>His hands are busy with something else, until the magazine is filled again.</summary>
    protected void PutWeaponAway()
    {
        CancelCall(reloaded);
        if (gunReloadControl.OrNull() is { } bar) bar.Node.IsOn = false;
    }

    protected void FillMagazine()
    {
        curNumbBullet = 0;
        if (gunReloadControl.OrNull() is not { } bar) return;
        bar.Node.IsOn = capBullet > 0;
        bar.UpdateBullet(capBullet, capBullet);
    }
}
