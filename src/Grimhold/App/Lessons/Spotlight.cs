namespace Grimhold;

/// <summary>Darkens the screen but for one thing, and keeps presses from everything else.</summary>
public sealed class Spotlight : Component
{
    const float Margin = 12, RingEdge = 10, Closes = 0.35f, From = 500;

    /// <summary>By how much the dark parts overlap: nobody sees it, but no press slips through between them.</summary>
    const float Seam = 0.01f;

    /// <summary>The dark around the light, and the ring on its edge.</summary>
    public Node left, right, above, below, ring;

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
        var light = new Rect(room.Centre.X, room.Top, 0, 0);
        if (Target is { } lit)
        {
            float open = Math.Max(0, 1 - since / Closes);
            light = PlaceOf(lit).Grown(Margin + From * open * open);
        }
        Light = light;
        ring.IsOn = light.Width > 0;
        Put(ring, light.Grown(RingEdge));
        Put(left, Between(room.Left, room.Bottom, light.Left, room.Top));
        Put(right, Between(light.Right, room.Bottom, room.Right, room.Top));
        Put(above, Between(light.Left - Seam, light.Top, light.Right + Seam, room.Top));
        Put(below, Between(light.Left - Seam, room.Bottom, light.Right + Seam, light.Bottom));
    }

    static Rect Between(float left, float bottom, float right, float top) =>
        new(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));

    static void Put(Node part, Rect place) => (part.Box!.Size, part.Position) = (place.Size, place.Centre);
}
