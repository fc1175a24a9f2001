namespace Grimhold.Engine;

/// <summary>Where something stands within the room it has: left or top, in the middle, right or bottom.</summary>
public enum Align { Start, Middle, End }

/// <summary>Lines up the children that are on, in their order.</summary>
public abstract class Group : LayoutRule, IMeasured
{
    public Sides Padding { get; set => Set(ref field, value); }

    /// <summary>The distance between one child and the next.</summary>
    public float Gap { get; set => Set(ref field, value); }

    /// <summary>The distance between one line and the next; below 0 the same as the gap.</summary>
    public float LineGap { get; set => Set(ref field, value); } = -1;

    public Align AlignX { get; set => Set(ref field, value); }
    public Align AlignY { get; set => Set(ref field, value); }

    /// <summary>The children share all room there is, whatever size they had.</summary>
    public bool Grow { get; set => Set(ref field, value); }

    public abstract Vector2 Measure(float width);

    /// <summary>Which sides of a child this group decides about, so that the child's own FitSize leaves them alone.</summary>
    internal abstract (bool Width, bool Height) Sizes(Box child);

    private protected float BetweenLines => LineGap < 0 ? Gap : LineGap;

    internal static float Offset(Align align, float free) => align switch { Align.Start => 0, Align.Middle => free / 2, _ => free };

    static readonly List<Box> items = []; // layout runs one rule after the other

    private protected List<Box> Items()
    {
        items.Clear();
        foreach (var child in Node.ChildList)
            if (child is { IsOn: true, IsGone: false, Box: { } box } && child.Get<LayoutItem>() is not { Apart: true }) items.Add(box);
        return items;
    }
}

/// <summary>How a widget behaves among the others of its group.</summary>
public sealed class LayoutItem : LayoutPart
{
    /// <summary>
    /// Whether the widget stands outside of the group's order, where its own box says: a background, a badge on the corner.
    /// </summary>
    public bool Apart { get; set => Set(ref field, value); }

    /// <summary>The part that the widget takes of the room that the others leave along the row or column; 0 keeps its own size.</summary>
    public float Share { get; set => Set(ref field, value); }
}
