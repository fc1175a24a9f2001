/*
 * Draws a label by one of two paths: short numbers digit by digit in DrawNumber, other text as one
 * picture of its letters, over an optional backing and under its icons. Draw works out the pixels
 * to a design pixel, and both paths hand that to Settle, which chooses the scale to make letters
 * for. The picture and the scales stay with the label between draws; Layout drops the picture when
 * the text or its room changes.
 */
namespace Grimhold.Engine;

public sealed partial class Label
{
    const float LargestLetters = 400; // pixels
    const float MostStretch = 1.3f;
    const float BackMargin = 14; // design pixels

    TextPicture? picture;
    float madeFor, lastScale; // pixels to the design pixel
    int lastFrame;
    bool isStill;

    protected internal override void Draw(Painter to)
    {
        if (Tint.A == 0) return;
        var m = to.View * Node.Matrix;
        // The root of the determinant is the mean scale of both axes: 2 across and 0.5 down count
        // as 1.
        float scale = MathF.Sqrt(MathF.Abs(m.Determinant)) * Unit;
        if (scale < 0.01f) return;
        if (IsNumber) DrawNumber(to, m, scale);
        else DrawText(to, m, scale);
    }

    /// <summary>
    /// D is negative because the node's y runs up and the screen's down.
    /// </summary>
    static bool IsUpright(in Affine m) => m.B == 0 && m.C == 0 && m.A > 0 && m.D < 0 && MathF.Abs(m.A + m.D) < 0.001f * m.A;

    /// <summary>The scale to draw letters for. While a widget pops up or shrinks they are stretched, and made anew when it rests.</summary>
    float Settle(Painter to, float scale)
    {
        // Only the first call in a frame updates the memory; a second would compare the scale with
        // itself.
        if (lastFrame != GameTime.Frame)
        {
            // A label not drawn in the frame before is not still, even at an equal scale.
            isStill = to.Screen is not { IsWaiting: true } && lastFrame == GameTime.Frame - 1
                && MathF.Abs(scale - lastScale) < 0.00001f * scale;
            lastFrame = GameTime.Frame;
            lastScale = scale;
        }
        // What appears a little smaller than the window asks for is most likely on its way there.
        if (madeFor == 0) madeFor = scale > Screen.Scale * 0.6f && scale < Screen.Scale * 1.1f ? Screen.Scale : scale;
        else if (isStill && MathF.Abs(scale - madeFor) > 0.002f * scale) madeFor = scale;
        // Keeps letters within 400 pixels: at a FontSize of 36 the scale ends at about 11.1.
        return MathF.Min(madeFor, LargestLetters / FontSize);
    }

    static void DrawBack(Painter to, Sprite back, in Affine m, in Rect letters, Color fade)
    {
        if (to.CellOf(back) is not { } cell) return;
        var box = new Rect(letters.X - BackMargin, letters.Y, letters.Width + 2 * BackMargin, letters.Height);
        Image.DrawSliced(to, cell, back, m, box, Image.EdgeScale(back, box), fade, default);
    }

    void DrawText(Painter to, in Affine m, float scale)
    {
        var text = Layout(Room);
        // Letters that were made while their widget was tiny would be a smear once it has grown.
        if (madeFor > 0 && scale > madeFor * MostStretch) madeFor = MathF.Max(scale * MostStretch, Screen.Scale);
        float unit = Unit, made = Settle(to, scale);
        var block = Block(text.Size);
        var (letters, fade) = (Letters, new Color(255, 255, 255, (int)Tint.A));
        if (Back is { } back && text.Runs.Count > 0) DrawBack(to, back, m, block, to.Mix(fade));
        if (text.Runs.Count > 0)
        {
            if (picture is null || picture.Scale != made || picture.Colour != letters) picture = text.PictureFor(Look, letters, made);
            if (to.Atlas.CellOf(picture) is { } cell)
            {
                var start = new Vector2(block.X, block.Top - text.Baseline * unit);
                // At its own scale the picture is set on whole pixels, which keeps its edges
                // sharp; otherwise it is stretched through the matrix.
                if (IsUpright(m) && MathF.Abs(scale - made) < 0.003f * scale)
                {
                    var at = m.Apply(start);
                    to.Upright(cell, new(MathF.Round(at.X) - picture.OriginX, MathF.Round(at.Y) - picture.OriginY), picture.Size,
                        to.Mix(fade), Overlay);
                }
                else
                {
                    float k = unit / made;
                    // OriginY counts down from the picture's top, while y runs up here, so the
                    // lower edge lies Size.Y - OriginY below the baseline.
                    to.Part(cell, m, new(start.X - picture.OriginX * k, start.Y - (picture.Size.Y - picture.OriginY) * k,
                        picture.Size.X * k, picture.Size.Y * k), 0, 1, 0, 1, to.Mix(fade), Overlay);
                }
            }
        }
        foreach (var icon in text.Icons)
        {
            var icons = Icons ?? CommonIcons;
            // An icon without a sprite is skipped, but its gap in the line stays.
            if (icon.Index >= icons.Length || icons[icon.Index] is not { } sprite) continue;
            var middle = new Affine(1, 0, 0, 1, block.X + icon.X * unit, block.Top - icon.Y * unit);
            to.Draw(sprite, Node.Matrix * middle, new(icon.Size / sprite.Size.X * unit), fade, Overlay);
        }
    }
}
