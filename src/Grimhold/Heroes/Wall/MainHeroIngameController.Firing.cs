namespace Grimhold;

public partial class MainHeroIngameController
{
    /// <summary>A held finger makes heroes shoot a little slower than they would by themselves.</summary>
    const float SlowerByHand = 0.1f;
    /// <summary>The lowest place at which heroes aim: not behind the wall.</summary>
    const float LowestAim = -2;

    [NotCopied] public readonly HeroGun gun;
    [NotCopied] public readonly Magazine magazine;
    [NotCopied] public Enemy? targetEnemy;
    [NotCopied] public float shootInterval = 0.5f;
    /// <summary>The direction from the muzzle to where the hero aims.</summary>
    [NotCopied] public Vector2 attackDirection = Vector2.UnitY;
    /// <summary>How many attacks there were since a passive was last used up.</summary>
    [NotCopied] public int _passiveTurnCount;
    /// <summary>The percent on each shot that kills have earned.</summary>
    [NotCopied] public float bonusDamage;
    /// <summary>The template of the heavy shot of a passive that acts after some attacks.</summary>
    public BulletPlayerNormal? _passiveBulletPrefab;
    public GunReloadControl? gunReloadControl;

    Cadence cadence = new();
    /// <summary>Tells whether the clip of an attack plays, and has not come to its shot.</summary>
    bool isShotDue;
    /// <summary>The place at which the clip that is playing will shoot; none while it follows the target.</summary>
    Vector2? heldAim;

    protected ItemModel Weapon => gun.Weapon;

    static bool IsHeld => InGameAreaClick.GetInstance() is { isHoldDown: true };

    void TakeWeapon()
    {
        gun.Take(skeletonAnimation);
        magazine.FitTo(Weapon, gunReloadControl);
    }

    void CountInterval() => shootInterval = 1 / _heroDataModel.atkRate;

    // ---------------------------------------------------------------- whom

    /// <summary>Attacks an enemy without the player's finger.</summary>
    public void Attack(Enemy enemy)
    {
        _idleTime = 0;
        if (isUsedSkill) return;
        if (IsHeld || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            cadence.Begin();
            return;
        }
        petInGame.OrNull()?.Attack(enemy);
        while (magazine.Holds(isShotDue ? 2 : 1) && cadence.TryShoot(shootInterval)) AttackNow(enemy);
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
        LookAt(middle);
        attackDirection = middle - bulletStartPos.WorldPosition;
    }

    /// <summary>Shoots wherever the player's finger is.</summary>
    void ShootWhereHeld()
    {
        if (!IsHeld || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die) return;
        var at = Pointer.World;
        LookAt(new(at.X, Math.Max(at.Y, LowestAim)));
        _idleTime = 0;
        while (cadence.TryShoot(shootInterval + SlowerByHand))
        {
            heldAim = at;
            AttachNormal(at - bulletStartPos.WorldPosition);
        }
    }

    // ---------------------------------------------------------------- the shot

    /// <summary>Plays an attack. The clip runs as fast as he shoots; its event lets the shot go.</summary>
    public void AttachNormal(Vector2 direction)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.Die) return;
        // Where frames are long, the clip has not got there yet.
        if (isShotDue) LetGo();
        _idleTime = 0;
        attackDirection = direction;
        float length = skeletonAnimation.LengthOf(Attacking), wait = Math.Min(length, shootInterval);
        SetAnimation(Attacking, HeroGun.SpeedToFit(length, wait), false);
        _passiveTurnCount++;
        IdleAfter(wait + 0.1f);
    }

    /// <summary>Fires the shot when the clip has come to it.</summary>
    public void LetGo()
    {
        isShotDue = false;
        SpinAttackEndEvent();
    }

    public virtual void SpinAttackEndEvent()
    {
        if (CurHero is null || isUsedSkill || CurHeroStatus == MainHeroStatus.Die) return;
        if (magazine.UseShot()) ReloadGunBullet();
        _heroDataModel.bonusDamage = bonusDamage;
        AimAgain();
        WeaponShoot(Weapon.bulletModel);
        gun.Flash(bulletStartPos.WorldPosition, attackDirection);
        if (!HasCountingPassive || _passiveTurnCount < CurHero.Passive.ValueToActive) return;
        _passiveTurnCount = 0;
        DoPassive();
    }

    protected bool HasCountingPassive => CurHero!.Passive.ActiveType == CharacterPassive.PasiveActiveType.AfterXShootTurn;

    /// <summary>Adds what a passive that counts attacks gives. It flies even from weapons whose own shots don't.</summary>
    public virtual void DoPassive()
    {
        if (_passiveBulletPrefab is not { } heavy) return;
        Shoot(heavy.Node, attackDirection, Math.Max(_heroData.GetBulletSpeed(), heavy.speed), _heroDataModel);
        SoundManager.GetInstance().PlaySoundShoot(CurHero, Node);
    }

    /// <summary>Aims anew when the clip comes to its shot: meanwhile the target has moved on, and the weapon, too.</summary>
    protected void AimAgain()
    {
        if (heldAim is { } at) attackDirection = at - bulletStartPos.WorldPosition;
        else if (ListEnemyOnRange.IsValid(targetEnemy)) AimAt(targetEnemy);
    }

    protected virtual void WeaponShoot(BulletModel bulletModel) =>
        gun.Fire(bulletModel, bulletStartPos.WorldPosition, attackDirection, targetEnemy, IsHeld);

    /// <summary>Sends a projectile from his muzzle.</summary>
    protected BulletPlayerNormal? Shoot(Node? template, Vector2 direction, float speed, HeroDataModel strength) =>
        gun.Shoot(template, bulletStartPos.WorldPosition, direction, speed, strength);

    void ReloadGunBullet()
    {
        skeletonAnimation.Queue(Reloading, speed: skeletonAnimation.LengthOf(Reloading) / magazine.timeReload);
        IdleAfter(magazine.timeReload);
    }
}
