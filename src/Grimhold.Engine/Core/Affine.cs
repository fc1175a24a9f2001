using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

/// <summary>
/// A flat transformation: x' = A x + C y + X, y' = B x + D y + Y. A frame multiplies ten thousand of them, so the numbers lie
/// in vectors that the processor reckons with at once.
/// </summary>
public readonly struct Affine
{
    readonly Vector128<float> axes, origin; // A B C D, and X Y X Y

    public static readonly Affine Identity = new(1, 0, 0, 1, 0, 0);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Affine(float a, float b, float c, float d, float x, float y)
        : this(Vector128.Create(a, b, c, d), Vector128.Create(x, y, x, y)) { }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Affine(Vector128<float> axes, Vector128<float> origin)
    {
        this.axes = axes;
        this.origin = origin;
    }

    public float A => axes[0];
    public float B => axes[1];
    public float C => axes[2];
    public float D => axes[3];
    public float X => origin[0];
    public float Y => origin[1];

    public static float Cos(float degrees) =>
        degrees switch { 0 => 1, 180 or -180 => -1, 90 or -90 or 270 => 0, _ => MathF.Cos(degrees * (MathF.PI / 180)) };
    public static float Sin(float degrees) =>
        degrees switch { 0 or 180 or -180 => 0, 90 => 1, -90 or 270 => -1, _ => MathF.Sin(degrees * (MathF.PI / 180)) };

    /// <summary>A transformation that scales, then turns (degrees, counter-clockwise where y points up), then moves.</summary>
    public static Affine Of(Vector2 position, float degrees, Vector2 scale)
    {
        if (degrees == 0) return new(scale.X, 0, 0, scale.Y, position.X, position.Y);
        float cos = Cos(degrees), sin = Sin(degrees);
        return new(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y);
    }

    public Vector2 Origin => new(X, Y);
    public float Rotation => MathF.Atan2(B, A) * (180 / MathF.PI);
    public float Determinant => A * D - B * C;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector2 Apply(Vector2 p) => First(Apply(Vector128.Create(p.X), Vector128.Create(p.Y)));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector2 ApplyDirection(Vector2 p) => First(Turn(Vector128.Create(p.X), Vector128.Create(p.Y)));

    /// <summary>Transforms two points at once: from x1 x1 x2 x2 and y1 y1 y2 y2 to x1 y1 x2 y2.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal Vector128<float> Apply(Vector128<float> x, Vector128<float> y) => Turn(x, y) + origin;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Vector128<float> Turn(Vector128<float> x, Vector128<float> y) =>
        Vector128.Shuffle(axes, Vector128.Create(0, 1, 0, 1)) * x + Vector128.Shuffle(axes, Vector128.Create(2, 3, 2, 3)) * y;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector2 First(Vector128<float> points) => new(points[0], points[1]);

    /// <summary>Joins two transformations into one; the right one is applied first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Affine operator *(in Affine m, in Affine n) => new(m.Turn(Xs(n.axes), Ys(n.axes)), m.Apply(Xs(n.origin), Ys(n.origin)));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<float> Xs(Vector128<float> points) => Vector128.Shuffle(points, Vector128.Create(0, 0, 2, 2));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<float> Ys(Vector128<float> points) => Vector128.Shuffle(points, Vector128.Create(1, 1, 3, 3));

    /// <summary>Finds the point that this transformation leads to the given one. Most parents only move their children.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector2 Undo(Vector2 p) => axes == Identity.axes ? new(p.X - X, p.Y - Y) : Inverse().Apply(p);

    /// <summary>The transformation that undoes this one. A flat figure (scale 0) has no inverse; it answers the origin.</summary>
    public Affine Inverse()
    {
        float det = Determinant;
        if (det == 0) return default;
        float a = D / det, b = -B / det, c = -C / det, d = A / det;
        return new(a, b, c, d, -(a * X + c * Y), -(b * X + d * Y));
    }
}
