namespace Grimhold.Engine;

/// <summary>
/// The part of the target that the masks leave free, in pixels. Quads are cut here instead of on the card, so that lists
/// cost no draw calls of their own.
/// </summary>
readonly struct Opening(Rect rect)
{
    public readonly Rect Rect = rect;
    public readonly bool IsOn = true;
    public bool IsEmpty => IsOn && (Rect.Width <= 0 || Rect.Height <= 0);

    public Opening With(in Rect other) => new(IsOn ? Rect.Common(other) : other);

    public bool Holds(ReadOnlySpan<Corner> shape)
    {
        foreach (ref readonly var corner in shape)
            if (!Rect.Contains(new(corner.X, corner.Y))) return false;
        return true;
    }

    /// <summary>Cuts a convex shape to the opening; both buffers must hold four corners more than it has.</summary>
    public ReadOnlySpan<Corner> Cut(ReadOnlySpan<Corner> shape, Span<Corner> one, Span<Corner> two)
    {
        for (int side = 0; side < 4 && shape.Length > 0; side++)
        {
            var to = side % 2 == 0 ? one : two;
            int n = 0;
            var before = shape[^1];
            float outBefore = Beyond(before, side);
            foreach (var corner in shape)
            {
                float beyond = Beyond(corner, side);
                if (beyond > 0 != outBefore > 0) to[n++] = Between(before, corner, outBefore / (outBefore - beyond));
                if (beyond <= 0) to[n++] = corner;
                before = corner;
                outBefore = beyond;
            }
            shape = to[..n];
        }
        return shape;
    }

    float Beyond(in Corner c, int side) => side switch
    {
        0 => Rect.X - c.X,
        1 => c.X - Rect.Right,
        2 => Rect.Y - c.Y,
        _ => c.Y - Rect.Top,
    };

    static Corner Between(in Corner a, in Corner b, float t) => new()
    {
        X = a.X + (b.X - a.X) * t,
        Y = a.Y + (b.Y - a.Y) * t,
        U = a.U + (b.U - a.U) * t,
        V = a.V + (b.V - a.V) * t,
        Colour = a.Colour == b.Colour ? a.Colour : Color.Lerp(a.Colour, b.Colour, t),
        Overlay = a.Overlay == b.Overlay ? a.Overlay : Color.Lerp(a.Overlay, b.Overlay, t),
    };
}
