namespace Grimhold;

/// <summary>Lets its node walk: one step of its pattern in every fixed step. Who owns the object decides when, and how fast.</summary>
public sealed class MoveObject : Component
{
    public enum Move
    {
        Horizontal, LoopHorizontal, Vertical, LoopVertical, ToPosition, ToPositionLoop, ToPositionLoopFromStart, FrogMove,
        /// <summary>Walks from edge to edge of the street.</summary>
        ZigZagMove,
        /// <summary>Walks in short turns, with straight legs between them.</summary>
        ZigZagMove2
    }

    /// <summary>The legs of a zigzag; left and right as the walker sees them.</summary>
    public enum MoveZigZagType { ZigZagUp, ZigZagLeft, ZigZagRight }

    /// <summary>The value of speed that makes one unit a second.</summary>
    const float SpeedOfUnit = 6;
    /// <summary>The heights between which a walker goes: below the castle he comes back at the end of the street.</summary>
    const float Lowest = -8, Highest = 5;
    const float SlowTick = 0.2f;

    public Move move = Move.Vertical;
    public bool isMoveRight, isMoveUp;
    /// <summary>The place to which ToPosition glides, and in how many seconds.</summary>
    public Vector2 toPosition;
    public float timeToMoveToPosition = 1;
    /// <summary>The part that turns round when a zigzag does; it holds nothing that has to be read.</summary>
    public Node? turning;

    [NotCopied] public bool isMove = true;
    [NotCopied] public float moveSpeed, HighSpeed;
    [NotCopied] public bool UseHighSpeed;
    /// <summary>The share of the walker's pace for which there is room.</summary>
    [NotCopied] public float room = 1;
    /// <summary>How many units a second the walker goes to the side, beside what the pattern asks.</summary>
    [NotCopied] public float side;
    /// <summary>Tells whether the pattern rests: a glide is under way, or over.</summary>
    [NotCopied] public bool isMovingToPosition;
    [NotCopied] public float slowDownPercent { get; private set; }
    [NotCopied] public MoveZigZagType moveZigZagType { get; private set; }

    /// <summary>How far from the street's edges this walker turns.</summary>
    float randRangeMove;
    float screenWidth;
    int zigzacStep;
    double slowUntil;
    Body? body;

    protected override void OnStarted()
    {
        body = Get<Body>();
        randRangeMove = Rand.Range(0, 2.5f);
    }

    // ---------------------------------------------------------------- speed

    /// <summary>Begins to walk at a speed; what slowed or hurried it is over.</summary>
    public void SetMoveSpeed(float speed, float extraHighSpeed)
    {
        moveSpeed = speed;
        HighSpeed = speed + extraHighSpeed;
        UseHighSpeed = false;
        slowDownPercent = 0;
        slowUntil = 0;
        // What a wide window shows beside the street does not count.
        if (Camera.Main is { } camera) screenWidth = 2 * camera.HalfHeight * 9 / 16;
        if (move == Move.ZigZagMove) Turn(Rand.Value <= 0.5f ? MoveZigZagType.ZigZagLeft : MoveZigZagType.ZigZagRight);
    }

    /// <summary>Speeds the walker up by a share of the speed: 0.5 is half as fast again.</summary>
    public void AddSpeed(float speedUp)
    {
        UseHighSpeed = true;
        HighSpeed = moveSpeed + moveSpeed * speedUp;
    }

    public void RemoveSpeedUp() => UseHighSpeed = false;

    /// <summary>Slows the walker down. The strongest slow-down and the longest time count, also when they come from two of them.</summary>
    public void SlowDown(float percent, float time)
    {
        slowDownPercent = Math.Max(slowDownPercent, percent);
        slowUntil = Math.Max(slowUntil, GameTime.Now + MathF.Ceiling(time / SlowTick - 0.01f) * SlowTick);
    }

    /// <summary>Deepens the slow-down that runs. No skill does so yet.</summary>
    public void IncreaseSlowDownPercent(float percent) => slowDownPercent += percent;

    /// <summary>The walker's present pace, in units a second.</summary>
    public float Pace => room * FreePace;

    /// <summary>The walker's pace if nobody is in the way.</summary>
    public float FreePace
    {
        get
        {
            float speed = UseHighSpeed ? HighSpeed : moveSpeed;
            return Math.Max(0, speed * (1 - slowDownPercent / 100 + EnemyBulf.GetInstance().speedBulf / 100) / SpeedOfUnit);
        }
    }

    // ---------------------------------------------------------------- steps

    protected override void OnFixedStep()
    {
        if (slowDownPercent > 0 && GameTime.Now >= slowUntil) slowDownPercent = 0;
        if (isMove && !isMovingToPosition) MoveController();
    }

    void MoveController()
    {
        float step = Pace * GameTime.Delta;
        if (Node.WorldPosition.Y < Lowest) Node.WorldPosition = new(Node.WorldPosition.X, Highest);
        switch (move)
        {
            case Move.Horizontal: Go(new(step, 0)); break;
            case Move.LoopHorizontal: Go(new(isMoveRight ? step : -step, 0)); break;
            case Move.Vertical: Go(new(0, -step)); break;
            case Move.LoopVertical: Go(new(0, isMoveUp ? step : -step), ownFrame: false); break;
            case Move.ToPosition:
                isMovingToPosition = true;
                Node.MoveToWorld(toPosition, timeToMoveToPosition);
                break;
            case Move.ToPositionLoop: isMovingToPosition = true; break;
            case Move.ToPositionLoopFromStart:
                isMovingToPosition = true;
                Go(new(step, 0));
                break;
            case Move.ZigZagMove: ZigZag(step); break;
            case Move.ZigZagMove2: ShortZigZag(step); break;
        }
    }

    void Go(Vector2 by, bool ownFrame = true)
    {
        by.X += side * GameTime.Delta;
        if (body.OrNull() is { } b) b.MoveTo(Node.WorldPosition + by);
        else if (ownFrame) Node.Translate(by);
        else Node.WorldPosition += by;
    }

    // ---------------------------------------------------------------- zigzags

    void ZigZag(float step)
    {
        if (moveZigZagType == MoveZigZagType.ZigZagLeft ? IsBeyondRight : IsBeyondLeft) TurnRound();
        GoAlong(step, straight: 1);
    }

    void ShortZigZag(float step)
    {
        if (moveZigZagType != MoveZigZagType.ZigZagUp && (moveZigZagType == MoveZigZagType.ZigZagLeft ? IsBeyondRight : IsBeyondLeft))
        {
            TurnRound();
            zigzacStep = Rand.Range(100, 150);
        }
        if (--zigzacStep <= 0)
        {
            bool wasStraight = moveZigZagType == MoveZigZagType.ZigZagUp;
            if (!wasStraight) Turn(MoveZigZagType.ZigZagUp);
            else Turn(Rand.Range(1, 10) % 2 == 1 ? MoveZigZagType.ZigZagRight : MoveZigZagType.ZigZagLeft);
            zigzacStep = wasStraight ? Rand.Range(100, 150) : Rand.Range(50, 100);
        }
        GoAlong(step, straight: 1 / 2.5f);
    }

    float TurnsAt => Math.Min(screenWidth / 2 - 1 - randRangeMove, Street.OutermostAt(Node.WorldPosition.Y));
    bool IsBeyondRight => Node.WorldPosition.X > TurnsAt;
    bool IsBeyondLeft => Node.WorldPosition.X < -TurnsAt;

    void TurnRound() => Turn(moveZigZagType == MoveZigZagType.ZigZagLeft ? MoveZigZagType.ZigZagRight : MoveZigZagType.ZigZagLeft);

    void Turn(MoveZigZagType leg)
    {
        moveZigZagType = leg;
        if (leg != MoveZigZagType.ZigZagUp && turning.OrNull() is { } t) t.TiltY = leg == MoveZigZagType.ZigZagRight ? 180 : 0;
    }

    /// <summary>Goes a step down the street, and to the side on the slanting legs, a little steeper or flatter at every step.</summary>
    void GoAlong(float step, float straight) => Go(moveZigZagType switch
    {
        MoveZigZagType.ZigZagLeft => new(step / 1.8f, -step / (1.8f + Rand.Range(0, 0.5f))),
        MoveZigZagType.ZigZagRight => new(-step / 1.8f, -step / (1.8f + Rand.Range(0, 0.5f))),
        _ => new(0, isMoveUp ? step : -step * straight)
    }, ownFrame: false);
}
