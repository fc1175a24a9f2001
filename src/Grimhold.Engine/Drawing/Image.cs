namespace Grimhold.Engine;

/// <summary>From which side, or round which way from the top, a picture appears.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>
/// A picture that fills its box on a canvas. One with slices keeps its edges in shape; filled in part from a side, it becomes
/// shorter instead of being cut, as bars do.
/// </summary>
public sealed class Image : Renderer, IShowsSprite, IFilled, IMeasured, IUsesSprites
{
    Sprite? sprite;
    float fill = 1;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            bool fits = sprite?.Size == value?.Size;
            sprite = value;
            if (!fits) Node?.Changed();
        }
    }

    /// <summary>The picture that is drawn in place of Sprite for the moment: a button's pressed or disabled one.</summary>
    [NotCopied] internal Sprite? StandIn { get; set; }

    /// <summary>How much of the picture appears, 0 to 1; what is not a number shows 0.</summary>
    public float Fill
    {
        get => fill;
        set => fill = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    public FillFrom FillFrom { get; set; }

    /// <summary>Whether the picture fits into the box as a whole instead of being stretched.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>Whether the picture is drawn without colours, as what is disabled looks.</summary>
    public bool IsGrey { get; set; }

    /// <summary>The size of the sliced edges, 1 as drawn. 0: as drawn, or smaller where the box is too small for them.</summary>
    public float SliceScale { get; set; }

    public override Rect LocalBounds => Node.Box?.Rect ?? default;

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        if (sprite != null) Backdrop.AddTo(to, sprite);
    }

    public Vector2 Measure(float width) => sprite?.Size ?? Vector2.Zero;

    protected internal override void Draw(Painter to)
    {
        if ((StandIn ?? this.sprite) is not { } sprite || fill <= 0 || Tint.A == 0) return;
        if (Backdrop.Is(sprite) && LocalBounds.Size == sprite.Size)
        {
            Backdrop.Draw(to, sprite,
                Node.Matrix * Affine.Of(LocalBounds.Centre + (sprite.Pivot - new Vector2(0.5f)) * sprite.Size, 0, Vector2.One),
                Tint, Overlay);
            return;
        }
        sprite = IsGrey ? sprite.Grey : Backdrop.Shown(sprite); // the one that was read ahead
        if (to.CellOf(sprite) is not { } cell) return;
        var box = LocalBounds;
        if (KeepsAspect)
        {
            var size = sprite.Size * Math.Min(box.Width / sprite.Size.X, box.Height / sprite.Size.Y);
            box = new(box.Centre.X - size.X / 2, box.Centre.Y - size.Y / 2, size.X, size.Y);
        }
        if (fill < 1 && FillFrom >= FillFrom.Clockwise) DrawRound(to, cell, sprite, box);
        else if (sprite.Slices.IsNone) DrawWhole(to, cell, sprite, box);
        else DrawSliced(to, cell, sprite, box);
    }

    Rect Filled(in Rect r, float share, float least = 0) => FillFrom switch
    {
        FillFrom.Left => new(r.X, r.Y, Math.Max(r.Width * share, least), r.Height),
        FillFrom.Right => new(r.Right - Math.Max(r.Width * share, least), r.Y, Math.Max(r.Width * share, least), r.Height),
        FillFrom.Bottom => new(r.X, r.Y, r.Width, Math.Max(r.Height * share, least)),
        FillFrom.Top => new(r.X, r.Top - Math.Max(r.Height * share, least), r.Width, Math.Max(r.Height * share, least)),
        _ => r,
    };

    /// <summary>Where the visible part of a picture lies when the whole fills a box.</summary>
    static Rect Place(Sprite sprite, in Rect box)
    {
        var k = box.Size / sprite.Size;
        var corner = new Vector2(box.X, box.Y) + (new Vector2(sprite.Area.X, sprite.Area.Y) + sprite.Pivot * sprite.Size) * k;
        return new(corner.X, corner.Y, sprite.Area.Width * k.X, sprite.Area.Height * k.Y);
    }

    void DrawWhole(Painter to, Cell cell, Sprite sprite, in Rect box)
    {
        var area = Place(sprite, box);
        var seen = area;
        if (fill < 1)
        {
            var free = Filled(box, fill);
            float x = Math.Max(free.X, area.X), y = Math.Max(free.Y, area.Y);
            seen = new(x, y, Math.Min(free.Right, area.Right) - x, Math.Min(free.Top, area.Top) - y);
            if (seen.Width <= 0 || seen.Height <= 0) return;
        }
        to.Part(cell, to.View * Node.Matrix, seen, (seen.X - area.X) / area.Width, (seen.Right - area.X) / area.Width,
            (seen.Y - area.Y) / area.Height, (seen.Top - area.Y) / area.Height, to.Mix(Tint), Overlay);
    }

    void DrawSliced(Painter to, Cell cell, Sprite sprite, Rect box)
    {
        float k = EdgeScale(sprite, box, SliceScale);
        var s = sprite.Slices;
        if (fill < 1) box = Filled(box, fill, (FillFrom <= FillFrom.Right ? s.Left + s.Right : s.Bottom + s.Top) * k);
        DrawSliced(to, cell, sprite, to.View * Node.Matrix, box, k, to.Mix(Tint), Overlay);
    }

    /// <summary>How large the edges of a sliced picture are in a box: as asked, if the box has room for them.</summary>
    internal static float EdgeScale(Sprite sprite, in Rect box, float asked = 0)
    {
        var s = sprite.Slices;
        var edges = new Vector2(s.Left + s.Right, s.Bottom + s.Top);
        float k = asked > 0 ? asked : Math.Min(1, edges.Y > 0 ? box.Height / sprite.Size.Y : 1);
        return Math.Min(k, Math.Min(edges.X > 0 ? box.Width / edges.X : k, edges.Y > 0 ? box.Height / edges.Y : k));
    }

    /// <summary>Draws a sliced picture into a box, whose matrix leads to the window.</summary>
    internal static void DrawSliced(Painter to, Cell cell, Sprite sprite, in Affine matrix, in Rect box, float k, Color colour,
        Color overlay)
    {
        var s = sprite.Slices;
        var corner = new Vector2(sprite.Area.X, sprite.Area.Y) + sprite.Pivot * sprite.Size; // of what is visible
        Span<Strip> columns = stackalloc Strip[3], rows = stackalloc Strip[3];
        Cut(columns, corner.X, sprite.Area.Width, sprite.Size.X, s.Left, s.Right, k, box.X, box.Width);
        Cut(rows, corner.Y, sprite.Area.Height, sprite.Size.Y, s.Bottom, s.Top, k, box.Y, box.Height);
        foreach (var y in rows)
            foreach (var x in columns)
                if (x.Length > 0 && y.Length > 0)
                    to.Part(cell, matrix, new(x.At, y.At, x.Length, y.Length), x.From, x.To, y.From, y.To, colour, overlay);
    }

    /// <summary>A stretch of the box, and the shares of the picture that it shows.</summary>
    readonly record struct Strip(float At, float Length, float From, float To);

    /// <summary>
    /// Cuts one direction of a sliced picture into three strips. Edges keep their length, the middle takes the rest:
    /// it is stretched, or cut short.
    /// </summary>
    static void Cut(Span<Strip> strips, float seenFrom, float seen, float size, float low, float high, float k, float start, float length)
    {
        float middle = size - low - high, room = length - (low + high) * k, lost = Math.Max(0, middle - room / k) / 2;
        strips[0] = Between(seenFrom, low, start + seenFrom * k, start + low * k);
        strips[1] = Between(low + lost, size - high - lost, start + low * k, start + length - high * k);
        strips[2] = Between(size - high, seenFrom + seen, start + length - high * k, start + length + (seenFrom + seen - size) * k);

        Strip Between(float from, float to, float a, float b) => new(a, b - a, (from - seenFrom) / seen, (to - seenFrom) / seen);
    }

    /// <summary>
    /// Draws a part of the picture as a pie from the top: its rim runs along the box, through the corners that the angle has passed.
    /// </summary>
    void DrawRound(Painter to, Cell cell, Sprite sprite, in Rect box)
    {
        var area = Place(sprite, box);
        var (colour, opening) = (to.Mix(Tint), new Opening(area));
        Span<Corner> rim = stackalloc Corner[7], one = stackalloc Corner[8], two = stackalloc Corner[8];
        int n = 0;
        Add(rim, 0, box);
        foreach (float corner in (ReadOnlySpan<float>)[0.125f, 0.375f, 0.625f, 0.875f])
            if (corner < fill) Add(rim, corner, box);
        Add(rim, fill, box);
        for (int i = 0; i + 1 < n; i++)
        {
            ReadOnlySpan<Corner> slice = [At(box.Centre), rim[i], rim[i + 1]];
            to.Shape(cell, Node.Matrix, opening.Cut(slice, one, two));
        }

        void Add(Span<Corner> rim, float turn, in Rect box)
        {
            // On a square of 2 x 2, clockwise from the middle of the upper side.
            float t = turn * 8;
            float x, y;
            if (t < 1) (x, y) = (t, 1);
            else if (t < 3) (x, y) = (1, 2 - t);
            else if (t < 5) (x, y) = (4 - t, -1);
            else if (t < 7) (x, y) = (-1, t - 6);
            else (x, y) = (t - 8, 1);
            if (FillFrom == FillFrom.CounterClockwise) x = -x;
            rim[n++] = At(box.Centre + new Vector2(x * box.Width, y * box.Height) / 2);
        }

        Corner At(Vector2 p) => new()
        {
            X = p.X,
            Y = p.Y,
            Colour = colour,
            Overlay = Overlay,
            U = cell.Left + (p.X - area.X) / area.Width * (cell.Right - cell.Left),
            V = cell.Bottom + (p.Y - area.Y) / area.Height * (cell.Top - cell.Bottom),
        };
    }
}
