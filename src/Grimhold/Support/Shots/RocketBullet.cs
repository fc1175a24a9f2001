namespace Grimhold;

/// <summary>
/// Steers a missile: left and right of the straight way, ever faster, and then onto its target. Stands beside its
/// BulletPlayerNormal, which explodes where this arrives.
/// </summary>
public class RocketBullet : Component
{
    const float Near = 10, Arrived = 1.5f;
    /// <summary>The place to which missiles without a target go.</summary>
    static readonly Vector2 overTheField = new(0, 15);

    /// <summary>How fast the missile turns: degrees a second, for each unit that the goal lies aside.</summary>
    public float rotateSpeed = 100;
    public float _startSpeed = 5;

    [NotCopied] public float rocketSpeed;
    [NotCopied] public Node? targetTranform;
    [NotCopied] public readonly List<Vector2> listPointTransform = [];
    /// <summary>The index of the point to which it steers.</summary>
    [NotCopied] public int curPoint;
    [NotCopied] public Vector2 targetPos;

    Body body = null!;
    /// <summary>The place where the target is, or was when it died.</summary>
    Vector2 goal;
    /// <summary>The way along which its points lie.</summary>
    Vector2 onward;

    protected override void OnCreated() => body = Get<Body>()!;

    /// <summary>Gives the missile a target up the street.</summary>
    public void SetRocketTarget(Node? target) => SetRocketTarget(target, Vector2.UnitY);

    /// <summary>Gives the missile a target, to which it swings to both sides of the way onward.</summary>
    public void SetRocketTarget(Node? target, Vector2 way)
    {
        onward = way == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(way);
        var across = new Vector2(onward.Y, -onward.X);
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
            listPointTransform.Add(from + across * (Vector2.Dot(to - from, across) / 2 + (i % 2 == side ? -aside : aside))
                + onward * (Vector2.Dot(to - from, onward) / pieces * (i + 1)));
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
        if (isOnItsWay && Vector2.Dot(way, onward) <= 0) curPoint++;
    }

    static Vector2 MiddleOf(Node target) => target.GetBelow<Renderer>()?.Bounds.Centre ?? target.WorldPosition;
}
