namespace Grimhold.Engine;

/// A flat transformation: x' = A x + C y + X, y' = B x + D y + Y.
public readonly struct Affine(float a, float b, float c, float d, float x, float y)
{
    public readonly float A = a, B = b, C = c, D = d, X = x, Y = y;
    public static readonly Affine Identity = new(1, 0, 0, 1, 0, 0);

    public static float Cos(float degrees) => degrees switch { 0 => 1, 180 or -180 => -1, 90 or -90 or 270 => 0, _ => MathF.Cos(degrees * (MathF.PI / 180)) };
    public static float Sin(float degrees) => degrees switch { 0 or 180 or -180 => 0, 90 => 1, -90 or 270 => -1, _ => MathF.Sin(degrees * (MathF.PI / 180)) };

    /// Scales, then turns (degrees, counter-clockwise where y points up), then moves.
    public static Affine Of(Vector2 position, float degrees, Vector2 scale)
    {
        if (degrees == 0) return new(scale.X, 0, 0, scale.Y, position.X, position.Y);
        float cos = Cos(degrees), sin = Sin(degrees);
        return new(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y);
    }

    public Vector2 Origin => new(X, Y);
    public float Rotation => MathF.Atan2(B, A) * (180 / MathF.PI);
    public float Determinant => A * D - B * C;

    public Vector2 Apply(Vector2 p) => new(A * p.X + C * p.Y + X, B * p.X + D * p.Y + Y);
    public Vector2 ApplyDirection(Vector2 p) => new(A * p.X + C * p.Y, B * p.X + D * p.Y);

    /// The right one is applied first.
    public static Affine operator *(in Affine m, in Affine n) => new(
        m.A * n.A + m.C * n.B, m.B * n.A + m.D * n.B,
        m.A * n.C + m.C * n.D, m.B * n.C + m.D * n.D,
        m.A * n.X + m.C * n.Y + m.X, m.B * n.X + m.D * n.Y + m.Y);

    /// A flat figure (scale 0) has no inverse; it answers the origin.
    public Affine Inverse()
    {
        float det = Determinant;
        if (det == 0) return new(0, 0, 0, 0, 0, 0);
        float a = D / det, b = -B / det, c = -C / det, d = A / det;
        return new(a, b, c, d, -(a * X + c * Y), -(b * X + d * Y));
    }
}
