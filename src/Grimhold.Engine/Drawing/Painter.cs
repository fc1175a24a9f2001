using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// What renderers draw with. Colours are given as they look, not premultiplied; the alphas of the groups above come on top
/// by themselves, and what lies outside the masks above is cut off.
public sealed class Painter
{
    internal readonly QuadBatch Batch;
    internal readonly Atlas Atlas;

    internal Painter(GraphicsDevice device) => (Batch, Atlas) = (new(device), new(device));

    /// From the world to pixels of the target, y down.
    internal Affine View;
    internal float Alpha = 1;
    internal Opening Opening;

    /// The whole target in pixels.
    internal Rect Target;

    // ---------------------------------------------------------------- pictures

    /// A picture with its pivot on the matrix's origin. Scale leads from design pixels to the units that the matrix starts from;
    /// below 0 it mirrors. What glows adds its light to what lies behind.
    public void Draw(Sprite sprite, in Affine matrix, Vector2 scale, Color tint, Color overlay = default, bool glows = false)
    {
        if (CellOf(sprite) is not { } cell) return;
        var m = View * matrix;
        var area = sprite.Area;
        float w = area.Width * scale.X, h = area.Height * scale.Y;
        Vector2 corner = m.Apply(new(area.X * scale.X, area.Y * scale.Y)), across = new(m.A * w, m.B * w), up = new(m.C * h, m.D * h);
        Quad(cell, corner, corner + across, corner + across + up, corner + up, Mix(tint, glows), overlay);
    }

    /// The sprite's pixels; none if they come with the next attempt at this frame.
    internal Cell? CellOf(Sprite sprite) => Atlas.CellOf(sprite);

    /// Premultiplied, faded by the groups above. Light that adds itself has no alpha.
    internal Color Mix(Color tint, bool glows = false)
    {
        float a = tint.A * Alpha / 255;
        if (a >= 1) return glows ? new(tint.R, tint.G, tint.B, (byte)0) : tint;
        return new((byte)(tint.R * a + 0.5f), (byte)(tint.G * a + 0.5f), (byte)(tint.B * a + 0.5f), glows ? (byte)0 : (byte)(a * 255 + 0.5f));
    }

    // ---------------------------------------------------------------- quads, in pixels

    /// The whole cell between four corners, from the lower left counter-clockwise.
    internal void Quad(Cell cell, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color colour, Color overlay) =>
        Quad(cell.Texture, a, b, c, d, cell.Left, cell.Right, cell.Bottom, cell.Top, colour, overlay);

    void Quad(Texture2D texture, Vector2 a, Vector2 b, Vector2 c, Vector2 d, float left, float right, float bottom, float top, Color colour, Color overlay)
    {
        if (IsOutside(a, b, c, d)) return;
        if (Opening.IsOn && !Opening.Holds(a, b, c, d))
        {
            Cut(texture, a, b, c, d, left, right, bottom, top, colour, overlay);
            return;
        }
        Fill(Batch.Add(texture), a, b, c, d, left, right, bottom, top, colour, overlay);
    }

    static void Fill(Span<Corner> q, Vector2 a, Vector2 b, Vector2 c, Vector2 d, float left, float right, float bottom, float top, Color colour, Color overlay)
    {
        q[3] = new() { X = d.X, Y = d.Y, U = left, V = top, Colour = colour, Overlay = overlay };
        q[0] = new() { X = a.X, Y = a.Y, U = left, V = bottom, Colour = colour, Overlay = overlay };
        q[1] = new() { X = b.X, Y = b.Y, U = right, V = bottom, Colour = colour, Overlay = overlay };
        q[2] = new() { X = c.X, Y = c.Y, U = right, V = top, Colour = colour, Overlay = overlay };
    }

    void Cut(Texture2D texture, Vector2 a, Vector2 b, Vector2 c, Vector2 d, float left, float right, float bottom, float top, Color colour, Color overlay)
    {
        Span<Corner> q = stackalloc Corner[4];
        Fill(q, a, b, c, d, left, right, bottom, top, colour, overlay);
        Polygon(texture, q);
    }

    bool IsOutside(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        var r = Opening.IsOn ? Opening.Rect : Target;
        // Almost always the first corner of each line decides.
        return a.X <= r.X && b.X <= r.X && c.X <= r.X && d.X <= r.X || a.X >= r.Right && b.X >= r.Right && c.X >= r.Right && d.X >= r.Right
            || a.Y <= r.Y && b.Y <= r.Y && c.Y <= r.Y && d.Y <= r.Y || a.Y >= r.Top && b.Y >= r.Top && c.Y >= r.Top && d.Y >= r.Top;
    }

    /// A cell without any turn, in its own size.
    internal void Upright(Cell cell, Vector2 corner, Vector2 size, Color colour, Color overlay) =>
        Quad(cell, new(corner.X, corner.Y + size.Y), corner + size, new(corner.X + size.X, corner.Y), corner, colour, overlay);

    /// Any convex shape, cut to the masks above.
    internal void Polygon(Texture2D texture, ReadOnlySpan<Corner> shape)
    {
        Span<Corner> one = stackalloc Corner[shape.Length + 4], two = stackalloc Corner[shape.Length + 4];
        scoped ReadOnlySpan<Corner> cut = Opening.IsOn ? Opening.Cut(shape, one, two) : shape;
        for (int i = 1; i + 1 < cut.Length; i += 2)
        {
            var q = Batch.Add(texture);
            (q[0], q[1], q[2], q[3]) = (cut[0], cut[i], cut[i + 1], cut[Math.Min(i + 2, cut.Length - 1)]);
        }
    }

    /// A convex shape whose corners count in a node's own frame.
    internal void Shape(Cell cell, in Affine matrix, ReadOnlySpan<Corner> own)
    {
        var m = View * matrix;
        Span<Corner> shape = stackalloc Corner[own.Length];
        for (int i = 0; i < own.Length; i++)
        {
            var p = m.Apply(new(own[i].X, own[i].Y));
            shape[i] = own[i] with { X = p.X, Y = p.Y };
        }
        Polygon(cell.Texture, shape);
    }

    /// A part of a cell, given as shares of its width and height from the lower left, in a rectangle of the node's own frame.
    internal void Part(Cell cell, in Affine matrix, in Rect to, float left, float right, float bottom, float top, Color colour, Color overlay)
    {
        var m = View * matrix;
        float w = cell.Right - cell.Left, h = cell.Top - cell.Bottom;
        Quad(cell.Texture, m.Apply(new(to.X, to.Y)), m.Apply(new(to.Right, to.Y)), m.Apply(new(to.Right, to.Top)), m.Apply(new(to.X, to.Top)),
            cell.Left + w * left, cell.Left + w * right, cell.Bottom + h * bottom, cell.Bottom + h * top, colour, overlay);
    }
}
