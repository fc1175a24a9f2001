namespace Grimhold.Engine;

/// Widths of the edges that keep their shape when a picture is stretched, in design pixels.
public readonly record struct Slices(float Left, float Bottom, float Right, float Top)
{
    public bool IsNone => Left == 0 && Bottom == 0 && Right == 0 && Top == 0;
}

/// A shared reference to a picture by its name: "ui/button_primary". It knows its measures without a window; the pixels
/// are read when somebody draws it or asks for them in advance.
public sealed class Sprite
{
    internal Sprite(string name, Vector2 size) => (Name, Size, Area) = (name, size, new(-size.X / 2, -size.Y / 2, size.X, size.Y));

    public string Name { get; }

    /// In design pixels.
    public Vector2 Size { get; }

    /// The point that lies on the node's place, as parts of the size from the lower left corner.
    public Vector2 Pivot { get; internal init; } = new(0.5f);

    public Slices Slices { get; internal init; }

    /// Where there is something to see, in design pixels from the pivot, y up. This is what the corners of a drawn quad enclose.
    public Rect Area { get; internal init; }

    /// For frames of an effect: how long each is shown, and whether they go round.
    public float FrameSeconds { get; internal init; }
    public bool Loops { get; internal init; }

    /// True for the placeholder that stands in for an unknown name.
    public bool IsMissing { get; internal init; }

    public override string ToString() => Name;
}
