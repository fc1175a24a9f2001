namespace Grimhold.Engine;

/// <summary>Makes the shapes on and below its object hit others, and moves the object in fixed steps.</summary>
public sealed class Body : Component
{
    const float StandsStill = 0.01f; // degrees a second

    Vector2? target;
    internal int id = -1; // place in the list of those that are on
    internal Vector2 before; // where the last step left it
    internal Vector2 way; // since the last step, for swept bodies
    internal bool knowsBefore;

    /// <summary>The speed in units a second.</summary>
    [NotCopied] public Vector2 Velocity { get; set; }

    /// <summary>The speed of turning in degrees a second, counter-clockwise.</summary>
    [NotCopied] public float AngularVelocity { get; set; }

    /// <summary>The share of its speed that the body loses in a second; AngularDrag is the same for its turning.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; }

    /// <summary>Whether the body is tested along the way since the last step, so that fast shots pass through nothing.</summary>
    public bool Swept { get; set; }

    /// <summary>Puts the body at a place of the world with the next step.</summary>
    public void MoveTo(Vector2 position) => target = position;

    protected internal override void OnEnabled()
    {
        target = null;
        knowsBefore = false;
        Velocity = Vector2.Zero;
        AngularVelocity = 0;
    }

    internal void Step(float seconds)
    {
        var at = Node.WorldPosition;
        if (target is { } to)
        {
            Node.WorldPosition = to;
            target = null;
        }
        else if (Velocity != Vector2.Zero)
        {
            Node.WorldPosition = at + Velocity * seconds;
            if (Drag > 0) Velocity *= MathF.Max(0, 1 - Drag * seconds);
        }
        if (AngularVelocity != 0)
        {
            Node.Rotation += AngularVelocity * seconds;
            if (AngularDrag > 0) AngularVelocity *= MathF.Max(0, 1 - AngularDrag * seconds);
            if (MathF.Abs(AngularVelocity) < StandsStill) AngularVelocity = 0;
        }
        if (!Swept) return;
        const float jump = 5; // no shot flies so far in a step: it was put there
        var now = Node.WorldPosition;
        way = knowsBefore && (now - before).LengthSquared() < jump * jump ? now - before : Vector2.Zero;
        before = now;
        knowsBefore = true;
    }
}
