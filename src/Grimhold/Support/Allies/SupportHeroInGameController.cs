namespace Grimhold;

/// <summary>
/// An ally on the wall. He shoots at whom he is handed, and has one skill; each ally's own class says which.
/// This file holds who he is, how he shoots and what strengthens or stuns him, Skill.cs when he uses his skill.
/// </summary>
public abstract partial class SupportHeroInGameController : Component
{
    const string Idle = "idle", Attacking = "attack", Skill = "skill", Stunned = "stunned";
    /// <summary>The shares of an attack at which the shot leaves, and at which he is done.</summary>
    const float ShotAt = 1 / 1.5f, DoneAt = 1 / 1.1f;
    const float ShotVolume = 0.35f;
    const float StarWidth = 0.5f;

    public Figure skeletonAnimation;
    /// <summary>The template of one shot.</summary>
    public Node bulletPrefab;
    public Node bulletStartPos;
    public Node stunObj;
    /// <summary>The node whose children are stars, one for each evolution.</summary>
    public Node starParent;
    [Names("sound")] public string soundShoot = "", soundSkill = "";

    [NotCopied] public CharacterModel? curHero;
    [NotCopied] public readonly HeroData _heroData = new();
    /// <summary>His strength at this moment, which his shots share.</summary>
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public MainHeroStatus _curHeroStatus = MainHeroStatus.Normal;
    [NotCopied] public float shootInterval = 1;
    /// <summary>The enemy whom he was handed last.</summary>
    [NotCopied] public Enemy? targetEnemy;

    /// <summary>The enemy for whom the shot under way is meant.</summary>
    Enemy? _enemy;
    double stunnedUntil;
    Cadence cadence = new();
    readonly TimedBuff buff;
    readonly Action shoot, toIdle, endStun;

    protected SupportHeroInGameController()
    {
        buff = new(this, _heroDataModel, CountInterval);
        shoot = Shoot;
        toIdle = PlayIdle;
        endStun = EndStun;
        getReady = GetReady;
        castAlone = CastAlone;
    }

    /// <summary>Puts an ally here. Without his skill he only stands there to be looked at.</summary>
    public virtual void SetAlliesHero(CharacterModel hero, bool showSkill)
    {
        curHero = hero;
        _heroData.SetAlliesHeroModel(hero);
        _heroDataModel.GetHeroData(_heroData);
        CountInterval();
        ShowStars(hero.evolutionLevel);
        PrepareSkill(showSkill);
    }

    void CountInterval() => shootInterval = 1 / _heroDataModel.atkRate;

    void ShowStars(int level)
    {
        starParent.IsOn = level > 1;
        for (int i = 0; i < starParent.ChildCount; i++)
        {
            var star = starParent.Child(i);
            star.IsOn = i < level;
            star.X = (i - (level - 1) / 2f) * StarWidth;
        }
    }

    // ---------------------------------------------------------------- shots

    /// <summary>Shoots if he has waited long enough, so this can be called at any time.</summary>
    public virtual void AttachNormal(Enemy enemy)
    {
        if (_curHeroStatus == MainHeroStatus.TiedUp) return;
        targetEnemy = enemy;
        if (!cadence.TryShoot(shootInterval)) return;
        _enemy = enemy;
        float length = skeletonAnimation.LengthOf(Attacking), seconds = Math.Min(length, shootInterval);
        CallLater(seconds * ShotAt, shoot);
        if (skeletonAnimation.Playing() == Skill) return;
        Play(Attacking, shootInterval > length ? 1 : length / (shootInterval * DoneAt), seconds * DoneAt);
    }

    void Play(string clip, float speed, float seconds)
    {
        skeletonAnimation.Play(clip, speed: speed);
        CancelCall(toIdle);
        CallLater(seconds, toIdle);
    }

    void PlayIdle() => skeletonAnimation.Play(_curHeroStatus == MainHeroStatus.TiedUp ? Stunned : Idle, loop: true);

    /// <summary>Lets the shot go. Who has fallen meanwhile leaves it to the next one.</summary>
    void Shoot()
    {
        if (!ListEnemyOnRange.IsValid(_enemy)) _enemy = targetEnemy;
        if (!ListEnemyOnRange.IsValid(_enemy)) return;
        ShootAt(_enemy);
        SoundManager.GetInstance().PlaySoundAtPoint(soundShoot, Node, ShotVolume);
    }

    protected virtual BulletPlayerNormal? ShootAt(Enemy enemy) =>
        Send(enemy.GetEnemyRenderer().Bounds.Centre - bulletStartPos.WorldPosition, _heroDataModel);

    /// <summary>Sends a shot from his muzzle, and never slower than its template says.</summary>
    protected BulletPlayerNormal? Send(Vector2 direction, HeroDataModel strength, float speed = 0)
    {
        if (Pool.Find("Bullet")?.Take(bulletPrefab, bulletStartPos.WorldPosition).Get<BulletPlayerNormal>() is not { } shot) return null;
        shot.SetDirectionWithSpeed(direction, Math.Max(speed, bulletPrefab.Get<BulletPlayerNormal>()!.speed));
        shot.SetHeroDataModel(strength);
        return shot;
    }

    // ---------------------------------------------------------------- buffs and stuns

    public void UsedSkillBulf(HeroDataModel skillBulf) => buff.Begin(skillBulf);

    /// <summary>Takes over a perk that was learnt.</summary>
    public void ReloadData() => buff.Renew(_heroData);

    /// <summary>Takes a hero's skill that helps everybody.</summary>
    public void BulfFromMainHeroSkill(SkillModel skill)
    {
        Battle?.ShowBuff(Node, skill, size: 0.6f);
        _heroDataModel.AddBulfFromSkill(skill, null);
        CountInterval();
        if (skill.Kind != SkillKind.Active) return;
        CallLater(skill.duaration, () =>
        {
            _heroDataModel.RemoveBulfSkillActive(skill);
            CountInterval();
        });
    }

    /// <summary>Stuns him. Of two stuns the first to end frees him, as it does the heroes beside him.</summary>
    public void StunHero(float time)
    {
        stunnedUntil = _curHeroStatus == MainHeroStatus.TiedUp ? Math.Min(stunnedUntil, GameTime.Now + time) : GameTime.Now + time;
        _curHeroStatus = MainHeroStatus.TiedUp;
        stunObj.IsOn = true;
        CancelCall(shoot);
        CancelCall(toIdle);
        PlayIdle();
        CancelCall(endStun);
        CallLater((float)(stunnedUntil - GameTime.Now), endStun);
    }

    void EndStun()
    {
        _curHeroStatus = MainHeroStatus.Normal;
        stunObj.IsOn = false;
        PlayIdle();
    }
}
