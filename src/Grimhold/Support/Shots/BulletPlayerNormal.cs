namespace Grimhold;

/// <summary>
/// A shot of the player's side. It comes from the pool "Bullet", flies where it was sent, hands its shooter's strength to whom it
/// meets, and goes back by itself. To shoot: take a copy at the muzzle, then SetDirection (or SetDirectionWithSpeed), then
/// SetHeroDataModel, then, where the shot has one, _bulletModel; missiles also want RocketBullet.SetRocketTarget.
/// </summary>
public class BulletPlayerNormal : Component
{
    /// <summary>How much larger shots and flashes are in duels than on the wall, like all figures: the camera stands far back.</summary>
    public const float SizeInDuels = 1.5f;

    /// <summary>Units a second at speed 1, and the share of that for shots with a body.</summary>
    protected const float velocity = 25, BodyShare = 0.8f;
    const float HitLookSeconds = 2, SkillGoneAfter = 4;

    public float speed = 0.5f;
    public BulletType bulletType = BulletType.Projectile;
    /// <summary>The values of the shot. Its radius is that of blasts.</summary>
    public BulletModel _bulletModel = new();
    /// <summary>Tells whether hits count as hits of a skill.</summary>
    public bool _isSkill;
    /// <summary>Tells whether nothing stops the shot but the field's edge.</summary>
    public bool _ignoreDespawnOnEnemy;
    /// <summary>Seconds in which a blast strikes; its look stays until it is over by itself. 0 for as long as it is there.</summary>
    public float hitSeconds;
    public Vector2 _defaultScale = Vector2.One;
    /// <summary>What is seen of the shot in flight: its child "Projectile".</summary>
    public Node? _projectileEffect;
    /// <summary>The template of what flashes where it hits.</summary>
    public Node? _hitEffect;
    public Trail? _trail;
    public Body? _rigidbody2D;

    /// <summary>The shot's way in a second: the unit direction times the velocity.</summary>
    [NotCopied] public Vector2 direction;
    /// <summary>Tells whether the shot is finished: then it flies and hits no more.</summary>
    [NotCopied] public bool isHit;
    /// <summary>The shooter's strength, shared with the shooter: what strengthens him strengthens what he has shot.</summary>
    [NotCopied] public HeroDataModel? _heroDataModel = new();
    /// <summary>How much the shot can still pierce, and with how much it sets out.</summary>
    [NotCopied] public int numbTarget, startTarget;
    /// <summary>Whether it flies in a duel, and then the layer of the shooter, whose side it spares.</summary>
    [NotCopied] public bool pvpBullet;
    [NotCopied] public int heroLayerMask;

    float age;

    bool IsEndless => Node.Tag == Tag.Skill || _ignoreDespawnOnEnemy;
    Vector2 LookAt => _projectileEffect.OrNull()?.WorldPosition ?? Node.WorldPosition;

    protected override void OnCreated()
    {
        _projectileEffect ??= Node.Find("Projectile");
        _rigidbody2D ??= Get<Body>();
    }

    // ---------------------------------------------------------------- sending

    public virtual void SetDirection(Vector2 dir)
    {
        direction = (dir.LengthSquared() > 1e-8f ? Vector2.Normalize(dir) : Vector2.UnitY) * velocity;
        Node.PointAlong(direction);
    }

    public virtual void SetDirectionWithSpeed(Vector2 dir, float newSpeed)
    {
        speed = newSpeed;
        SetDirection(dir);
    }

    public void SetHeroDataModel(HeroDataModel? strength)
    {
        _heroDataModel = strength;
        if (strength?._heroData is { } hero) startTarget = hero.GetNumbTarget();
        _trail.OrNull()?.Clear();
        ResetFromPool();
    }

    public void ResetFromPool()
    {
        Node.Scale = _defaultScale;
        Get<Collider>()?.IsOn = true;
        isHit = false;
        age = 0;
        numbTarget = startTarget;
    }

    // ---------------------------------------------------------------- flight

    protected override void OnFixedStep()
    {
        if (isHit) return;
        age += GameTime.Delta;
        if (hitSeconds > 0 && age > hitSeconds) isHit = true;
        if (bulletType == BulletType.Missile || speed == 0) return;
        var way = direction * (speed * GameTime.Delta);
        if (_rigidbody2D.OrNull() is { } body) body.MoveTo(Node.WorldPosition + way * BodyShare);
        else Node.WorldPosition += way;
    }

    protected override void OnContact(Collider other)
    {
        if (pvpBullet && (bulletType == BulletType.Missile || other.Node.Layer == heroLayerMask)) return;
        if (other.Node.Tag == Tag.Boder) LeaveField();
        else if (!isHit) Meet(other);
    }

    void LeaveField()
    {
        if (Get<RocketBullet>() is not null) return; // it is steered to its goal and bursts there, even beyond the edge
        if (Node.Tag != Tag.Skill)
        {
            Despawn();
            return;
        }
        if (Get<Collider>() is { } own) own.IsOn = false;
        Pool.Find("Bullet")?.Return(Node, after: SkillGoneAfter);
    }

    void Meet(Collider other)
    {
        switch (other.Node.Tag)
        {
            case Tag.Enemy when other.Get<Enemy>() is { } enemy:
                numbTarget -= enemy.curEnemy.bulletBlock;
                isHit = numbTarget < 1;
                HitEffect(other.ClosestPoint(LookAt), false);
                OnAttackEnemy(enemy);
                FinishUnlessItPierces();
                break;
            case Tag.BossSkillBullet when other.Get<BigFireBall>() is { } ball:
                isHit = true;
                ball.AttachByHero(_heroDataModel);
                PrefabsInGame.GetInstance().ShowHit(Node.WorldPosition, isCrit: false);
                HitEffect(other.ClosestPoint(LookAt), false);
                if (IsEndless) isHit = false;
                else Despawn();
                break;
            case Tag.BombGas when other.Get<GasTankControl>() is { IsDown: false } tank:
                tank.GasAttack();
                isHit = true;
                numbTarget = 0;
                HitEffect(other.ClosestPoint(LookAt), false);
                FinishUnlessItPierces();
                break;
            case Tag.Heroes when pvpBullet:
                HitEffect(other.ClosestPoint(LookAt), false);
                if (bulletType != BulletType.Shotgun && !IsEndless) Despawn();
                other.Get<IDuellist>()?.AttachByHero(_heroDataModel, false, false);
                break;
        }
    }

    void FinishUnlessItPierces()
    {
        if (IsEndless || numbTarget >= 1) isHit = false;
        else if (hitSeconds == 0) Despawn();
    }

    // ---------------------------------------------------------------- hits

    public virtual void OnAttackEnemy(Enemy enemy)
    {
        if (bulletType is BulletType.Missile or BulletType.FrozenBeam)
        {
            AreaHit.Strike(Node.WorldPosition, _bulletModel.rangeAoe, _heroDataModel);
            return;
        }
        var at = bulletType == BulletType.Shotgun ? enemy.HitPlace : Node.WorldPosition; // a blast stands at the muzzle
        PrefabsInGame.GetInstance().ShowHit(at, enemy.AttachByHero(_heroDataModel, _isSkill));
    }

    public void HitEffect(Vector2 contactPoint, bool rocket)
    {
        if (_hitEffect is null || Pool.Find("Bullet") is not { } pool) return;
        var look = pool.Take(_hitEffect, contactPoint);
        look.Scale = _hitEffect.Scale;
        if (pvpBullet) look.Scale *= rocket ? 3 : SizeInDuels;
        pool.Return(look, after: HitLookSeconds);
    }

    public void Despawn()
    {
        isHit = true;
        Get<RocketBullet>()?.onHitTarget();
        Pool.Find("Bullet")?.Return(Node);
    }

    /// <summary>Lets a missile burst that has come to its goal. In duels its blast knows no sides.</summary>
    public void BulletRocketExplore()
    {
        if (isHit) return;
        isHit = true;
        HitEffect(LookAt, true);
        if (pvpBullet) AreaHit.StrikeDuellists(Node.WorldPosition, _bulletModel.rangeAoe * 1.5f, _heroDataModel);
        else AreaHit.Strike(Node.WorldPosition, _bulletModel.rangeAoe, _heroDataModel);
        Despawn();
    }
}
