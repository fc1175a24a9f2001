namespace Grimhold.Engine;

/// <summary>
/// Place and size of a widget within the box above it, in design pixels; y points up. Anchors are parts of the parent's
/// size: together they fix a point, apart they stretch the widget along. Code may as well move the node itself: the
/// anchored position follows.
/// </summary>
public sealed class Box : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100);
    Vector2 size = new(100); // measured
    Vector2 origin; // the anchors' middle (by the pivot), in the parent's frame
    Vector2 anchored, placed; // anchored holds as long as the node stands where it was placed
    float sunk;
    bool toWindow;

    public Vector2 AnchorMin { get => anchorMin; set { if (anchorMin != value) { anchorMin = value; Refresh(); } } }
    public Vector2 AnchorMax { get => anchorMax; set { if (anchorMax != value) { anchorMax = value; Refresh(); } } }

    /// <summary>The point of the widget that its node stands on, and round which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Refresh();
            ChildrenMoved();
        }
    }

    /// <summary>The size if the anchors lie together, else what is added to the stretched size.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set { if (sizeDelta != value) { sizeDelta = value; Refresh(); } } }

    /// <summary>Anchors count from the edges of the window instead of the parent's: for backgrounds, and for what hugs an edge.</summary>
    public bool ToWindow { get => toWindow; set { if (toWindow != value) { toWindow = value; Refresh(); } } }

    /// <summary>The way from the anchors' middle (by the pivot) to the pivot.</summary>
    public Vector2 Anchored
    {
        get
        {
            if (Node is not null && Node.Position != placed)
            {
                placed = Node.Position;
                anchored = placed - origin;
            }
            return anchored;
        }
        set
        {
            anchored = value;
            Put();
        }
    }

    /// <summary>Puts both anchors on one point of the parent: (0, 1) is its upper left corner.</summary>
    public Vector2 Anchor
    {
        set
        {
            anchorMin = anchorMax = value;
            Refresh();
        }
    }

    /// <summary>The widget's size as it was measured. Setting it keeps the anchors.</summary>
    [NotCopied]
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - (size - sizeDelta);
    }

    /// <summary>The widget's box in the node's own frame, whose origin is the pivot.</summary>
    public Rect Rect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>How much lower the widgets inside lie, as on a pressed button.</summary>
    internal float Sunk
    {
        get => sunk;
        set
        {
            if (sunk == value) return;
            sunk = value;
            foreach (var child in Node.ChildList) child.Box?.Refresh();
        }
    }

    /// <summary>Children that lie beyond the masks above are not drawn, with all that is in them: cells of a long list.</summary>
    internal bool CullsInside { get; set; }

    /// <summary>The box in which the widgets inside are placed, in the node's own frame.</summary>
    internal Rect Inner => new(-pivot.X * size.X, -pivot.Y * size.Y - sunk, size.X, size.Y);

    /// <summary>The size of what the anchors count from.</summary>
    public Vector2 Room => Above(Node.Parent).Size;

    /// <summary>The upright box around the widget in the world.</summary>
    public Rect WorldRect => Rect.Through(Node.Matrix);

    /// <summary>Stretches the widget over its parent but for a margin.</summary>
    public void Stretch(float margin = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new(-2 * margin);
        Refresh();
        Anchored = Vector2.Zero;
    }

    protected internal override void OnEnabled() => Refresh();

    // ---------------------------------------------------------------- from the parent's size to this one's

    /// <summary>Measures and places this widget anew; a new size does the same to those inside.</summary>
    internal void Refresh()
    {
        if (Node is null) return;
        var keep = Anchored;
        var above = Above(Node.Parent);
        origin = OriginIn(above);
        anchored = keep;
        Put();
        var now = above.Size * (anchorMax - anchorMin) + sizeDelta;
        if (now == size) return;
        size = now;
        ChildrenMoved();
        Node.Changed();
    }

    void ChildrenMoved()
    {
        if (Node is null) return;
        foreach (var child in Node.ChildList)
            if (child.Box is { } box)
            {
                box.Refresh();
                child.layoutDirty = true; // what keeps a proportion to its parent's size
            }
    }

    /// <summary>Moves the widget's lower left corner to a point of the parent's frame.</summary>
    internal void PutCorner(Vector2 at) => Node.Position = at + pivot * size;

    void Put()
    {
        placed = origin + anchored;
        Node?.Position = placed;
    }

    /// <summary>The point that the anchored position counts from if the widget hangs under that parent, in the parent's frame.</summary>
    internal Vector2 OriginIn(Node? parent) => OriginIn(Above(parent));
    Vector2 OriginIn(in Rect above) => new Vector2(above.X, above.Y) + above.Size * (anchorMin + (anchorMax - anchorMin) * pivot);

    Rect Above(Node? parent)
    {
        if (parent is null) return default;
        if (toWindow && parent.GetAbove<Canvas>() is { } canvas) return canvas.WindowIn(parent);
        return parent.Box?.Inner ?? default;
    }
}

public sealed partial class Node
{
    static readonly List<Node> nobody = [];
    Box? box;

    /// <summary>The node's children, for loops that must not allocate.</summary>
    internal List<Node> ChildList => children ?? nobody;

    /// <summary>The node's place and size as a widget; none for what stands in the world.</summary>
    public Box? Box => box is { IsGone: false } ? box : box = Get<Box>();
}
