namespace Grimhold.Engine;

/// <summary>
/// Pictures as wide as the design fill windows of any shape: at the sides they go on mirrored, above and below their last
/// line goes on. It gets darker the farther out, so that the eye stays in the middle.
/// </summary>
static class Backdrop
{
    const float Darkest = 0.2f, Reach = 540; // design pixels until it is that dark
    const int Strips = 4; // of a mirrored copy; the light changes evenly within each

    public static bool Is(Sprite sprite) => sprite.Size.X == Canvas.Size.X;

    /// <summary>The sprite that is really drawn.</summary>
    public static Sprite Shown(Sprite sprite) => Is(sprite) ? sprite.Tile : sprite;

    /// <summary>The matrix leads from design pixels round the picture's pivot to the world.</summary>
    public static void Draw(Painter to, Sprite sprite, Affine matrix, Color tint, Color overlay)
    {
        if (to.CellOf(sprite.Tile) is not { } cell) return;
        var (area, size, colour) = (sprite.Tile.Area, sprite.Size, to.Mix(tint));
        float middle = (0.5f - sprite.Pivot.X) * size.X; // of the picture, seen from its pivot
        var (low, high) = (area.Bottom, area.Top);
        var free = Screen.Area.Size - Canvas.Size;
        int copies = (int)MathF.Ceiling(free.X / 2 / size.X - 0.001f);
        float above = Reaches(to, matrix, high, 1) ? free.Y / 2 : 0, below = Reaches(to, matrix, low, -1) ? free.Y / 2 : 0;
        for (int copy = -copies; copy <= copies; copy++)
        {
            int strips = copy == 0 ? 1 : Strips;
            for (int i = 0; i < strips; i++)
            {
                float s = i / (float)strips, e = (i + 1) / (float)strips;
                float l = Turned(area.Left - middle + area.Width * s, copy, size.X), r = Turned(area.Left - middle + area.Width * e, copy, size.X);
                float u = cell.Left + (cell.Right - cell.Left) * s, v = cell.Left + (cell.Right - cell.Left) * e;
                Fill(l, r, low, high, u, v, cell.Bottom, cell.Top);
                if (above > 0) Fill(l, r, high, high + above, u, v, cell.Top, cell.Top);
                if (below > 0) Fill(l, r, low - below, low, u, v, cell.Bottom, cell.Bottom);
            }
        }

        void Fill(float l, float r, float b, float t, float u, float v, float lower, float upper) =>
            to.Shape(cell, matrix, [At(l, b, u, lower), At(r, b, v, lower), At(r, t, v, upper), At(l, t, u, upper)]);

        Corner At(float x, float y, float u, float v)
        {
            float beyond = Math.Max(Math.Abs(x) - size.X / 2, Math.Max(y - high, low - y));
            float light = beyond <= 1 ? 1 : Math.Max(Darkest, 1 - (1 - Darkest) * beyond / Reach);
            return new() { X = x + middle, Y = y, U = u, V = v, Colour = light == 1 ? colour : new((int)(colour.R * light), (int)(colour.G * light), (int)(colour.B * light), (int)colour.A), Overlay = overlay };
        }
    }

    static float Turned(float x, int copy, float size) => copy * size + (copy % 2 == 0 ? x : -x);

    /// <summary>Ends where the design ends, above or below.</summary>
    static bool Reaches(Painter to, in Affine matrix, float y, int side)
    {
        float edge = to.Target.Height / 2 - side * Canvas.Size.Y / 2 * Screen.Scale;
        return MathF.Abs((to.View * matrix).Apply(new(0, y)).Y - edge) < 3;
    }
}
