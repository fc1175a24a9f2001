namespace Grimhold.Engine;

/// Makes a widget as large as what it holds: its text, its picture, its row of children. Where the row or column that it
/// stands in gives it a width or height, that one holds.
public sealed class FitSize : LayoutRule
{
    public bool FitWidth { get; set => Set(ref field, value); } = true;
    public bool FitHeight { get; set => Set(ref field, value); } = true;

    /// Widest it may get; a longer text breaks there. 0 is without limit.
    public float MaxWidth { get; set => Set(ref field, value); }

    public float MinWidth { get; set => Set(ref field, value); }

    protected internal override void Apply()
    {
        if (Node.Box is not { } box) return;
        var (isWide, isHigh) = Node.Parent?.Get<Group>() is { isEnabled: true } group && Get<LayoutItem>() is not { Apart: true } ? group.Sizes(box) : default;
        bool fitsWidth = FitWidth && !isWide, fitsHeight = FitHeight && !isHigh;
        float room = !fitsWidth ? box.Size.X : MaxWidth > 0 ? MaxWidth : float.PositiveInfinity;
        var size = Vector2.Zero;
        bool found = false;
        foreach (var c in Node.components)
            if (c is IMeasured measured && c.IsActiveAndOn)
            {
                size = Vector2.Max(size, measured.Measure(room));
                found = true;
            }
        if (!found) return;
        box.Size = new(fitsWidth ? MathF.Max(MinWidth, MathF.Min(size.X, room)) : box.Size.X, fitsHeight ? size.Y : box.Size.Y);
    }
}
