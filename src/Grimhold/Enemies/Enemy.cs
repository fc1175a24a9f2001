namespace Grimhold;

/// A sleeper on the way to the wall. One object serves for many lives: whoever sends enemies takes it from a pool, listens to
/// its events and arms it with SetEnemy; after its death it goes back.
/// This file holds its life, Enemy.Hits.cs what hurts and helps it, Enemy.States.cs what that does to it for a while,
/// Enemy.Attack.cs how it walks and strikes.
public partial class Enemy : Component
{
    public enum EnemyStatus { Idle, Moving, Attack, Die, Invisible, Stun, Revive, UsedSkill }

    /// How far it has to have risen over the street's end before anything can hit it.
    const float Risen = 1;
    /// Its last clip, and the share of it after which nothing is left. Two seconds after its death the object is taken away.
    const float LongestDeath = 1.9f, Vanishes = 0.85f;

    /// The id of its definition.
    public int enemyID;
    public Figure skeletonAnimation;
    public MoveObject _moveObj;
    public Collider _collider;
    /// Hangs over it from the first hit on.
    [Optional] public HealthBar? heathObj;
    [Optional] public Node? _shadow;
    /// Strengthens those around it as long as it lives.
    [Optional] public Node? aura;
    [Optional] public BuffDebuffIconController? _buffController;
    /// The large bar of a boss.
    [Optional] public ZombieHPUIControl? _bloodUIControl;
    /// The skill that hits push back.
    [Optional] public BossChannelsControl? channel;
    /// Nothing pushes it back.
    public bool _ignoreFallback;
    /// Nobody aims at it.
    public bool _isInvisable;

    /// Its definition, as strong as the stage asks: a copy of its own.
    [NotCopied] public EnemyModel curEnemy { get; set; } = null!;
    /// Counts its lives: who remembers an enemy sees by it that this is somebody else by now.
    [NotCopied] public int life { get; private set; }
    [NotCopied] public double blood { get; protected set; }
    [NotCopied] public double startBlood { get; protected set; }
    [NotCopied] public EnemyStatus enemyStatus { get; protected set; }
    /// The share of every hit that it does not feel. Set before the life begins, forgotten after it.
    [NotCopied] public float shield;
    /// charID of the hero who dealt the last blow, -1 if none did.
    [NotCopied] public int heroIdKill { get; private set; } = -1;
    /// Seen by the player, and within reach.
    [NotCopied] public bool _isShowOnScene { get; private set; }

    bool isInView;
    double goneAt;
    Vector2 colliderOffset;

    /// Armed, but not on its way yet.
    public Signal<Enemy> OneEnemySpawning { get; set; } = new();
    /// The player sees it now, and it can be hit.
    public Signal CameIntoView { get; set; } = new();
    /// Raised once in a life, when all about the death is known.
    public Signal<Enemy> OnEnemyDieing { get; set; } = new();

    public bool IsBoss => curEnemy.enemyType == EnemyType.Boss;

    protected static GamePlayController? Battle => GamePlayController.instance;

    // ---------------------------------------------------------------- a life

    protected override void OnCreated()
    {
        colliderOffset = _collider.Offset;
        pushed = EndPush;
    }

    /// Begins a life.
    public virtual void SetEnemy(EnemyModel enemyWaveModel)
    {
        Arm(enemyWaveModel);
        OneEnemySpawning.Raise(this);
        EnemyMove();
    }

    /// Nothing of an earlier life is left.
    protected void Arm(EnemyModel model)
    {
        StopAll();
        touching.Clear();
        (curEnemy, life) = (model, life + 1);
        blood = startBlood = model.blood;
        (enemyStatus, heroIdKill) = (EnemyStatus.Idle, -1);
        Halt();
        _collider.IsOn = false; // until it is in view
        _moveObj.SetMoveSpeed(model.speed, model.extraHighSpeed);
        Show(heathObj?.Node, false);
        Show(_shadow, true);
        Show(aura, true);
        ForgetStates();
    }

    protected override void OnDisabled()
    {
        _isShowOnScene = isInView = false;
        shield = 0;
        if (IsGone || !Node.IsActive || enemyStatus == EnemyStatus.Die) return;
        // The battle is lost, and everybody stands where he is.
        StopAll();
        Act("idle", loop: true);
    }

    /// Its attacks and skills end at once.
    protected virtual void StopAll()
    {
        StopRoutines();
        targets.Clear();
    }

    protected static void Show(Node? part, bool on)
    {
        if (part is not null) part.IsOn = on;
    }

    // ---------------------------------------------------------------- in view

    protected override void OnVisible() => isInView = true;

    protected override void OnOutOfView() => _isShowOnScene = isInView = false;

    protected override void OnFrame()
    {
        RunFlash();
        if (enemyStatus != EnemyStatus.Die) RunStates();
        else if (GameTime.Now >= goneAt) Vanish();
        if (isInView) Rise();
    }

    /// Behind the street's end it is seen below the place where it stands, and hit where it is seen.
    void Rise()
    {
        float beyond = Math.Max(0, Node.WorldPosition.Y - Street.End);
        _collider.Offset = colliderOffset - new Vector2(0, 2 * beyond);
        if (_isShowOnScene || beyond > Risen || enemyStatus == EnemyStatus.Die) return;
        _isShowOnScene = _collider.IsOn = true;
        ComeIntoView();
    }

    protected virtual void ComeIntoView() => CameIntoView.Raise();

    public bool IsInvisable() => _isInvisable || enemyStatus == EnemyStatus.Invisible;

    /// The middle of its bounds is where everybody aims.
    public Renderer GetEnemyRenderer() => skeletonAnimation;

    // ---------------------------------------------------------------- death

    /// Ends a life: killed by a hero, or by nobody (-1).
    public void EnemyDie(int heroID)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        StopAll();
        (enemyStatus, heroIdKill) = (EnemyStatus.Die, heroID);
        _collider.IsOn = false;
        Halt();
        EndStates();
        Show(heathObj?.Node, false);
        Show(_shadow, false);
        Show(aura, false);
        float length = Math.Min(skeletonAnimation.LengthOf("die"), LongestDeath);
        skeletonAnimation.Play("die", speed: skeletonAnimation.LengthOf("die") / length);
        goneAt = GameTime.Now + Vanishes * length;
        SoundManager.GetInstance().PlaySoundEnemyDie(Node);
        OnEnemyDieing.Raise(this);
    }

    /// Its body is gone, and the dream leaves.
    void Vanish()
    {
        goneAt = double.PositiveInfinity;
        if (PrefabsInGame.GetInstance().prefabsEnemyDie is { } effect) Pool.Find("VFXPool")?.Take(effect, skeletonAnimation.Bounds.Centre);
    }

    /// At once and by nobody's hand.
    public void EnemyDieImmediately()
    {
        blood = 0;
        EnemyDie(-1);
    }
}
