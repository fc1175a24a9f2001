namespace Grimhold.Engine;

/// <summary>Lets a widget be dragged onto a DropTarget. In a list the finger scrolls at once and drags after a moment's rest.</summary>
public sealed class DragSource : Component, ITakesDrags
{
    const float Rest = 0.3f, Back = 0.15f;

    static readonly List<DropTarget> targets = [];

    Node? moved;
    Canvas? above; // lifts the widget out of its list and over all others
    Vector2 home;

    /// <summary>The thing that the dragged widget stands for; the target reads it.</summary>
    [NotCopied] public object? Load { get; set; }

    /// <summary>
    /// A widget that follows the finger while something is dragged, and is off otherwise; without one the dragged widget itself does.
    /// </summary>
    public Node? Preview;

    public Signal Started { get; set; } = new();

    /// <summary>Raised when the drag is over, with the target it ended on, or none beside all of them.</summary>
    public Signal<DropTarget?> Ended { get; set; } = new();

    bool ITakesDrags.TakesDrag(Vector2 way)
    {
        if (Get<Control>() is { CanUse: false }) return false;
        if (World.Now.Input.HeldFor >= Rest) return true;
        for (var n = Node.Parent; n is not null; n = n.Parent)
            foreach (var c in n.components)
                if (c is ITakesDrags list && c.isEnabled && list.TakesDrag(way)) return false;
        return true;
    }

    protected internal override void OnPointerDrag(PointerEvent e)
    {
        if (moved is null)
        {
            moved = Preview.OrNull() ?? Node;
            home = moved.Position;
            if (!ReferenceEquals(moved, Node)) moved.IsOn = true;
            else if (Node.GetAbove<Canvas>() is { } canvas)
            {
                above = Node.Add<Canvas>();
                (above.SortingLayer, above.Order) = (canvas.SortingLayer, Math.Max(0, canvas.Order) + 1);
            }
            moved.StopTweens();
            Mark(true);
            Started.Raise();
        }
        if (ReferenceEquals(moved, Node)) moved.WorldPosition += e.Delta;
        else moved.WorldPosition = e.Position;
    }

    protected internal override void OnPointerUp(PointerEvent e) => End(TargetAt(e.Position));

    protected internal override void OnDisabled() => End(null);

    void End(DropTarget? target)
    {
        if (moved is null) return;
        Mark(false);
        if (!ReferenceEquals(moved, Node)) moved.IsOn = false;
        else if (Node.IsActive) moved.MoveTo(home, Back).Real();
        else moved.Position = home;
        moved = null;
        above.OrNull()?.Destroy();
        target?.Dropped.Raise(this);
        Ended.Raise(target);
    }

    void Mark(bool isOn)
    {
        foreach (var target in All())
            if (target.Highlight.OrNull() is { } highlight) highlight.IsOn = isOn && target.Takes(this);
    }

    /// <summary>The target under the finger; of several the one whose middle is nearest.</summary>
    DropTarget? TargetAt(Vector2 world)
    {
        DropTarget? nearest = null;
        float best = float.PositiveInfinity;
        foreach (var target in All())
        {
            var own = target.Node.ToOwn(world);
            if (target.Node.Box is not { } box || !box.Rect.Contains(own) || !target.Takes(this)) continue;
            float far = (own - box.Rect.Centre).LengthSquared();
            if (far < best) (nearest, best) = (target, far);
        }
        return nearest;
    }

    static List<DropTarget> All()
    {
        targets.Clear();
        foreach (var c in World.Now.IndexOf(typeof(DropTarget)).Active())
            if (c.isEnabled) targets.Add((DropTarget)c);
        return targets;
    }
}

/// <summary>A widget that takes what is dropped on it.</summary>
public sealed class DropTarget : Component
{
    /// <summary>A mark that is shown while something is dragged that may be dropped on this target.</summary>
    public Node? Highlight;

    /// <summary>Answers whether the target takes what is dragged; it takes everything unless this is set.</summary>
    [NotCopied] public Func<DragSource, bool>? Accepts { get; set; }

    public Signal<DragSource> Dropped { get; set; } = new();

    internal bool Takes(DragSource source)
    {
        try { return Accepts?.Invoke(source) ?? true; }
        catch (Exception e)
        {
            Log.Error($"what {this} accepts", e);
            return false;
        }
    }
}
