namespace Grimhold.Engine;

/// Place and size of a widget within the box above it, in design pixels; y points up. Anchors are parts of the parent's
/// size: together they fix a point, apart they stretch the widget along. Computes the node's position from them.
public sealed class Box : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100), anchored;

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Changed(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Changed(); } }
    public Vector2 Pivot { get => pivot; set { pivot = value; Changed(); } }

    /// The size if the anchors lie together, else what is added to the stretched size.
    public Vector2 SizeDelta { get => sizeDelta; set { if (sizeDelta == value) return; sizeDelta = value; Changed(); } }

    /// From the anchors' middle (by the pivot) to the pivot.
    public Vector2 Anchored { get => anchored; set { if (anchored == value) return; anchored = value; Place(); Node?.Changed(); } }

    /// Put both anchors on one point of the parent: (0, 1) is its upper left corner.
    public Vector2 Anchor { set { anchorMin = anchorMax = value; Changed(); } }

    Rect Above => Node?.Parent?.Get<Box>() is { } above ? above.Rect : default;

    /// Measured size. Setting it keeps the anchors.
    [NotCopied]
    public Vector2 Size
    {
        get => Above.Size * (anchorMax - anchorMin) + sizeDelta;
        set => SizeDelta = value - Above.Size * (anchorMax - anchorMin);
    }

    /// In the node's own frame, whose origin is the pivot.
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// The upright box around the widget in the canvas's world.
    public Rect WorldRect => Rect.Through(Node.Matrix);

    /// Moves the node to where anchors, pivot and anchored position put it.
    public void Place()
    {
        if (Node is null) return;
        var above = Above;
        var at = anchorMin + (anchorMax - anchorMin) * pivot;
        Node.Position = new Vector2(above.X, above.Y) + above.Size * at + anchored;
    }

    void Changed()
    {
        if (Node is null) return;
        PlaceAll(Node);
        Node.Changed();
    }

    /// A new size moves everything that is anchored to it.
    static void PlaceAll(Node n)
    {
        n.Get<Box>()?.Place();
        foreach (var child in n.Children) PlaceAll(child);
    }

    protected internal override void OnEnabled() => PlaceAll(Node);
}
