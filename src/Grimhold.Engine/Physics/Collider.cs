namespace Grimhold.Engine;

/// <summary>
/// A shape that finds hits; nothing pushes or falls. A contact needs a Body on one side; a child's collider also reports to
/// the components beside the body above it.
/// </summary>
public abstract class Collider : Component
{
    internal Body? body;
    internal int id = -1; // place in the list of those that are on
    internal int since; // the step in which it went on
    internal readonly List<Component> listeners = [];
    internal bool listens, listenersKnown;
    internal readonly List<Bodies.Contact> contacts = [];

    /// <summary>The way from the node's origin to the middle of the shape, in the node's own frame.</summary>
    public Vector2 Offset { get; set; }

    internal abstract Shape MakeShape(in Affine m);

    /// <summary>The shape where it is now in the world.</summary>
    internal Shape ShapeNow => MakeShape(Node.Matrix);

    public Rect Bounds => ShapeNow.Box;
    public Vector2 Centre => Node.ToWorld(Offset);

    /// <summary>The point of this shape that lies nearest to a place.</summary>
    public Vector2 ClosestPoint(Vector2 to) => ShapeNow.ClosestPoint(to);

    /// <summary>The body that carries this shape, if any.</summary>
    public Body? Body => body.OrNull();

    internal void FindListeners()
    {
        listenersKnown = true;
        listeners.Clear();
        body = Node.GetAbove<Body>();
        Add(Node);
        if (body is not null && !ReferenceEquals(body.Node, Node)) Add(body.Node);
        listens = listeners.Count > 0;

        void Add(Node n)
        {
            foreach (var c in n.components)
                if ((c.kind.Has & ComponentKind.Hooks.Contact) != 0) listeners.Add(c);
        }
    }

    protected static float Scale(in Affine m) => MathF.Sqrt(MathF.Max(m.A * m.A + m.B * m.B, m.C * m.C + m.D * m.D));
}

public sealed class CircleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    internal override Shape MakeShape(in Affine m)
    {
        var c = m.Apply(Offset);
        return Shape.Capsule(c, c, Radius * Scale(m));
    }
}

public sealed class BoxCollider : Collider
{
    public Vector2 Size { get; set; } = Vector2.One;

    internal override Shape MakeShape(in Affine m) =>
        Shape.Quad(m.Apply(Offset), m.ApplyDirection(new(Size.X / 2, 0)), m.ApplyDirection(new(0, Size.Y / 2)));
}

/// <summary>A shape with round ends. It stands upright unless it is wider than high.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector2 Size { get; set; } = new(1, 2);

    internal override Shape MakeShape(in Affine m)
    {
        bool lies = Size.X > Size.Y;
        float r = MathF.Min(Size.X, Size.Y) / 2, half = MathF.Max(Size.X, Size.Y) / 2 - r;
        var along = lies ? new Vector2(half, 0) : new Vector2(0, half);
        return Shape.Capsule(m.Apply(Offset - along), m.Apply(Offset + along), r * Scale(m));
    }
}
