namespace Grimhold.Engine;

/// <summary>
/// Pictures as wide as the design fill windows of any shape: they go on a little and sink into night. At the sides their rim
/// is mirrored, too narrow for anything to be seen twice; above and below their last line goes on.
/// </summary>
static class Backdrop
{
    const float Rim = 170, Reach = 540; // design pixels until it is night: at the sides, and above and below
    static readonly Color night = new(0x14, 0x10, 0x3a);

    /// <summary>One of the game's own, not what a camera sees or a player has sent.</summary>
    public static bool Is(Sprite sprite) => sprite.Picture is not null && sprite.Size.X == Canvas.Size.X;

    /// <summary>The sprite that is really drawn.</summary>
    public static Sprite Shown(Sprite sprite) => Is(sprite) ? sprite.Tile : sprite;

    /// <summary>The matrix leads from design pixels round the picture's pivot to the world.</summary>
    public static void Draw(Painter to, Sprite sprite, Affine matrix, Color tint, Color overlay)
    {
        if (to.CellOf(sprite.Tile) is not { } cell) return;
        var (area, size, colour, untinted) = (sprite.Tile.Area, sprite.Size, to.Mix(tint), to.Mix(Color.White with { A = tint.A }));
        float middle = (0.5f - sprite.Pivot.X) * size.X; // of the picture, seen from its pivot
        var (low, high) = (area.Bottom, area.Top);
        var free = Screen.Area.Size - Canvas.Size;
        float above = Reaches(to, matrix, high, 1) ? free.Y / 2 : 0, below = Reaches(to, matrix, low, -1) ? free.Y / 2 : 0;
        float left = area.Left - middle, right = left + area.Width, half = size.X / 2;
        Column(left, right, left, right);
        if (free.X <= 0) return;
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
            return new() { X = x + middle, Y = y, U = u, V = v, Colour = Color.Lerp(colour, untinted, dark), Overlay = overlay.A == 0 ? new(night, dark) : Color.Lerp(overlay, night, dark) };
        }
    }

    /// <summary>Ends where the design ends, above or below.</summary>
    static bool Reaches(Painter to, in Affine matrix, float y, int side)
    {
        float edge = to.Target.Height / 2 - side * Canvas.Size.Y / 2 * Screen.Scale;
        return MathF.Abs((to.View * matrix).Apply(new(0, y)).Y - edge) < 3;
    }
}
