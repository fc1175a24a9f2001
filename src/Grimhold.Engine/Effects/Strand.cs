namespace Grimhold.Engine;

/// <summary>A place on the way of a line, with the line's width there in the units of the way.</summary>
readonly record struct Knot(Vector2 Place, float Width, float Alpha = 1);

/// <summary>Lays a picture along a way: its lower end at the start, once or again and again.</summary>
static class Strand
{
    /// <summary>
    /// Draws the picture along the way. length: that of one picture; 0 stretches it over the whole way. Offset counts in pictures.
    /// </summary>
    public static void Draw(Painter to, Cell cell, in Affine matrix, ReadOnlySpan<Knot> way, float length, float offset, Color colour,
        Color overlay)
    {
        if (way.Length < 2) return;
        float all = 0;
        for (int i = 1; i < way.Length; i++) all += Vector2.Distance(way[i - 1].Place, way[i].Place);
        if (all <= 0) return;
        if (length <= 0) length = all;
        float at = offset - MathF.Floor(offset); // in pictures
        var side = Side(way, 0);
        for (int i = 1; i < way.Length; i++)
        {
            var a = way[i - 1];
            var b = way[i];
            var next = Side(way, i);
            float step = Vector2.Distance(a.Place, b.Place) / length;
            for (float done = 0; step - done > 0.0001f;)
            {
                // To the end of this piece of the way, or of the picture.
                float part = Math.Min(step - done, 1 - at), s = done / step, e = (done + part) / step;
                var (from, end) = (Mix(a, b, s), Mix(a, b, e));
                var (sideFrom, sideEnd) = (Vector2.Lerp(side, next, s) * from.Width, Vector2.Lerp(side, next, e) * end.Width);
                to.Shape(cell, matrix, [At(from.Place - sideFrom, 0, at, from.Alpha), At(from.Place + sideFrom, 1, at, from.Alpha),
                    At(end.Place + sideEnd, 1, at + part, end.Alpha), At(end.Place - sideEnd, 0, at + part, end.Alpha)]);
                done += part;
                at += part;
                if (at >= 0.9999f) at = 0;
            }
            side = next;
        }

        Corner At(Vector2 p, float u, float v, float alpha) => new()
        {
            X = p.X,
            Y = p.Y,
            Colour = alpha >= 1 ? colour : colour * alpha,
            Overlay = overlay,
            U = cell.Left + (cell.Right - cell.Left) * u,
            V = cell.Bottom + (cell.Top - cell.Bottom) * v,
        };
    }

    static Knot Mix(in Knot a, in Knot b, float t) =>
        new(Vector2.Lerp(a.Place, b.Place, t), a.Width + (b.Width - a.Width) * t, a.Alpha + (b.Alpha - a.Alpha) * t);

    /// <summary>The step of half a width to the right of the way, so that its pieces meet without a gap.</summary>
    static Vector2 Side(ReadOnlySpan<Knot> way, int i)
    {
        var before = Direction(way[Math.Max(i - 1, 0)].Place, way[Math.Max(i, 1)].Place);
        var after = Direction(way[Math.Min(i, way.Length - 2)].Place, way[Math.Min(i + 1, way.Length - 1)].Place);
        var middle = before + after;
        if (middle.LengthSquared() < 0.1f) middle = after; // it turns back
        middle.Normalize();
        float stretch = Math.Max(0.6f, Vector2.Dot(middle, after));
        return new Vector2(middle.Y, -middle.X) * (0.5f / stretch);
    }

    static Vector2 Direction(Vector2 a, Vector2 b) => a == b ? Vector2.UnitY : Vector2.Normalize(b - a);
}
