namespace Grimhold.Engine;

/// <summary>
/// A window onto content that is larger than it. The finger moves the content, beyond its ends against a growing pull; what
/// happens when it is let go is the matter of lists and pages. All in real time. Code may move the content as well: that
/// ends a glide.
/// </summary>
public abstract class Scroller : LayoutRule, ITakesDrags, ITakesWheel
{
    const float Threshold = 10; // the way that made it a drag does not move the content
    const float Pull = 0.55f, Follows = 25;

    Vector2 put; // where this left the content
    Vector2 reach; // where the finger would have it, without the pull
    Vector2 before; // where it was in the last frame
    Vector2 lastContent, lastView;
    bool isHeld, isFresh, isMoving;
    private protected Vector2 velocity; // design pixels a second

    /// <summary>The box that is moved within the view; the first child unless set.</summary>
    public Box? Content;

    /// <summary>Whether the content can be pulled beyond its ends.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Raised when the content has moved: by finger, glide, wheel or code.</summary>
    public Signal Moved { get; set; } = new();

    public bool IsMoving => isHeld || isMoving;

    private protected Box? Inner => Content.OrNull() ?? (Content = Node.ChildCount > 0 ? Node.Child(0).Box : null);
    private protected Rect View => Node.Box?.Rect ?? default;

    /// <summary>How far the content has to move to lie within its range.</summary>
    private protected abstract Vector2 Out(Box content);

    /// <summary>Ends a glide where it is.</summary>
    public virtual void Stop()
    {
        velocity = Vector2.Zero;
        isMoving = false;
    }

    private protected void Go() => isMoving = true;

    private protected void Put(Box content, Vector2 position)
    {
        bool moves = content.Node.Position != position;
        content.Node.Position = put = position;
        if (moves) HasMoved();
    }

    /// <summary>How far the content would have to move to lie within its range if it stood at this position.</summary>
    private protected Vector2 OutAt(Box content, Vector2 position)
    {
        var now = content.Node.Position;
        content.Node.Position = position;
        var lacks = Out(content);
        content.Node.Position = now;
        return lacks;
    }

    private protected virtual void HasMoved() => Moved.Raise();

    /// <summary>
    /// Moves the content into its range at once when it or the view has a new size; called after the content was laid out.
    /// </summary>
    protected internal override void Apply()
    {
        if (Inner is not { } c) return;
        c.CullsInside = true;
        if (c.Size == lastContent && View.Size == lastView) return;
        lastContent = c.Size;
        lastView = View.Size;
        if (!isHeld) Put(c, c.Node.Position + Out(c));
        HasMoved();
    }

    // ---------------------------------------------------------------- finger

    bool ITakesDrags.TakesDrag(Vector2 way) => Inner is { } c && TakesDrag(c, Node.Matrix.Inverse().ApplyDirection(way));
    private protected abstract bool TakesDrag(Box content, Vector2 way);

    /// <summary>The part of a movement that this scroller follows.</summary>
    private protected abstract Vector2 Along(Vector2 way);

    protected internal override void OnPointerDown(PointerEvent e)
    {
        if (Inner is not { } c) return;
        Stop();
        isFresh = true;
        reach = c.Node.Position;
    }

    protected internal override void OnPointerDrag(PointerEvent e)
    {
        if (Inner is not { } c) return;
        var by = Node.Matrix.Inverse().ApplyDirection(e.Delta);
        if (isFresh)
        {
            float length = by.Length();
            by *= MathF.Max(0, length - Threshold) / MathF.Max(length, 0.001f);
            isFresh = false;
            isHeld = true;
            OnDragStarted();
        }
        reach += Along(by);
        var lacks = OutAt(c, reach);
        Put(c, reach + lacks - (IsElastic ? new(Pulled(lacks.X, View.Width), Pulled(lacks.Y, View.Height)) : Vector2.Zero));
    }

    /// <summary>How far the content gives way when it is pulled this far beyond its end: the further out, the harder it goes.</summary>
    static float Pulled(float far, float size) => size <= 0 ? 0 : MathF.Sign(far) * (1 - 1 / (MathF.Abs(far) * Pull / size + 1)) * size;

    protected internal override void OnPointerUp(PointerEvent e)
    {
        isFresh = false;
        Go();
        if (!isHeld) return;
        isHeld = false;
        OnDragEnded();
    }

    private protected virtual void OnDragStarted() { }
    private protected virtual void OnDragEnded() { }

    bool ITakesWheel.Wheel(Vector2 steps) => !isHeld && Inner is { } c && Roll(c, steps);
    private protected abstract bool Roll(Box content, Vector2 steps);

    // ---------------------------------------------------------------- glide

    protected internal override void OnLateFrame()
    {
        if (Inner is not { } c) return;
        if (c.Node.Position != put) // moved by code
        {
            Stop();
            reach = put = before = c.Node.Position;
            Go();
            HasMoved();
        }
        float dt = GameTime.RealDelta;
        if (isHeld && dt > 0) velocity += ((put - before) / dt - velocity) * MathF.Min(1, Follows * dt);
        else if (isMoving && dt > 0) Glide(c, MathF.Min(dt, 0.1f));
        before = put;
    }

    private protected abstract void Glide(Box content, float dt);

    /// <summary>A spring that comes to rest without swinging: from this distance, where is it after a while?</summary>
    private protected static float Settle(float from, ref float v, float spring, float dt)
    {
        float fade = MathF.Exp(-spring * dt), push = v + spring * from;
        v = (v - spring * push * dt) * fade;
        return (from + push * dt) * fade;
    }

    protected internal override void OnCreated()
    {
        if (Node.Get<Mask>() is null) Node.Add<Mask>();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (Inner is { } c) before = put = c.Node.Position;
        lastContent = default; // into its range with the first layout
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        isHeld = isFresh = false;
        Stop();
    }
}
