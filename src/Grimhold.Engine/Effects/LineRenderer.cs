namespace Grimhold.Engine;

/// <summary>A line through points of the world, with a picture along it: beams, aiming aids, ways on a map, lightning.</summary>
public sealed class LineRenderer : Renderer, IShowsSprite, IUsesSprites
{
    const float FlickerTime = 0.05f, FlickerStep = 40; // seconds; design pixels between two bends

    readonly List<Vector2> points = [];
    Knot[] way = new Knot[8];
    int count;

    /// <summary>The picture along the line; none: plain colour.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>The width of the line in design pixels; 0: as the picture is.</summary>
    public float Width { get; set; }

    /// <summary>Whether the points count in the node's own frame and move with it.</summary>
    public bool IsOwnFrame { get; set; }

    /// <summary>Whether the picture comes again and again in its own length; else it is stretched over the whole line.</summary>
    public bool Repeats { get; set; }

    /// <summary>How many lengths of the picture run along the line in a second.</summary>
    public float Scroll { get; set; }

    /// <summary>
    /// The number of pieces of a curve. Above 0, four points are the start, its handle, the end's handle and the end of the curve.
    /// </summary>
    public int CurvePieces { get; set; }

    /// <summary>How many design pixels the line jumps to the sides. Above 0 it is a bolt.</summary>
    public float Flicker { get; set; }

    public bool Glows { get; set; }

    /// <summary>The points of the line when it is made; later SetPoints changes them.</summary>
    public Vector2[] Points
    {
        get => [.. points];
        set
        {
            points.Clear();
            points.AddRange(value);
        }
    }

    public void SetPoints(params ReadOnlySpan<Vector2> places)
    {
        points.Clear();
        points.AddRange(places);
    }

    public override Rect LocalBounds
    {
        get
        {
            if (points.Count == 0) return default;
            var r = Rect.Around(points[0], points[^1]);
            foreach (var p in points) r = r.With(Rect.Around(p, p));
            r = r.Grown(WidthNow / 2);
            return IsOwnFrame ? r : r.Through(Node.Matrix.Inverse());
        }
    }

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        if (Sprite != null) to.Add(Repeats ? Sprite.Tile : Sprite);
    }

    float UnitNow => IsOwnFrame ? Unit : 1 / Camera.UnitPixels;
    float WidthNow => (Width > 0 ? Width : Sprite?.Size.X ?? 4) * UnitNow;

    protected internal override void Draw(Painter to)
    {
        if (points.Count < 2 || Tint.A == 0) return;
        count = 0;
        if (CurvePieces > 0 && points.Count == 4)
            for (int i = 0; i <= CurvePieces; i++) Add(OnCurve(i / (float)CurvePieces));
        else foreach (var p in points) Add(p);
        if (Flicker > 0) Jump();
        var matrix = IsOwnFrame ? Node.Matrix : Affine.Identity;
        var cell = Sprite is null ? to.Atlas.White : to.CellOf(Repeats ? Sprite.Tile : Sprite);
        if (cell is null) return;
        float length = Repeats && Sprite != null ? Sprite.Size.Y * UnitNow * (Width > 0 ? Width / Sprite.Size.X : 1) : 0;
        Strand.Draw(to, cell, matrix, way.AsSpan(0, count), length, -(float)(GameTime.Now * Scroll % 1), to.Mix(Tint, Glows), Overlay);
    }

    void Add(Vector2 p)
    {
        if (count == way.Length) Array.Resize(ref way, count * 2);
        way[count++] = new(p, WidthNow);
    }

    Vector2 OnCurve(float t)
    {
        float u = 1 - t;
        return points[0] * (u * u * u) + points[1] * (3 * u * u * t) + points[2] * (3 * u * t * t) + points[3] * (t * t * t);
    }

    /// <summary>
    /// Bends the line anew every moment, as lightning does. The draws are its own: what is seen must not change what happens.
    /// </summary>
    void Jump()
    {
        var (from, end) = (way[0].Place, way[count - 1].Place);
        float length = Vector2.Distance(from, end);
        int bends = Math.Clamp((int)(length / (FlickerStep * UnitNow)), 2, 60);
        if (length <= 0) return;
        var along = (end - from) / length;
        uint seed = (uint)(GameTime.Real / FlickerTime) * 2654435761 + (uint)GetHashCode();
        count = 0;
        for (int i = 0; i <= bends; i++)
        {
            seed = seed * 1664525 + 1013904223;
            float jump = i == 0 || i == bends ? 0 : ((seed >> 8) / (float)(1 << 23) - 1) * Flicker * UnitNow;
            Add(from + along * (length * i / bends) + new Vector2(along.Y, -along.X) * jump);
        }
    }
}
