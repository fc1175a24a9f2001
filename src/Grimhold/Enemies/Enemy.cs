namespace Grimhold;

/// <summary>
/// An enemy: a sleeper on the way to the wall. One object serves for many lives: whoever sends enemies takes it from a pool, listens to its
/// events and arms it with SetEnemy; after its death it goes back. This file holds its life, Enemy.Hits.cs what hurts and helps it,
/// Enemy.States.cs what that does to it for a while, Enemy.Attack.cs how it walks and strikes, Enemy.Room.cs how it keeps its place.
/// </summary>
public partial class Enemy : Component
{
    public enum EnemyStatus { Idle, Moving, Attack, Die, Invisible, Stun, Revive, UsedSkill }

    /// <summary>
    /// How far down the street he has to be before anything can hit him: else the strong kill everybody where it is narrowest.
    /// </summary>
    const float Risen = 1;
    /// <summary>
    /// The longest that his last clip may take, and the share of it after which the dream leaves. Two seconds after his death the object is
    /// taken away.
    /// </summary>
    const float LongestDeath = 1.9f, Vanishes = 0.85f;

    /// <summary>The id of the enemy's definition.</summary>
    public int enemyID;
    public Figure skeletonAnimation;
    public MoveObject _moveObj;
    public Collider _collider;
    /// <summary>The bar over his head, which is there from the first hit on.</summary>
    public HealthBar? heathObj;
    public Node? _shadow;
    /// <summary>The area in which he strengthens those around him as long as he lives.</summary>
    public Node? aura;
    public BuffDebuffIconController? _buffController;
    /// <summary>The sign that he throws, calls or strengthens others: the same for all, and worn by few at a time.</summary>
    public Node? sign;
    /// <summary>The large bar of health that a boss has.</summary>
    public ZombieHPUIControl? _bloodUIControl;
    /// <summary>The skill that hits push back.</summary>
    public BossChannelsControl? channel;
    /// <summary>Tells whether nothing pushes him back.</summary>
    public bool _ignoreFallback;
    /// <summary>Tells whether nobody aims at him.</summary>
    public bool _isInvisable;

    /// <summary>His definition, as strong as the stage asks: a copy of his own.</summary>
    [NotCopied] public EnemyModel curEnemy { get; set; } = null!;
    [NotCopied] public double blood { get; protected set; }
    [NotCopied] public double startBlood { get; protected set; }
    [NotCopied] public EnemyStatus enemyStatus { get; protected set; }
    /// <summary>The share of every hit that he does not feel. It is set before the life begins, and forgotten after it.</summary>
    [NotCopied] public float shield;
    /// <summary>Tells whether nobody gives him health back, as with a hunted boss: nothing would say why his fight begins anew.</summary>
    [NotCopied] public bool keepsWounds;
    /// <summary>The charID of the hero who dealt the last blow, -1 if none did.</summary>
    [NotCopied] public int heroIdKill { get; private set; } = -1;
    /// <summary>Tells whether the player sees him, and he is within reach.</summary>
    [NotCopied] public bool _isShowOnScene { get; private set; }

    bool isInView;
    double dreamLeavesAt, goneAt;
    Vector2 bodySize, bodyOffset, colliderOffset; // the first two as in its template
    float beyond; // the street's end

    /// <summary>Raised when he is armed, but not on his way yet.</summary>
    public Signal<Enemy> OneEnemySpawning { get; set; } = new();
    /// <summary>Raised when the player sees him, and he can be hit.</summary>
    public Signal CameIntoView { get; set; } = new();
    /// <summary>Raised once in a life, when all about the death is known.</summary>
    public Signal<Enemy> OnEnemyDieing { get; set; } = new();
    /// <summary>
    /// Raised when any enemy has fallen, for whoever keeps a list of many: to listen to each of them anew would make garbage in every life.
    /// </summary>
    public static Signal<Enemy> Fallen { get; } = new();

    public bool IsBoss => curEnemy.enemyType == EnemyType.Boss;

    // ---------------------------------------------------------------- a life

    protected override void OnCreated()
    {
        (bodySize, bodyOffset) = (((CapsuleCollider)_collider).Size, _collider.Offset);
        Footing = new(this);
        pushed = EndPush;
    }

    /// <summary>Begins a life of the enemy.</summary>
    public virtual void SetEnemy(EnemyModel enemyWaveModel)
    {
        Arm(enemyWaveModel);
        OneEnemySpawning.Raise(this);
        EnemyMove();
    }

    /// <summary>Begins a life with so much health; below 1 with the record's.</summary>
    public void SetEnemy(EnemyModel enemyWaveModel, double hp)
    {
        if (hp >= 1) enemyWaveModel.blood = hp;
        SetEnemy(enemyWaveModel);
    }

    /// <summary>Makes him ready for a life in which nothing of an earlier one is left.</summary>
    protected void Arm(EnemyModel model)
    {
        StopAll();
        touching.Clear();
        curEnemy = model;
        blood = startBlood = model.blood;
        enemyStatus = EnemyStatus.Idle;
        heroIdKill = -1;
        dreamLeavesAt = goneAt = double.PositiveInfinity;
        Halt();
        _collider.IsOn = false; // until it is in view
        _moveObj.SetMoveSpeed(model.speed, model.extraHighSpeed);
        Show(skeletonAnimation.Node, true);
        Show(heathObj?.Node, false);
        Show(_shadow, true);
        Show(aura, true);
        Show(sign, false);
        Show(channel?.Node, true);
        untold = 0;
        isUntoldCrit = false;
        ForgetStates();
        ForgetStand();
        TakeItsSize();
    }

    protected override void OnDisabled()
    {
        _isShowOnScene = isInView = false;
        shield = 0;
        if (IsGone || !Node.IsActive || enemyStatus == EnemyStatus.Die) return;
        // The battle is lost, and everybody stands where he is.
        StopAll();
        ShowColour(isBlink = false);
        Act("idle", loop: true);
    }

    /// <summary>Ends his attacks and skills at once.</summary>
    protected virtual void StopAll()
    {
        StopRoutines();
        targets.Clear();
    }

    protected static void Show(Node? part, bool on)
    {
        part?.IsOn = on;
    }

    // ---------------------------------------------------------------- in view

    protected override void OnVisible() => isInView = true;

    protected override void OnOutOfView() => _isShowOnScene = isInView = false;

    protected override void OnFrame()
    {
        RunFlash();
        TellDamage();
        if (enemyStatus != EnemyStatus.Die) FeelOwed();
        if (enemyStatus != EnemyStatus.Die) RunStates();
        else Vanish();
        if (isInView) Rise();
    }

    /// <summary>
    /// Lets him rise behind the street's end. There he is seen below the place where he stands, and hit where he is seen.
    /// </summary>
    void Rise()
    {
        float before = beyond;
        beyond = Math.Max(0, Node.WorldPosition.Y - Street.End);
        if (beyond != before) _collider.Offset = colliderOffset - new Vector2(0, 2 * beyond);
        if (_isShowOnScene || Node.WorldPosition.Y > Street.End - Risen || enemyStatus == EnemyStatus.Die) return;
        _isShowOnScene = _collider.IsOn = true;
        BeginStand();
        ComeIntoView();
    }

    protected virtual void ComeIntoView() => CameIntoView.Raise();

    /// <summary>Hides him behind the street's end: nobody hits him until he has risen again.</summary>
    protected void LeaveView()
    {
        _isShowOnScene = _collider.IsOn = false;
        // Who is off is not told what parts from him.
        touching.Clear();
        auras.Clear();
        ShowAuras();
    }

    public bool IsInvisable() => _isInvisable || enemyStatus == EnemyStatus.Invisible;

    /// <summary>The figure, at the middle of whose bounds everybody aims.</summary>
    public Renderer GetEnemyRenderer() => skeletonAnimation;

    // ---------------------------------------------------------------- death

    /// <summary>Ends his life: killed by a hero, or by nobody (-1).</summary>
    public void EnemyDie(int heroID)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        StopAll();
        enemyStatus = EnemyStatus.Die;
        heroIdKill = heroID;
        _collider.IsOn = false;
        Halt();
        EndStates();
        ShowColour(isBlink = false);
        if (!IsBoss) Node.Depth = Node.WorldPosition.Y + 0.6f;
        Show(heathObj?.Node, false);
        Show(_shadow, false);
        Show(aura, false);
        Show(sign, false);
        Show(channel?.Node, false);
        float length = Math.Min(skeletonAnimation.LengthOf("die"), LongestDeath);
        skeletonAnimation.Play("die", speed: skeletonAnimation.LengthOf("die") / length);
        dreamLeavesAt = GameTime.Now + Vanishes * length;
        goneAt = GameTime.Now + length;
        SoundManager.GetInstance().PlaySoundEnemyDie(Node);
        OnEnemyDieing.Raise(this);
        Fallen.Raise(this);
    }

    /// <summary>Lets the dream leave while the body shrinks; then nothing is left to be posed and drawn.</summary>
    void Vanish()
    {
        if (GameTime.Now >= dreamLeavesAt)
        {
            dreamLeavesAt = double.PositiveInfinity;
            if (PrefabsInGame.GetInstance().prefabsEnemyDie is { } effect)
                Pool.Find("VFXPool")?.Take(effect, skeletonAnimation.Bounds.Centre);
        }
        if (GameTime.Now >= goneAt) Show(skeletonAnimation.Node, false);
    }

    /// <summary>Ends his life at once and by nobody's hand.</summary>
    public void EnemyDieImmediately()
    {
        blood = 0;
        EnemyDie(-1);
    }
}
