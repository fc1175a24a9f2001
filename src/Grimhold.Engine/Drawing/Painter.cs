using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// <summary>
/// What renderers draw with. Colours are given as they look, not premultiplied; the alphas of the groups above come on top
/// by themselves, and what lies outside the masks above is cut off.
/// </summary>
public sealed class Painter
{
    internal readonly QuadBatch Batch;
    internal readonly Atlas Atlas;

    internal Painter(GraphicsDevice device)
    {
        Batch = new(device);
        Atlas = new(device);
    }

    /// <summary>The transformation from the world to pixels of the target, y down.</summary>
    internal Affine View;
    internal float Alpha = 1;
    internal Opening Opening;

    /// <summary>The screen to which everything drawn at the moment belongs. A screen within another one is part of that.</summary>
    internal AppearsWhole? Screen;

    /// <summary>The whole target in pixels.</summary>
    internal Rect Target;

    // ---------------------------------------------------------------- pictures

    /// <summary>
    /// Draws a picture with its pivot on the matrix's origin. Scale leads from design pixels to the units that the matrix starts
    /// from; below 0 it mirrors. What glows adds its light to what lies behind.
    /// </summary>
    public void Draw(Sprite sprite, in Affine matrix, Vector2 scale, Color tint, Color overlay = default, bool glows = false)
    {
        if (CellOf(sprite) is not { } cell) return;
        var area = sprite.Area;
        Quad(cell, View * matrix, new(area.Left * scale.X, area.Bottom * scale.Y), new(area.Right * scale.X, area.Top * scale.Y),
            Mix(tint, glows), overlay);
    }

    /// <summary>Finds the sprite's pixels; none if they come with the next attempt at this frame.</summary>
    internal Cell? CellOf(Sprite sprite) => Atlas.CellOf(sprite);

    /// <summary>
    /// The colour as the card wants it: premultiplied, and faded by the groups above. Light that adds itself has no alpha.
    /// </summary>
    internal Color Mix(Color tint, bool glows = false)
    {
        float a = tint.A * Alpha / 255;
        if (a >= 1) return glows ? new(tint.R, tint.G, tint.B, (byte)0) : tint;
        return new((byte)(tint.R * a + 0.5f), (byte)(tint.G * a + 0.5f), (byte)(tint.B * a + 0.5f),
            glows ? (byte)0 : (byte)(a * 255 + 0.5f));
    }

    // ---------------------------------------------------------------- quads, in pixels

    /// <summary>
    /// Draws the whole cell in a rectangle between its lower left and its upper right corner, which the matrix leads to pixels.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Quad(Cell cell, in Affine matrix, Vector2 from, Vector2 to, Color colour, Color overlay)
    {
        var sides = Vector128.Create(from.X, from.X, to.X, to.X);
        Quad(cell.Texture, matrix.Apply(sides, Vector128.Create(from.Y)), matrix.Apply(sides, Vector128.Create(to.Y)),
            Vector128.Create(cell.Left, cell.Top, cell.Right, cell.Bottom), colour, overlay);
    }

    /// <summary>
    /// Draws a part of a texture. lower and upper: x and y of the left corner, then of the right one. part: left, top,
    /// right and bottom in the texture.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Quad(Texture2D texture, Vector128<float> lower, Vector128<float> upper, Vector128<float> part, Color colour, Color overlay)
    {
        if (Opening.IsOn)
        {
            Cut(texture, lower, upper, part, colour, overlay);
            return;
        }
        var q = Batch.Add(texture); // the card leaves out what lies beside the target
        Fill(q, lower, upper, part + Vector128.Create(Batch.Apart, 0, Batch.Apart, 0), colour, overlay);
    }

    /// <summary>Fills the corners of a quad, from the lower left counter-clockwise.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Fill(Span<Corner> q, Vector128<float> lower, Vector128<float> upper, Vector128<float> part, Color colour, Color overlay)
    {
        var (below, above) = (Vector128.Shuffle(part, Vector128.Create(0, 3, 2, 3)), Vector128.Shuffle(part, Vector128.Create(0, 1, 2, 1)));
        q[3].Set(upper, above, 0, colour, overlay);
        q[0].Set(lower, below, 0, colour, overlay);
        q[1].Set(lower, below, 1, colour, overlay);
        q[2].Set(upper, above, 1, colour, overlay);
    }

    void Cut(Texture2D texture, Vector128<float> lower, Vector128<float> upper, Vector128<float> part, Color colour, Color overlay)
    {
        Span<Corner> q = stackalloc Corner[4];
        Fill(q, lower, upper, part, colour, overlay);
        if (Opening.Holds(q)) Batch.Add(texture, q[0], q[1], q[2], q[3]);
        else Polygon(texture, q);
    }

    /// <summary>Draws a cell without any turn, in its own size.</summary>
    internal void Upright(Cell cell, Vector2 corner, Vector2 size, Color colour, Color overlay) =>
        Quad(cell, Affine.Identity, new(corner.X, corner.Y + size.Y), new(corner.X + size.X, corner.Y), colour, overlay);

    /// <summary>Draws any convex shape, cut to the masks above.</summary>
    internal void Polygon(Texture2D texture, ReadOnlySpan<Corner> shape)
    {
        Span<Corner> one = stackalloc Corner[shape.Length + 4], two = stackalloc Corner[shape.Length + 4];
        scoped ReadOnlySpan<Corner> cut = Opening.IsOn ? Opening.Cut(shape, one, two) : shape;
        for (int i = 1; i + 1 < cut.Length; i += 2) Batch.Add(texture, cut[0], cut[i], cut[i + 1], cut[Math.Min(i + 2, cut.Length - 1)]);
    }

    /// <summary>Draws a convex shape whose corners count in a node's own frame.</summary>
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

    /// <summary>
    /// Draws a part of a cell, given as shares of its width and height from the lower left, in a rectangle
    /// that the matrix leads to pixels.
    /// </summary>
    internal void Part(Cell cell, in Affine matrix, in Rect to, float left, float right, float bottom, float top, Color colour,
        Color overlay)
    {
        float w = cell.Right - cell.Left, h = cell.Top - cell.Bottom;
        var sides = Vector128.Create(to.Left, to.Left, to.Right, to.Right);
        Quad(cell.Texture, matrix.Apply(sides, Vector128.Create(to.Bottom)), matrix.Apply(sides, Vector128.Create(to.Top)),
            Vector128.Create(cell.Left + w * left, cell.Bottom + h * top, cell.Left + w * right, cell.Bottom + h * bottom),
            colour, overlay);
    }
}
