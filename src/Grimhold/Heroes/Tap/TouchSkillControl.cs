namespace Grimhold;

/// <summary>The player's own shots: a tap on the street shoots from there at an enemy. Hands that tap by themselves use it, too.</summary>
public class TouchSkillControl : Component
{
    /// <summary>The damage of a tap at the first level, and what each further one adds, however little the heroes deal.</summary>
    const double LeastDamage = 50, LeastGain = 5;
    /// <summary>The least time between two taps, in real seconds.</summary>
    const double LeastPause = 0.02;
    const double CoinOfTap = 20;

    /// <summary>
    /// The templates of what a tap shoots, of what it shows, and of what the hands of kind 1 to 3 shoot (the first entry stays unused).
    /// </summary>
    public Node bulletPrefabs, touchEffectPrefabs;
    public List<Node> touchPrefabs;
    public EnemyCoin? _coinPrefab;

    [NotCopied] public Enemy? targetEnemy;
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();

    /// <summary>The strength that the shots of each kind of hand share.</summary>
    [NotCopied] readonly HeroDataModel?[] ofHand = new HeroDataModel?[AutotapManager.MostHands];
    double _lastimeShot = double.MinValue;
    /// <summary>How many shots the player and his hands have fired in this battle.</summary>
    int shots;
    TouchSkillModel tap = null!;

    protected override void OnStarted()
    {
        ReloadData();
        Listen(Enemy.Fallen, Forget);
    }

    /// <summary>Forgets a target who has fallen: he will be back from his pool as somebody else, far up the street.</summary>
    void Forget(Enemy fallen)
    {
        if (fallen == targetEnemy) targetEnemy = null;
    }

    /// <summary>Reads the level of the tap shot anew after it has changed.</summary>
    public void ReloadData() => tap = TouchSkillDBAccess.Get();

    /// <summary>
    /// The damage of a tap: a share of what all heroes deal together. Young heroes deal so little that the share alone would hide what a
    /// level is worth.
    /// </summary>
    public static double DamageOf(TouchSkillModel tap) =>
        Math.Max(LeastDamage, (Castle?.heroDPS ?? 0) * tap.GetDamage() / 100) + LeastGain * (tap.level - 1);

    public void OnClickScene(Vector2 at)
    {
        if (!Touch(at) || GameTime.Real - _lastimeShot < LeastPause) return;
        _lastimeShot = GameTime.Real;
        Shoot(bulletPrefabs, at, Strength());
    }

    /// <summary>Lets a hand tap. autoID tells of which kind it is: 1 hits harder, 2 slows, 3 brings coins.</summary>
    public void OnAutoClickScene(Vector2 at, int autoID)
    {
        if (!Touch(at)) return;
        if (autoID < 1 || autoID >= touchPrefabs.Count)
        {
            Shoot(bulletPrefabs, at, Strength());
            return;
        }
        var strength = ofHand[autoID] ??= new();
        strength.CopyFromOther(Strength());
        switch (autoID)
        {
            case 1: strength.damage *= 1.5; break;
            case 2: strength.percentEffect = 100; strength.slow = 30; strength.timeSlow = 1; break;
            case 3: DropCoin(at); break;
        }
        Shoot(touchPrefabs[autoID], at, strength);
    }

    /// <summary>
    /// Tells whether the player has hardly tapped in this battle, although his own shots would have been worth something beside those of
    /// the squad.
    /// </summary>
    public static bool IsLeftAlone
    {
        get
        {
            const int SecondsATap = 3, QuickTaps = 5;
            const double Worth = 0.15;
            return Scene.Single<TouchSkillControl>() is { } own && own.shots * SecondsATap < Battle!.timePlay
                && QuickTaps * DamageOf(own.tap) > Worth * (Castle?.heroDPS ?? 0);
        }
    }

    /// <summary>Shoots from a place. True if there is somebody to shoot at. Whoever was hit last stays the target.</summary>
    bool Touch(Vector2 at)
    {
        if (Battle is { gameStatus: not GameStatus.Play }) return false;
        SoundManager.GetInstance().PlayButtonClick();
        Pool.Find("VFXPool")?.Take(touchEffectPrefabs, at);
        if (!ListEnemyOnRange.IsValid(targetEnemy)) targetEnemy = ListEnemyOnRange.instance?.NearestTo(at);
        return targetEnemy != null;
    }

    /// <summary>
    /// The strength of a tap. It is reckoned anew for each shot: heroes take their places one after the other, and rise while they fight.
    /// </summary>
    HeroDataModel Strength()
    {
        _heroDataModel.GetTouchSkillData(tap);
        _heroDataModel.damage = DamageOf(tap);
        return _heroDataModel;
    }

    void Shoot(Node template, Vector2 at, HeroDataModel strength)
    {
        shots++;
        if (Pool.Find("Bullet")?.Take(template, at).Get<BulletPlayerNormal>() is not { } shot) return;
        shot.SetDirectionWithSpeed(targetEnemy!.GetEnemyRenderer().Bounds.Centre - at, 1);
        shot.SetHeroDataModel(strength);
    }

    void DropCoin(Vector2 at)
    {
        if (_coinPrefab is null || Hud?._coinGroup is not { } counter) return;
        Pool.Find("coins")?.Take(_coinPrefab, at).SetData(CoinOfTap * tap.level * (BattleWaves.Running?.CoinFactor ?? 1), counter.InWorld);
    }
}
