namespace Grimhold.Engine;

/// <summary>
/// Draws pictures that are as wide as the design so that they fill windows of any shape: they go on a little and sink into night. At
/// the sides their rim is mirrored, too narrow for anything to be seen twice; above and below their last line goes on.
/// </summary>
static class Backdrop
{
    const float Rim = 170, Reach = 540; // design pixels until it is night: at the sides, and above and below
    static readonly Color night = new(0x14, 0x10, 0x3a);

    /// <summary>
    /// Whether a sprite is a backdrop: one of the game's own pictures, as wide as the design, not what a
    /// camera sees or a player has sent.
    /// </summary>
    public static bool Is(Sprite sprite) => sprite.Picture is not null && sprite.Size.X == Canvas.Size.X;

    /// <summary>The sprite that is really drawn for this one.</summary>
    public static Sprite Shown(Sprite sprite) => Is(sprite) ? sprite.Tile : sprite;

    /// <summary>Adds all sprites that are drawn for this one in a window of the present shape.</summary>
    public static void AddTo(ICollection<Sprite> all, Sprite sprite)
    {
        all.Add(Shown(sprite));
        if (!Is(sprite) || Beside(sprite) is not var (left, right)) return;
        all.Add(left);
        all.Add(right);
    }

    /// <summary>
    /// The pictures that continue a backdrop at both sides, if the window has room for them. A window of 608 x 1080
    /// is a pixel wider than the design.
    /// </summary>
    static (Sprite Left, Sprite Right)? Beside(Sprite sprite) => Outward.Room > LeastRoom ? sprite.Beside : null;

    /// <summary>Draws how the picture goes on at one side: a little darker than the screen, the farther the more.</summary>
    static void DrawBeside(Painter to, Sprite sprite, int side, Affine matrix, Vector2 middle, float half, Color colour, Color untinted,
        Color overlay)
    {
        if (to.CellOf(sprite) is not { } cell) return;
        var area = sprite.Area;
        float centre = side * (half + sprite.Size.X / 2), end = half + sprite.Size.X;
        float l = area.Left + centre, r = area.Right + centre, window = Screen.Area.Width / 2;
        // Quickly a little darker, then slowly: the eye stays on the screen.
        float near = side * (half + Near), share = (near - l) / (r - l), u = cell.Left + (cell.Right - cell.Left) * share;
        Fill(l, near, cell.Left, u);
        Fill(near, r, u, cell.Right);
        if (window > end)
        {
            // Only the widest displays see beyond the picture: there it is mirrored.
            float back = (cell.Right - cell.Left) * Math.Min((window - end) / sprite.Size.X, 1);
            if (side < 0) Fill(-window, -end, cell.Left + back, cell.Left);
            else Fill(end, window, cell.Right, cell.Right - back);
        }

        void Fill(float l, float r, float u, float v) =>
            to.Shape(cell, matrix, [At(l, area.Bottom, u, cell.Bottom), At(r, area.Bottom, v, cell.Bottom), At(r, area.Top, v, cell.Top),
                At(l, area.Top, u, cell.Top)]);

        Corner At(float x, float y, float u, float v)
        {
            float away = Math.Abs(x) - half,
                dark = Math.Clamp(away / Near, 0, 1) * NearDim + Math.Clamp((away - Near) / (sprite.Size.X - Near), 0, 1) * (Dim - NearDim);
            return new()
            {
                X = x + middle.X,
                Y = y + middle.Y,
                U = u,
                V = v,
                Colour = Color.Lerp(colour, untinted, dark),
                Overlay = Darkened(overlay, dark)
            };
        }
    }

    /// <summary>The colour laid over a place so that it sinks into night; dark: how far, 0 to 1.</summary>
    static Color Darkened(Color overlay, float dark) => overlay.A == 0 ? new(night, dark) : Color.Lerp(overlay, night, dark);

    const float LeastRoom = 8, Near = 420, NearDim = 0.3f, Dim = 0.72f; // at the end of what lies beside the screen

    /// <summary>
    /// Draws a backdrop with all that continues it. The matrix leads from design pixels round the picture's pivot to the world.
    /// </summary>
    public static void Draw(Painter to, Sprite sprite, Affine matrix, Color tint, Color overlay)
    {
        if (to.CellOf(sprite.Tile) is not { } cell) return;
        var area = sprite.Tile.Area;
        var size = sprite.Size;
        var colour = to.Mix(tint);
        var untinted = to.Mix(Color.White with { A = tint.A });
        float middle = (0.5f - sprite.Pivot.X) * size.X; // of the picture, seen from its pivot
        var (low, high) = (area.Bottom, area.Top);
        var free = Screen.Area.Size - Canvas.Size;
        float above = Reaches(to, matrix, high, 1) ? free.Y / 2 : 0, below = Reaches(to, matrix, low, -1) ? free.Y / 2 : 0;
        float left = area.Left - middle, right = left + area.Width, half = size.X / 2;
        Column(left, right, left, right);
        if (free.X <= 0 || IsCutToColumn(to)) return;
        if (Beside(sprite) is var (before, after))
        {
            var centre = new Vector2(middle, (0.5f - sprite.Pivot.Y) * size.Y);
            DrawBeside(to, before, -1, matrix, centre, half, colour, untinted, overlay);
            DrawBeside(to, after, 1, matrix, centre, half, colour, untinted, overlay);
            return;
        }
        Side(-1, left);
        Side(1, right);

        // What does not reach the design's edge has no rim there.
        void Side(int side, float edge)
        {
            if (edge * side < half - 1) return;
            float inner = side * (half - Math.Min(Rim, area.Width)), dark = 2 * side * half - inner;
            Column(edge, dark, edge, inner);
            if (free.X / 2 > Rim) Column(dark, side * (half + free.X / 2 + Rim), inner, inner);
        }

        // Between two places it shows what the picture has between two others.
        void Column(float l, float r, float from, float until)
        {
            float u = U(from), v = U(until);
            Fill(l, r, low, high, u, v, cell.Bottom, cell.Top);
            if (above > 0) Fill(l, r, high, high + above, u, v, cell.Top, cell.Top);
            if (below > 0) Fill(l, r, low - below, low, u, v, cell.Bottom, cell.Bottom);
        }

        float U(float x) => cell.Left + (cell.Right - cell.Left) * (x - left) / area.Width;

        void Fill(float l, float r, float b, float t, float u, float v, float lower, float upper) =>
            to.Shape(cell, matrix, [At(l, b, u, lower), At(r, b, v, lower), At(r, t, v, upper), At(l, t, u, upper)]);

        Corner At(float x, float y, float u, float v)
        {
            float dark = Math.Clamp(Math.Max((Math.Abs(x) - half) / Rim, Math.Max(y - high, low - y) / Reach), 0, 1);
            // Night is the same behind a wall that reddens under blows as behind the street.
            return new()
            {
                X = x + middle,
                Y = y,
                U = u,
                V = v,
                Colour = Color.Lerp(colour, untinted, dark),
                Overlay = Darkened(overlay, dark)
            };
        }
    }

    /// <summary>
    /// Whether the backdrop is seen through an opening, so that nothing beside the screen's column needs to be read for it.
    /// </summary>
    static bool IsCutToColumn(Painter to)
    {
        float half = Canvas.Size.X / 2 * Screen.Scale + 1, middle = to.Target.Width / 2;
        return to.Opening.IsOn && to.Opening.Rect.Left > middle - half && to.Opening.Rect.Right < middle + half;
    }

    /// <summary>Whether a picture's edge at this height ends where the design ends, above or below.</summary>
    static bool Reaches(Painter to, in Affine matrix, float y, int side)
    {
        float edge = to.Target.Height / 2 - side * Canvas.Size.Y / 2 * Screen.Scale;
        return MathF.Abs((to.View * matrix).Apply(new(0, y)).Y - edge) < 3;
    }
}
