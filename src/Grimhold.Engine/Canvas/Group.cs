namespace Grimhold.Engine;

/// Left or top, in the middle, right or bottom.
public enum Align { Start, Middle, End }

/// Lines up the children that are on, in their order.
public abstract class Group : LayoutRule, IMeasured
{
    Sides padding;
    float gap, lineGap = -1;
    Align alignX, alignY;
    bool grow;

    public Sides Padding { get => padding; set { if (padding != value) { padding = value; Changed(); } } }

    /// Between one child and the next.
    public float Gap { get => gap; set { if (gap != value) { gap = value; Changed(); } } }

    /// Between one line and the next; below 0 the same as the gap.
    public float LineGap { get => lineGap; set { if (lineGap != value) { lineGap = value; Changed(); } } }

    public Align AlignX { get => alignX; set { if (alignX != value) { alignX = value; Changed(); } } }
    public Align AlignY { get => alignY; set { if (alignY != value) { alignY = value; Changed(); } } }

    /// The children share all room there is, whatever size they had.
    public bool Grow { get => grow; set { if (grow != value) { grow = value; Changed(); } } }

    public abstract Vector2 Measure(float width);

    private protected float BetweenLines => lineGap < 0 ? gap : lineGap;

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
public sealed class LayoutItem : Component
{
    bool apart;
    float share;

    /// Stands where its own box says: a background, a badge on the corner.
    public bool Apart { get => apart; set { if (apart != value) { apart = value; Node?.Changed(); } } }

    /// Takes this part of the room that the others leave along the row or column; 0 keeps its own size.
    public float Share { get => share; set { if (share != value) { share = value; Node?.Changed(); } } }
}
