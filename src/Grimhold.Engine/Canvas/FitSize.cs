namespace Grimhold.Engine;

/// <summary>
/// Makes a widget as large as what it holds: its text, its picture, its row of children. Where the row or column that it
/// stands in gives it a width or height, that one holds.
/// </summary>
public sealed class FitSize : LayoutRule
{
    const float Shrinks = 0.8f, TwoLines = 1.85f; // letters do so much at most, then a text breaks into two lines

    public bool FitWidth { get; set => Set(ref field, value); } = true;
    public bool FitHeight { get; set => Set(ref field, value); } = true;

    /// <summary>The greatest width that the widget may get; a longer text breaks there. 0 is without limit.</summary>
    public float MaxWidth { get; set => Set(ref field, value); }

    public float MinWidth { get; set => Set(ref field, value); }

    /// <summary>The width that the row above has for this text. A longer text gets smaller letters.</summary>
    internal float Room { get; set => Set(ref field, value); } = float.PositiveInfinity;

    /// <summary>The width that the text would have if the row above did not limit it.</summary>
    internal float Wish { get; private set; }

    /// <summary>Whether this component decides about the width, or else the row above.</summary>
    internal bool DecidesWidth => FitWidth && !Given.Width;

    (bool Width, bool Height) Given => Node.Parent?.Get<Group>() is { isEnabled: true } group && Get<LayoutItem>() is not { Apart: true }
        ? group.Sizes(Node.Box!) : default;

    protected internal override void Apply()
    {
        if (Node.Box is not { } box) return;
        var (isWide, isHigh) = Given;
        bool fitsWidth = FitWidth && !isWide, fitsHeight = FitHeight && !isHigh;
        float most = MaxWidth > 0 ? MaxWidth : float.PositiveInfinity;
        if (Measure(fitsWidth ? most : box.Size.X) is not { } size) return;
        if (fitsWidth)
        {
            Wish = size.X = MathF.Max(MinWidth, MathF.Min(size.X, most));
            if (Wish > Room && Get<Label>() is { } label)
                size = new(Room, label.Wraps ? label.Measure(Room).Y : size.Y * (Wish * Shrinks > Room ? TwoLines : 1));
        }
        box.Size = new(fitsWidth ? size.X : box.Size.X, fitsHeight ? size.Y : box.Size.Y);
    }

    Vector2? Measure(float width)
    {
        Vector2? size = null;
        foreach (var c in Node.components)
            if (c is IMeasured measured && c.IsActiveAndOn) size = Vector2.Max(size ?? Vector2.Zero, measured.Measure(width));
        return size;
    }
}
