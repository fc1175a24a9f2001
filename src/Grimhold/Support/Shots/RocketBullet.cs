namespace Grimhold;

/// <summary>
/// Steers a missile: left and right of the straight way, ever faster, and then onto its target. Stands beside its
/// BulletPlayerNormal, which explodes where this arrives.
/// </summary>
public class RocketBullet : Component
{
    const float Near = 10, Arrived = 1.5f;
    /// <summary>Where missiles without a target go.</summary>
    static readonly Vector2 overTheField = new(0, 15);

    /// <summary>Degrees a second, for each unit that the goal lies aside.</summary>
    public float rotateSpeed = 100;
    public float _startSpeed = 5;

    [NotCopied] public float rocketSpeed;
    [NotCopied] public Node? targetTranform;
    [NotCopied] public readonly List<Vector2> listPointTransform = [];
    /// <summary>The point it steers to.</summary>
    [NotCopied] public int curPoint;
    [NotCopied] public Vector2 targetPos;

    Body body = null!;
    /// <summary>Where the target is, or was when it died.</summary>
    Vector2 goal;

    protected override void OnCreated() => body = Get<Body>()!;

    public void SetRocketTarget(Node? target)
    {
        rocketSpeed = _startSpeed;
        targetTranform = target;
        goal = target.OrNull() is null ? overTheField : MiddleOf(target!);
        curPoint = 0;
        listPointTransform.Clear();
        Vector2 from = Node.WorldPosition, to = target.OrNull()?.WorldPosition ?? overTheField;
        int pieces = Rand.Range(4, 8), side = Rand.Range(0, 2);
        if (Vector2.Distance(from, to) < Near) pieces = 2;
        for (int i = 0; i < pieces - 1; i++)
        {
            float narrower = i * 0.25f, aside = Rand.Range(1 - narrower, 3 - narrower);
            listPointTransform.Add(new((from.X + to.X) / 2 + (i % 2 == side ? -aside : aside), from.Y + (to.Y - from.Y) / pieces * (i + 1)));
        }
    }

    public void onHitTarget()
    {
        body.Velocity = Vector2.Zero;
        body.AngularVelocity = 0;
    }

    protected override void OnFixedStep()
    {
        if (Get<BulletPlayerNormal>() is not { isHit: false } bullet) return;
        rocketSpeed = Math.Min(rocketSpeed + 2 * GameTime.Delta, _startSpeed * 2);
        var at = Node.WorldPosition;
        bool isOnItsWay = curPoint < listPointTransform.Count;
        if (targetTranform.OrNull() is { IsActive: true } target) goal = MiddleOf(target);
        else targetTranform = null; // it may come back from its pool as somebody else
        targetPos = isOnItsWay ? listPointTransform[curPoint] : goal;
        var way = targetPos - at;
        if (!isOnItsWay && way.Length() <= Arrived)
        {
            bullet.BulletRocketExplore();
            return;
        }
        var aim = isOnItsWay ? Vector2.Normalize(way) : way;
        var up = Node.Up;
        body.AngularVelocity = -(aim.X * up.Y - aim.Y * up.X) * rotateSpeed;
        body.Velocity = up * rocketSpeed;
        if (isOnItsWay && at.Y >= targetPos.Y) curPoint++;
    }

    static Vector2 MiddleOf(Node target) => target.GetBelow<Renderer>()?.Bounds.Centre ?? target.WorldPosition;
}
