namespace Grimhold;

/// <summary>Darkens the screen but for one thing, and keeps presses from everything else.</summary>
public sealed class Spotlight : Component
{
    const float Margin = 12, RingEdge = 10, Closes = 0.35f, From = 500;

    /// <summary>The dark around the light, and the ring on its edge.</summary>
    public Node left, right, above, below, ring;

    /// <summary>The dark on both sides of <see cref="Other"/>, that between it and the light, and its ring.</summary>
    public Node leftOfOther, rightOfOther, between, otherRing;

    /// <summary>The lid over the light, which takes the presses when it is on.</summary>
    public Node lid;

    /// <summary>Set it if what is lit is only to be looked at, and not to be pressed.</summary>
    public bool IsShut { set => lid.IsOn = value; }

    Node? target;
    float since; // real seconds that it shines there

    /// <summary>The node that is lit; without one all is dark.</summary>
    public Node? Target
    {
        get => target.OrNull();
        set
        {
            if (ReferenceEquals(target, value)) return;
            target = value;
            since = 0;
        }
    }

    /// <summary>What else can be pressed meanwhile, somewhere above the light; it is not dark either.</summary>
    public Node? Other { get; set; }

    /// <summary>The lit place, in the frame of this node.</summary>
    public Rect Light { get; private set; }

    /// <summary>The place that a node takes, in the frame of the spotlight.</summary>
    public Rect PlaceOf(Node lit) => lit.Box!.Rect.Through(lit.Matrix).Through(Node.Matrix.Inverse());

    public bool Holds(Vector2 pixel) =>
        Target is not null
            && Rect.Around(Pointer.PixelOf(Node, new(Light.Left, Light.Bottom)), Pointer.PixelOf(Node, new(Light.Right, Light.Top)))
                .Contains(pixel);

    protected override void OnLateFrame()
    {
        since += GameTime.RealDelta;
        var room = Node.Box!.Rect;
        Rect light = new(room.Centre.X, room.Top, 0, 0), other = light;
        if (Target is { } lit)
        {
            float open = Math.Max(0, 1 - since / Closes);
            light = PlaceOf(lit).Grown(Margin + From * open * open);
            if (open == 0 && Other.OrNull() is { IsActive: true } free) other = PlaceOf(free);
        }
        Light = light;
        ring.IsOn = light.Width > 0;
        Put(ring, light.Grown(RingEdge));
        otherRing.IsOn = other.Width > 0;
        Put(otherRing, other.Grown(RingEdge));
        Put(below, Between(room.Left, room.Bottom, room.Right, light.Bottom));
        Put(left, Between(room.Left, light.Bottom, light.Left, light.Top));
        Put(right, Between(light.Right, light.Bottom, room.Right, light.Top));
        Put(between, Between(room.Left, light.Top, room.Right, other.Bottom));
        Put(leftOfOther, Between(room.Left, other.Bottom, other.Left, other.Top));
        Put(rightOfOther, Between(other.Right, other.Bottom, room.Right, other.Top));
        Put(above, Between(room.Left, other.Top, room.Right, room.Top));
    }

    static Rect Between(float left, float bottom, float right, float top) =>
        new(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));

    static void Put(Node part, Rect place) => (part.Box!.Size, part.Position) = (place.Size, place.Centre);
}
