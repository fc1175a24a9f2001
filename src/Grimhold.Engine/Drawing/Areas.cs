namespace Grimhold.Engine;

/// <summary>A renderer that fills its node's box, or an area of its own around the node where there is no box.</summary>
public abstract class AreaRenderer : Renderer
{
    /// <summary>The size of the area in design pixels, for a node without a box.</summary>
    public Vector2 Size { get; set; } = new(100);

    public override Rect LocalBounds
    {
        get
        {
            if (Node.Box is { } box) return box.Rect;
            var size = Size * Unit;
            return new(-size.X / 2, -size.Y / 2, size.X, size.Y);
        }
    }
}

/// <summary>A rectangle in one colour, or in a run from one to another.</summary>
public sealed class SolidRect : AreaRenderer
{
    /// <summary>The colour below, or at the right; Tint is the one above, or at the left. None: the same.</summary>
    public Color? TintTo { get; set; }
    public bool IsSideways { get; set; }

    protected internal override void Draw(Painter to)
    {
        var r = LocalBounds;
        var (from, end) = (to.Mix(Tint), to.Mix(TintTo ?? Tint));
        var white = to.Atlas.White;
        Corner At(float x, float y, Color c) => new() { X = x, Y = y, U = white.Left, V = white.Top, Colour = c, Overlay = Overlay };
        to.Shape(white, Node.Matrix,
            [At(r.Left, r.Bottom, IsSideways ? from : end), At(r.Right, r.Bottom, end), At(r.Right, r.Top, IsSideways ? end : from),
                At(r.Left, r.Top, from)]);
    }
}

/// <summary>A soft round light.</summary>
public sealed class Glow : AreaRenderer
{
    /// <summary>Whether the glow adds its light to what lies behind instead of covering it.</summary>
    public bool Adds { get; set; } = true;

    protected internal override void Draw(Painter to) =>
        to.Part(to.Atlas.Glow, to.View * Node.Matrix, LocalBounds, 0, 1, 0, 1, to.Mix(Tint, Adds), Overlay);
}
