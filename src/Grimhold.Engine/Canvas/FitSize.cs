namespace Grimhold.Engine;

/// Makes a widget as large as what it holds: its text, its picture, its row of children.
public sealed class FitSize : LayoutRule
{
    bool fitWidth = true, fitHeight = true;
    float most, least;

    public bool FitWidth { get => fitWidth; set { fitWidth = value; Changed(); } }
    public bool FitHeight { get => fitHeight; set { fitHeight = value; Changed(); } }

    /// Widest it may get; a longer text breaks there. 0 is without limit.
    public float MaxWidth { get => most; set { most = value; Changed(); } }

    public float MinWidth { get => least; set { least = value; Changed(); } }

    protected internal override void Apply()
    {
        if (Node.Box is not { } box) return;
        float room = !fitWidth ? box.Size.X : most > 0 ? most : float.PositiveInfinity;
        var size = Vector2.Zero;
        bool found = false;
        foreach (var c in Node.components)
            if (c is IMeasured measured && c.IsActiveAndOn)
            {
                size = Vector2.Max(size, measured.Measure(room));
                found = true;
            }
        if (!found) return;
        box.Size = new(fitWidth ? MathF.Max(least, MathF.Min(size.X, room)) : box.Size.X, fitHeight ? size.Y : box.Size.Y);
    }
}
