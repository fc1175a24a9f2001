namespace Grimhold.Engine;

/// <summary>Keeps presses on its node from what lies behind: under popups, on panels over the battle.</summary>
public sealed class Blocker : Component
{
    protected internal override void OnPointerDown(PointerEvent e) { }
}

/// <summary>
/// The touch area of a battle: figures behind it can be pressed through their colliders. A press that meets none belongs to the area.
/// </summary>
public sealed class PointerThrough : Component
{
    protected internal override void OnPointerDown(PointerEvent e) { }
}

/// <summary>Finds the widget or figure that a pixel of the window belongs to.</summary>
static class Hits
{
    static readonly List<Canvas> canvases = [];
    static readonly List<Collider> colliders = [];

    static readonly Comparison<Canvas> topmostFirst = static (a, b) =>
    {
        int order = b.SortingLayer.CompareTo(a.SortingLayer);
        if (order == 0) order = b.Order.CompareTo(a.Order);
        if (order == 0) order = a.Node.WorldDepth.CompareTo(b.Node.WorldDepth);
        return order != 0 ? order : b.age.CompareTo(a.age);
    };

    /// <summary>
    /// Finds the topmost widget that takes presses. Its picture may be smaller than a finger: a press close by is meant for it too,
    /// unless it meets another control.
    /// </summary>
    public static Node? Find(Vector2 pixel)
    {
        canvases.Clear();
        foreach (var canvas in World.Now.Canvases)
            if (canvas.DrawsApart) canvases.Add(canvas);
        canvases.Sort(topmostFirst);
        Node? near = null;
        foreach (var canvas in canvases)
            if (IsOpen(canvas.Node) && Search(canvas.Node, canvas, canvas.ToWorld(pixel), ref near) is { } hit)
                return near is null || hit.Get<Control>() is not null && !hit.Holds(near) ? hit : near;
        return near;
    }

    static Node? Search(Node n, Canvas canvas, Vector2 at, ref Node? near)
    {
        if (!n.IsActive || n.IsGone) return null;
        bool takes = false;
        foreach (var c in n.components)
        {
            if (!c.isEnabled) continue;
            if (c is CanvasGroup { TakesPointer: false } or AppearsWhole { IsUnseen: true }) return null;
            if (c is Mask mask && !Contains(n, at, mask.Margin)) return null;
            if (c is Canvas { DrawsApart: true } && !ReferenceEquals(c, canvas)) return null;
            takes |= (c.kind.Has & ComponentKind.Hooks.Pointer) != 0;
        }
        for (int i = n.ChildCount - 1; i >= 0; i--)
            if (Search(n.Child(i), canvas, at, ref near) is { } hit) return hit;
        if (!takes) return null;
        if (Contains(n, at, 0)) return n;
        if (near is null && n.Get<Control>() is { } control && Contains(n, at, control.TouchMargin)) near = n;
        return null;
    }

    static bool Contains(Node n, Vector2 at, Vector2 margin)
    {
        if (n.Box is not { } box || n.Matrix.Determinant == 0) return false; // shrunk to nothing: not there yet
        var (own, r) = (n.ToOwn(at), box.Rect);
        return own.X >= r.Left - margin.X && own.X <= r.Right + margin.X && own.Y >= r.Bottom - margin.Y && own.Y <= r.Top + margin.Y;
    }

    static bool Contains(Node n, Vector2 at, float margin) => Contains(n, at, new Vector2(margin));

    /// <summary>
    /// Whether no group above a canvas lets the pointer through; those above a canvas that hangs in another one count as well.
    /// </summary>
    static bool IsOpen(Node n)
    {
        for (var p = n.Parent; p is not null; p = p.Parent)
            if (p.Get<CanvasGroup>() is { isEnabled: true, TakesPointer: false }) return false;
        return true;
    }

    /// <summary>Finds the frontmost figure whose collider, or one of its parts', lies at this place and that wants to be pressed.</summary>
    public static Node? Figure(Vector2 world)
    {
        Node? front = null;
        foreach (var c in Area.Point(world, LayerMask.All, colliders))
            for (var n = c.Node; n is not null; n = n.Parent)
            {
                if (!TakesPresses(n)) continue;
                if (front is null || n.WorldDepth <= front.WorldDepth) front = n;
                break;
            }
        return front;
    }

    static bool TakesPresses(Node n)
    {
        foreach (var c in n.components)
            if (c.isEnabled && (c.kind.Has & ComponentKind.Hooks.Pointer) != 0) return true;
        return false;
    }
}
