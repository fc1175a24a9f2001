namespace Grimhold.Engine;

/// Pictures as large as the design fill windows of any shape: beyond their edges they go on mirrored, and darker the farther
/// out, so that the eye stays in the middle.
static class Backdrop
{
    const float Darkest = 0.2f, Reach = 540; // design pixels until it is that dark
    const int Strips = 4;

    public static bool Is(Sprite sprite) => sprite.Size == Canvas.Size;

    /// The sprite that is really drawn.
    public static Sprite Shown(Sprite sprite) => Is(sprite) ? sprite.Tile : sprite;

    /// The matrix leads from design pixels round the picture's pivot to the world.
    public static void Draw(Painter to, Sprite sprite, in Affine matrix, Color tint, Color overlay)
    {
        if (to.CellOf(sprite.Tile) is not { } cell) return;
        var (area, size, colour) = (sprite.Tile.Area, sprite.Size, to.Mix(tint));
        var middle = (new Vector2(0.5f) - sprite.Pivot) * size; // of the picture, seen from its pivot
        var rect = new Rect(area.X - middle.X, area.Y - middle.Y, area.Width, area.Height);
        var free = Screen.Area;
        int aside = Copies(free.Width, size.X), above = Copies(free.Height, size.Y);
        for (int row = -above; row <= above; row++)
            for (int column = -aside; column <= aside; column++)
            {
                var (l, r) = Turned(rect.Left, rect.Right, column, size.X);
                var (b, t) = Turned(rect.Bottom, rect.Top, row, size.Y);
                int strips = column == 0 ? 1 : Strips; // light changes evenly within one
                for (int i = 0; i < strips; i++)
                {
                    float s = i / (float)strips, e = (i + 1) / (float)strips, from = l + (r - l) * s, end = l + (r - l) * e;
                    float u = cell.Left + (cell.Right - cell.Left) * s, v = cell.Left + (cell.Right - cell.Left) * e;
                    to.Shape(cell, matrix, [At(from, b, u, cell.Bottom), At(end, b, v, cell.Bottom), At(end, t, v, cell.Top), At(from, t, u, cell.Top)]);
                }
            }

        Corner At(float x, float y, float u, float v)
        {
            float beyond = Math.Max(Math.Abs(x) - size.X / 2, Math.Abs(y) - size.Y / 2);
            float light = beyond <= 1 ? 1 : Math.Max(Darkest, 1 - (1 - Darkest) * beyond / Reach);
            return new() { X = x + middle.X, Y = y + middle.Y, U = u, V = v, Colour = light == 1 ? colour : new((int)(colour.R * light), (int)(colour.G * light), (int)(colour.B * light), (int)colour.A), Overlay = overlay };
        }
    }

    /// How many more it takes on each side.
    static int Copies(float window, float size) => (int)MathF.Ceiling((window / size - 1) / 2 - 0.001f);

    static (float, float) Turned(float from, float end, int copy, float size) =>
        copy % 2 == 0 ? (from + copy * size, end + copy * size) : (copy * size - from, copy * size - end);
}
