namespace Grimhold;

/// A sleeper on the way to the wall. One object serves for many lives: whoever sends enemies takes it from a pool, listens to
/// its events and arms it with SetEnemy; after its death it goes back.
/// This file holds its life, Enemy.Hits.cs what hurts and mends it, Enemy.Attack.cs how it walks and strikes.
public partial class Enemy : Component
{
    public enum EnemyStatus { Idle, Moving, Attack, Die, Invisible, Stun, Revive, UsedSkill }

    /// The id of its definition.
    public int enemyID;
    public Figure skeletonAnimation;
    public MoveObject _moveObj;
    public Collider _collider;
    /// Nothing pushes it back.
    public bool _ignoreFallback;
    /// Nobody aims at it.
    public bool _isInvisable;

    /// Its definition, as strong as the stage asks: a copy of its own.
    [NotCopied] public EnemyModel curEnemy { get; set; } = null!;
    [NotCopied] public double blood { get; protected set; }
    [NotCopied] public double startBlood { get; protected set; }
    [NotCopied] public EnemyStatus enemyStatus { get; protected set; }
    [NotCopied] public bool isStun { get; private set; }
    /// The share of every hit that it does not feel. Set before the life begins, forgotten after it.
    [NotCopied] public float shield;
    /// charID of the hero who dealt the last blow, -1 if none did.
    [NotCopied] public int heroIdKill { get; private set; } = -1;

    /// Armed, but not on its way yet.
    public Signal<Enemy> OneEnemySpawning { get; set; } = new();
    /// Raised once in a life.
    public Signal<Enemy> OnEnemyDieing { get; set; } = new();

    /// Begins a life.
    public virtual void SetEnemy(EnemyModel enemyWaveModel)
    {
        curEnemy = enemyWaveModel;
        blood = startBlood = enemyWaveModel.blood;
        _moveObj.SetMoveSpeed(enemyWaveModel.speed, enemyWaveModel.extraHighSpeed);
        OneEnemySpawning.Raise(this);
        EnemyMove();
    }

    /// Ends a life: killed by a hero, or by nobody (-1).
    public void EnemyDie(int heroID)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        (enemyStatus, heroIdKill) = (EnemyStatus.Die, heroID);
        _collider.IsOn = _moveObj.IsOn = false;
        StopRoutines();
        OnEnemyDieing.Raise(this);
    }

    /// At once and by nobody's hand.
    public void EnemyDieImmediately()
    {
        blood = 0;
        EnemyDie(-1);
    }

    public bool IsInvisable() => _isInvisable || enemyStatus == EnemyStatus.Invisible;

    /// The middle of its bounds is where everybody aims.
    public Renderer GetEnemyRenderer() => skeletonAnimation;
}
