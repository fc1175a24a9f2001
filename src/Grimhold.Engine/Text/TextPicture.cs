/*
 * Draws a laid out text into a pixel buffer, all outlines first and the fills over them. The
 * constructor turns design pixels into window pixels by the scale and adds margins for marks that
 * stick out, which fixes the origin and the size. Read depends on those numbers: it makes a buffer
 * of that size, has Letters build the glyphs of each run once, and draws them in two passes, with
 * Strike adding the bar of struck runs in both.
 */
using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>A laid out text as pixels of the window, so that it stays crisp.</summary>
sealed class TextPicture : IPictured
{
    readonly TextLayout layout;
    readonly TextLook look;
    readonly int width, height;

    public TextPicture(TextLayout layout, TextLook look, Color? colour, float scale)
    {
        this.layout = layout;
        this.look = look;
        Colour = colour;
        Scale = scale;
        float size = 1;
        // The largest run sets the margins of the whole text. Starting from 1 keeps them above
        // zero when there are no runs.
        foreach (var run in layout.Runs) size = MathF.Max(size, run.Style.Size * run.Scale);
        // Marks of Thai and Vietnamese stand far out, and swashes of title letters.
        float side = size * 0.25f, above = size * 1.3f, below = size * 0.65f;
        // Rounded up with a pixel to spare. At size 40 and scale 2 this is 40 * 0.25 * 2 + 1 = 21,
        // so a layout 100 wide becomes 2 * 21 + 200 = 242 pixels.
        OriginX = (int)MathF.Ceiling(side * scale) + 1;
        OriginY = (int)MathF.Ceiling(above * scale) + 1;
        width = 2 * OriginX + (int)MathF.Ceiling(layout.Size.X * scale);
        height = OriginY + (int)MathF.Ceiling((LastBaseline - layout.Baseline + below) * scale) + 1;
    }

    float LastBaseline
    {
        get
        {
            float y = layout.Baseline;
            foreach (var run in layout.Runs) y = MathF.Max(y, run.Y);
            return y;
        }
    }

    /// <summary>The number of pixels to the design pixel.</summary>
    public float Scale { get; }

    /// <summary>Where the left end of the first baseline is, in pixels from the upper left corner.</summary>
    public int OriginX { get; }
    public int OriginY { get; }

    public Vector2 Size => new(width, height);
    public Color? Colour { get; }

    public Cell? Cell { get; set; }
    public bool IsWanted { get; set; }
    public int Work => width * height * TextBrush.Work;

    /// <summary>Reads the fonts and makes a first text, which is the slowest, while the window opens.</summary>
    public static void ReadAhead()
    {
        var layout = new TextLayout(new("Aa", 36, TextLook.Outlined, true, false, false, default, 0, Texts.Version));
        new TextPicture(layout, TextLook.Outlined, null, 1).Read().Dispose();
    }

    public unsafe Pixels Read()
    {
        var pixels = new Pixels(width, height, clear: true);
        fixed (uint* data = pixels.All)
        {
            // The surface draws straight into the pinned buffer, with rows of four bytes a pixel,
            // so it must not outlive the fixed block.
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)data,
                width * 4);
            var canvas = surface.Canvas;
            var letters = new SKTextBlob?[layout.Runs.Count];
            for (int i = 0; i < letters.Length; i++) letters[i] = Letters(layout.Runs[i]);
            // Every outline is drawn before any fill, or the outline of one run would cover the
            // letters of its neighbour.
            for (int pass = 0; pass < 2; pass++)
                for (int i = 0; i < letters.Length; i++)
                {
                    // A run without glyphs builds no blob and is skipped, its strike too.
                    if (letters[i] is not { } blob) continue;
                    var run = layout.Runs[i];
                    // Only the baseline is rounded to whole pixels; x keeps its fraction, which
                    // the subpixel font can show.
                    float x = OriginX + run.X * Scale, y = OriginY + MathF.Round((run.Y - layout.Baseline) * Scale),
                        size = run.Style.Size * run.Scale * Scale;
                    if (pass == 0) TextBrush.Stroke(canvas, blob, x, y, size, look);
                    else TextBrush.Fill(canvas, blob, x, y, size, look, run.Style.Colour ?? Colour);
                    if (run.Style.IsStruck) Strike(canvas, run, x, y, size, pass);
                }
            foreach (var blob in letters) blob?.Dispose();
            canvas.Flush();
        }
        return pixels;
    }

    SKTextBlob? Letters(in TextLayout.Run run)
    {
        float size = run.Style.Size * run.Scale * Scale;
        using var font = new SKFont(run.Face.Typeface, size)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
            Embolden = run.Style.IsBold
        };
        var places = new SKPoint[run.Word.Places.Length];
        // Places are stored as fractions of the font size, so the same word serves every size.
        for (int i = 0; i < places.Length; i++) places[i] = new(run.Word.Places[i].X * size, run.Word.Places[i].Y * size);
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(run.Word.Glyphs, font, places);
        return builder.Build();
    }

    void Strike(SKCanvas canvas, in TextLayout.Run run, float x, float y, float size, int pass)
    {
        // The bar is centred a third of the size above the baseline: at size 100 it is 9 thick and
        // spans 37.5 to 28.5 above. The outline pass widens it by half the outline on every side.
        float thick = size * 0.09f, edge = pass == 0 ? size * TextBrush.OutlineOf(look) / 2 : 0;
        if (pass == 0 && edge == 0) return;
        // The run's own colour wins, then the label's, then the default of the look.
        var colour = pass == 0 ? TextBrush.Ink : run.Style.Colour ?? Colour ?? (look == TextLook.Page ? TextBrush.Wood : Color.White);
        using var paint = new SKPaint { IsAntialias = true, Color = TextBrush.ToSkia(colour) };
        canvas.DrawRect(SKRect.Create(x - edge, y - size * 0.33f - thick / 2 - edge, run.Word.Width * size + 2 * edge, thick + 2 * edge),
            paint);
    }

    public override string ToString() => "a text";
}
