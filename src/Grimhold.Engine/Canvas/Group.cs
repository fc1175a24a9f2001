namespace Grimhold.Engine;

/// Left or top, in the middle, right or bottom.
public enum Align { Start, Middle, End }

/// Lines up the children that are on, in their order.
public abstract class Group : LayoutRule, IMeasured
{
    public Sides Padding { get; set => Set(ref field, value); }

    /// Between one child and the next.
    public float Gap { get; set => Set(ref field, value); }

    /// Between one line and the next; below 0 the same as the gap.
    public float LineGap { get; set => Set(ref field, value); } = -1;

    public Align AlignX { get; set => Set(ref field, value); }
    public Align AlignY { get; set => Set(ref field, value); }

    /// The children share all room there is, whatever size they had.
    public bool Grow { get; set => Set(ref field, value); }

    public abstract Vector2 Measure(float width);

    /// Which sides of a child this decides about, so that its own FitSize leaves them alone.
    internal abstract (bool Width, bool Height) Sizes(Box child);

    private protected float BetweenLines => LineGap < 0 ? Gap : LineGap;

    private protected static float Offset(Align align, float free) => align switch { Align.Start => 0, Align.Middle => free / 2, _ => free };

    static readonly List<Box> items = []; // layout runs one rule after the other

    private protected List<Box> Items()
    {
        items.Clear();
        foreach (var child in Node.ChildList)
            if (child is { IsOn: true, IsGone: false, Box: { } box } && child.Get<LayoutItem>() is not { Apart: true }) items.Add(box);
        return items;
    }
}

/// How a widget behaves among the others of its group.
public sealed class LayoutItem : LayoutPart
{
    /// Stands where its own box says: a background, a badge on the corner.
    public bool Apart { get; set => Set(ref field, value); }

    /// Takes this part of the room that the others leave along the row or column; 0 keeps its own size.
    public float Share { get; set => Set(ref field, value); }
}
