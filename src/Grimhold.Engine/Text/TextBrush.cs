using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>Paints letters: the outline first, a little lower once more as a shade, then the letters.</summary>
static class TextBrush
{
    /// <summary>The number of pixels of a stored picture that could be read while one of a text is painted.</summary>
    public const int Work = 4;

    public const float Outline = 0.17f, TitleOutline = 0.15f, Drop = 0.06f;
    public static readonly Color Ink = new(27, 18, 50), Wood = new(79, 45, 47);
    static readonly SKColor titleTop = new(0xfff08a | 0xff000000), titleBottom = new(0xfff3d0 | 0xff000000);
    static readonly SKColor goldTop = new(0xffe04a | 0xff000000), goldBottom = new(0xff8a2b | 0xff000000);

    public static SKColor ToSkia(Color c) => new(c.R, c.G, c.B, c.A);

    public static float OutlineOf(TextLook look) => look switch { TextLook.Page => 0, TextLook.Title => TitleOutline, _ => Outline };

    /// <summary>
    /// Paints the outline of some letters and its shade. The canvas has its origin on the baseline and counts in pixels; size is
    /// that of the letters in pixels.
    /// </summary>
    public static void Stroke(SKCanvas canvas, SKTextBlob letters, float x, float y, float size, TextLook look)
    {
        if (look == TextLook.Page) return;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = size * OutlineOf(look),
            Color = ToSkia(Ink)
        };
        canvas.DrawText(letters, x, y + size * Drop, paint);
        canvas.DrawText(letters, x, y, paint);
    }

    /// <summary>Whether letters of this look shine from top to bottom, unless they have a colour of their own.</summary>
    public static bool Shines(TextLook look) => look is TextLook.Title or TextLook.Gold;

    public static void Fill(SKCanvas canvas, SKTextBlob letters, float x, float y, float size, TextLook look, Color? colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ToSkia(colour ?? (look == TextLook.Page ? Wood : Color.White)) };
        using var shine = Shines(look) && colour is null
            ? SKShader.CreateLinearGradient(new(0, y - size * 0.72f), new(0, y),
                look == TextLook.Gold ? [goldTop, goldBottom] : [titleTop, titleBottom], SKShaderTileMode.Clamp) : null;
        if (shine != null) paint.Shader = shine;
        canvas.DrawText(letters, x, y, paint);
    }
}
