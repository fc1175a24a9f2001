namespace Grimhold.Engine;

/// <summary>An upright box, by its lower left corner and its size; y points up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Left => X;
    public float Right => X + Width;
    public float Bottom => Y;
    public float Top => Y + Height;
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);
    public Vector2 Size => new(Width, Height);

    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X <= Right && p.Y <= Top;
    public bool Meets(in Rect o) => X <= o.Right && o.X <= Right && Y <= o.Top && o.Y <= Top;
    public Rect Grown(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    public static Rect Around(Vector2 a, Vector2 b) =>
        new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Abs(a.X - b.X), MathF.Abs(a.Y - b.Y));

    /// <summary>The part that both boxes have; without any, one side is 0.</summary>
    public Rect Common(in Rect o)
    {
        float x = MathF.Max(X, o.X), y = MathF.Max(Y, o.Y);
        return new(x, y, MathF.Max(0, MathF.Min(Right, o.Right) - x), MathF.Max(0, MathF.Min(Top, o.Top) - y));
    }

    /// <summary>The box around both.</summary>
    public Rect With(in Rect o)
    {
        float x = MathF.Min(X, o.X), y = MathF.Min(Y, o.Y);
        return new(x, y, MathF.Max(Right, o.Right) - x, MathF.Max(Top, o.Top) - y);
    }

    /// <summary>The upright box around this one after a transformation.</summary>
    public Rect Through(in Affine m)
    {
        float w = MathF.Abs(m.A) * Width + MathF.Abs(m.C) * Height, h = MathF.Abs(m.B) * Width + MathF.Abs(m.D) * Height;
        var c = m.Apply(Centre);
        return new(c.X - w / 2, c.Y - h / 2, w, h);
    }
}
