namespace Grimhold.Engine;

/// <summary>
/// The shape of a collider: either a segment with a radius (circles and capsules) or a turned box (a middle and two half axes).
/// </summary>
readonly struct Shape
{
    readonly Vector2 a, b, c; // capsule: ends; box: middle and half axes
    readonly float radius;
    readonly bool isBox;
    public readonly Rect Box;

    Shape(Vector2 a, Vector2 b, Vector2 c, float radius, bool isBox, Rect box)
    {
        this.a = a;
        this.b = b;
        this.c = c;
        this.radius = radius;
        this.isBox = isBox;
        Box = box;
    }

    public static Shape Capsule(Vector2 from, Vector2 to, float radius) =>
        new(from, to, default, radius, false, Rect.Around(from, to).Grown(radius));

    public static Shape Quad(Vector2 middle, Vector2 halfX, Vector2 halfY)
    {
        float w = MathF.Abs(halfX.X) + MathF.Abs(halfY.X), h = MathF.Abs(halfX.Y) + MathF.Abs(halfY.Y);
        return new(middle, halfX, halfY, 0, true, new(middle.X - w, middle.Y - h, 2 * w, 2 * h));
    }

    /// <summary>The way of a shape since the last step: for boxes the way of their middle, as thick as they are thin.</summary>
    public Shape Swept(Vector2 by)
    {
        if (by == Vector2.Zero) return this;
        if (!isBox) return Capsule(a - by, b, radius); // small shots: their own length is covered by the way
        return Capsule(a - by, a, MathF.Min(b.Length(), c.Length()));
    }

    public bool Meets(in Shape o)
    {
        if (!Box.Meets(o.Box)) return false;
        if (!isBox && !o.isBox) return SegmentDistanceSquared(a, b, o.a, o.b) <= (radius + o.radius) * (radius + o.radius);
        if (isBox && o.isBox) return !Apart(this, o) && !Apart(o, this);
        return isBox ? BoxMeetsCapsule(this, o) : BoxMeetsCapsule(o, this);
    }

    /// <summary>The distance of a point from the shape; 0 inside.</summary>
    public float Distance(Vector2 p) => (ClosestPoint(p) - p).Length();

    public Vector2 ClosestPoint(Vector2 p)
    {
        if (isBox)
        {
            var d = p - a;
            float x = Part(d, b), y = Part(d, c);
            return MathF.Abs(x) <= 1 && MathF.Abs(y) <= 1 ? p : a + b * Math.Clamp(x, -1, 1) + c * Math.Clamp(y, -1, 1);
        }
        var on = OnSegment(a, b, p);
        var away = p - on;
        float length = away.Length();
        return length <= radius ? p : on + away * (radius / length);
    }

    static float Part(Vector2 d, Vector2 axis)
    {
        float l = axis.LengthSquared();
        return l == 0 ? 0 : Vector2.Dot(d, axis) / l;
    }

    static Vector2 OnSegment(Vector2 a, Vector2 b, Vector2 p)
    {
        var d = b - a;
        float l = d.LengthSquared();
        return l == 0 ? a : a + d * Math.Clamp(Vector2.Dot(p - a, d) / l, 0, 1);
    }

    /// <summary>
    /// Whether a box and a capsule meet. In the box's own frame the capsule's segment is clipped against the box grown by
    /// the radius; corners stay round.
    /// </summary>
    static bool BoxMeetsCapsule(in Shape box, in Shape capsule)
    {
        float r2 = capsule.radius * capsule.radius;
        if ((box.ClosestPoint(capsule.a) - capsule.a).LengthSquared() <= r2
            || (box.ClosestPoint(capsule.b) - capsule.b).LengthSquared() <= r2) return true;
        Vector2 p = box.a - box.b - box.c, q = box.a + box.b - box.c, s = box.a + box.b + box.c, t = box.a - box.b + box.c;
        return SegmentDistanceSquared(capsule.a, capsule.b, p, q) <= r2 || SegmentDistanceSquared(capsule.a, capsule.b, q, s) <= r2
            || SegmentDistanceSquared(capsule.a, capsule.b, s, t) <= r2 || SegmentDistanceSquared(capsule.a, capsule.b, t, p) <= r2;
    }

    /// <summary>Whether some side of x parts the two boxes.</summary>
    static bool Apart(in Shape x, in Shape y)
    {
        var d = y.a - x.a;
        return Along(x.b, d, x, y) || Along(x.c, d, x, y);

        static bool Along(Vector2 axis, Vector2 d, in Shape x, in Shape y) =>
            MathF.Abs(Vector2.Dot(d, axis)) > Reach(x, axis) + Reach(y, axis);

        static float Reach(in Shape s, Vector2 axis) => MathF.Abs(Vector2.Dot(s.b, axis)) + MathF.Abs(Vector2.Dot(s.c, axis));
    }

    static float SegmentDistanceSquared(Vector2 p1, Vector2 q1, Vector2 p2, Vector2 q2)
    {
        Vector2 d1 = q1 - p1, d2 = q2 - p2, r = p1 - p2;
        float a = d1.LengthSquared(), e = d2.LengthSquared(), f = Vector2.Dot(d2, r), s = 0, t;
        if (a <= 1e-12f && e <= 1e-12f) return r.LengthSquared();
        if (a <= 1e-12f) t = Math.Clamp(f / e, 0, 1);
        else
        {
            float c = Vector2.Dot(d1, r);
            if (e <= 1e-12f)
            {
                t = 0;
                s = Math.Clamp(-c / a, 0, 1);
            }
            else
            {
                float b = Vector2.Dot(d1, d2), det = a * e - b * b;
                s = det > 1e-12f ? Math.Clamp((b * f - c * e) / det, 0, 1) : 0;
                t = (b * s + f) / e;
                if (t < 0) { t = 0; s = Math.Clamp(-c / a, 0, 1); }
                else if (t > 1) { t = 1; s = Math.Clamp((b - c) / a, 0, 1); }
            }
        }
        return (p1 + d1 * s - (p2 + d2 * t)).LengthSquared();
    }

    /// <summary>Where a ray enters, as a length along it; endless if it misses.</summary>
    public float Enter(Vector2 from, Vector2 direction, float length)
    {
        // Walks by the distance to the shape: exact enough for aiming, and one rule for all shapes.
        float at = 0;
        for (int i = 0; i < 48; i++)
        {
            var p = from + direction * at;
            float d = Distance(p);
            if (d < 1e-4f) return at;
            at += d;
            if (at > length) break;
        }
        return float.PositiveInfinity;
    }
}
