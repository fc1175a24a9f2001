namespace Grimhold.Engine;

/// <summary>Draws what a moving object leaves behind for a moment. Begins anew whenever it is switched on.</summary>
public sealed class Trail : Renderer, IShowsSprite
{
    const float Step = 0.02f; // seconds between two places

    readonly record struct Place(Vector2 At, double Time);

    readonly List<Place> places = [];
    Knot[] way = new Knot[16];

    /// <summary>The picture along the trail; none: plain colour.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>The width of the trail at the object, in design pixels; it ends in a point.</summary>
    public float Width { get; set; } = 20;
    public float Seconds { get; set; } = 0.3f;
    public bool Glows { get; set; }

    /// <summary>Forgets the trail up to now: for jumps, over which none shall lead.</summary>
    public void Clear() => places.Clear();

    protected internal override void OnEnabled() => Clear();

    protected internal override void OnAnimation()
    {
        int old = 0;
        while (old < places.Count && places[old].Time < GameTime.Now - Seconds) old++;
        places.RemoveRange(0, old);
        if (places.Count == 0 || places[^1].Time <= GameTime.Now - Step) places.Add(new(Node.WorldPosition, GameTime.Now));
    }

    public override Rect LocalBounds
    {
        get
        {
            var r = Rect.Around(Node.WorldPosition, Node.WorldPosition);
            foreach (var p in places) r = r.With(Rect.Around(p.At, p.At));
            return r.Through(Node.Matrix.Inverse());
        }
    }

    protected internal override void Draw(Painter to)
    {
        var cell = Sprite is null ? to.Atlas.White : to.CellOf(Sprite);
        if (cell is null || places.Count == 0) return;
        if (way.Length < places.Count + 1) Array.Resize(ref way, places.Count * 2);
        int n = 0;
        foreach (var p in places)
        {
            float left = Math.Clamp(1 - (float)(GameTime.Now - p.Time) / Seconds, 0, 1);
            way[n++] = new(p.At, Width / Camera.UnitPixels * left, left);
        }
        way[n++] = new(Node.WorldPosition, Width / Camera.UnitPixels);
        Strand.Draw(to, cell, Affine.Identity, way.AsSpan(0, n), 0, 0, to.Mix(Tint, Glows), Overlay);
    }
}
