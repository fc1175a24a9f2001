using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>
/// A ready letter for numbers, so that changing numbers cost nothing: it is drawn once for a size, a look and half a pixel,
/// and coloured when it is used.
/// </summary>
sealed class Digit : IPictured
{
    const string Others = " .,:;/%+-x×!KMBTQas()e";

    readonly Face face;
    readonly char letter;
    readonly float size, part;
    readonly TextLook look;
    readonly bool isOutline;

    Digit(Face face, char letter, float size, float part, TextLook look, bool isOutline)
    {
        this.face = face;
        this.letter = letter;
        this.size = size;
        this.part = part;
        this.look = look;
        this.isOutline = isOutline;
        OriginX = (int)MathF.Ceiling(size * 0.2f) + 1;
        OriginY = (int)MathF.Ceiling(size * 0.95f) + 1;
        Size = new(MathF.Ceiling(face.WidthOf(letter) * size) + 2 * OriginX + 1, OriginY + MathF.Ceiling(size * 0.4f) + 1);
    }

    /// <summary>Finds the digit for a letter. Size is in pixels; part is the share of a pixel that it stands further right.</summary>
    public static Digit Of(Face face, char letter, float size, float part, TextLook look, bool isOutline)
    {
        int quarters = (int)MathF.Round(size * 4), step = (int)(part * 2);
        // one number, for this is asked thousands of times a frame
        int key = letter | step << 8 | (int)look << 10 | (isOutline ? 1 << 12 : 0) | quarters << 13;
        return face.Digits.TryGetValue(key, out var found) ? found
            : face.Digits[key] = new(face, letter, quarters / 4f, step / 2f, look, isOutline);
    }

    public static bool IsNumber(ReadOnlySpan<char> text)
    {
        bool hasDigit = false;
        foreach (char c in text)
            if (char.IsAsciiDigit(c)) hasDigit = true;
            else if (!Others.Contains(c)) return false;
        return hasDigit;
    }

    /// <summary>Where the left end of the baseline is, in pixels from the upper left corner.</summary>
    public int OriginX { get; }
    public int OriginY { get; }
    public Vector2 Size { get; }

    public Cell? Cell { get; set; }
    public bool IsWanted { get; set; }
    public int Work => (int)(Size.X * Size.Y) * TextBrush.Work;

    public unsafe Pixels Read()
    {
        var pixels = new Pixels((int)Size.X, (int)Size.Y, clear: true);
        using var font = new SKFont(face.Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        using var blob = SKTextBlob.Create(letter.ToString(), font);
        if (blob is null) return pixels; // a space
        fixed (uint* data = pixels.All)
        {
            using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
                (nint)data, pixels.Width * 4);
            float x = OriginX + part;
            if (isOutline)
            {
                TextBrush.Stroke(surface.Canvas, blob, x, OriginY, size, look);
                Hollow(surface.Canvas, blob, x);
            }
            else TextBrush.Fill(surface.Canvas, blob, x, OriginY, size, look, TextBrush.Shines(look) ? null : Color.White);
            surface.Canvas.Flush();
        }
        return pixels;
    }

    /// <summary>Cuts the letter out of its outline, of which only a thin rim is left below: so both can fade together.</summary>
    void Hollow(SKCanvas canvas, SKTextBlob blob, float x)
    {
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut };
        using var fill = new SKPaint { IsAntialias = true };
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2.5f, BlendMode = SKBlendMode.DstOut };
        canvas.SaveLayer(cut);
        canvas.DrawText(blob, x, OriginY, fill);
        canvas.DrawText(blob, x, OriginY, rim);
        canvas.Restore();
    }

    public override string ToString() => $"the letter {letter}";
}
