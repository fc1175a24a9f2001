namespace Grimhold.Engine;

/// <summary>
/// Finds who is at a place. Answers active, switched-on colliders, once each, oldest first, with places as of now. The list form
/// fills a list of the caller's, so that nothing is allocated.
/// </summary>
public static class Area
{
    static readonly Comparison<Collider> byAge = (a, b) => a.age.CompareTo(b.age);

    public static List<Collider> Circle(Vector2 centre, float radius, LayerMask layers, List<Collider>? into = null) =>
        Find(Shape.Capsule(centre, centre, radius), layers, into);

    /// <summary>Finds the colliders that meet a box, turned by some degrees.</summary>
    public static List<Collider> Box(Vector2 centre, Vector2 size, LayerMask layers, float degrees = 0, List<Collider>? into = null)
    {
        var m = Affine.Of(centre, degrees, Vector2.One);
        return Find(Shape.Quad(centre, m.ApplyDirection(new(size.X / 2, 0)), m.ApplyDirection(new(0, size.Y / 2))), layers, into);
    }

    /// <summary>Finds the colliders that meet a capsule, which is upright before it is turned.</summary>
    public static List<Collider> Capsule(Vector2 centre, Vector2 size, LayerMask layers, float degrees = 0, List<Collider>? into = null)
    {
        bool lies = size.X > size.Y;
        float r = MathF.Min(size.X, size.Y) / 2, half = MathF.Max(size.X, size.Y) / 2 - r;
        var along = Affine.Of(default, degrees, Vector2.One).ApplyDirection(lies ? new(half, 0) : new(0, half));
        return Find(Shape.Capsule(centre - along, centre + along, r), layers, into);
    }

    public static List<Collider> Point(Vector2 at, LayerMask layers, List<Collider>? into = null) => Circle(at, 0, layers, into);

    /// <summary>Finds the nearest collider along a way, and where the way meets it.</summary>
    public static (Collider? Hit, Vector2 Point) Ray(Vector2 from, Vector2 direction, float length, LayerMask layers)
    {
        direction.Normalize();
        Collider? nearest = null;
        float best = float.PositiveInfinity;
        var way = Shape.Capsule(from, from + direction * length, 0);
        foreach (var c in World.Now.Bodies.All)
        {
            if (!layers.Has(c.Node.Layer) || c.IsGone) continue;
            var shape = c.ShapeNow;
            if (!shape.Box.Meets(way.Box)) continue;
            float at = shape.Enter(from, direction, length);
            if (at > length || at > best || at == best && nearest!.age < c.age) continue;
            (nearest, best) = (c, at);
        }
        return (nearest, nearest is null ? from + direction * length : from + direction * best);
    }

    static List<Collider> Find(in Shape shape, LayerMask layers, List<Collider>? into)
    {
        into ??= [];
        into.Clear();
        foreach (var c in World.Now.Bodies.All)
            if (layers.Has(c.Node.Layer) && !c.IsGone && c.ShapeNow.Meets(shape)) into.Add(c);
        if (into.Count > 1) into.Sort(byAge);
        return into;
    }
}
