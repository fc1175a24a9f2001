using System.Runtime.InteropServices;
using Grimhold.Content;
using Grimhold.Engine;
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Draws the game's own pictures and figures onto a canvas, without a window.</summary>
static class Stage
{
    const float Tick = 1 / 60f;
    static readonly Dictionary<PictureInfo, SKImage> images = [];
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKSurface New(float width, float height, SKColor back)
    {
        var s = SKSurface.Create(new SKImageInfo((int)width, (int)height, SKColorType.Rgba8888, SKAlphaType.Premul));
        s.Canvas.Clear(back);
        return s;
    }

    public static void Save(SKSurface s, string file)
    {
        using var image = s.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data!.SaveTo(stream);
    }

    /// <summary>The pixels of a picture, without its empty border.</summary>
    public static SKImage Image(PictureInfo picture)
    {
        if (images.TryGetValue(picture, out var image)) return image;
        var pixels = new byte[picture.PixelWidth * picture.PixelHeight * 4];
        PictureFiles.Read(picture, pixels);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        image = SKImage.FromPixelCopy(new SKImageInfo(picture.PixelWidth, picture.PixelHeight, SKColorType.Rgba8888, SKAlphaType.Premul),
            pin.AddrOfPinnedObject(), picture.PixelWidth * 4);
        pin.Free();
        return images[picture] = image;
    }

    /// <summary>Draws a whole picture with its upper left corner at 0,0, in its own size.</summary>
    public static void Draw(SKCanvas c, PictureInfo picture)
    {
        if (picture.PixelWidth == 0) return;
        c.DrawImage(Image(picture),
            SKRect.Create(picture.Offset.X, picture.Offset.Y, picture.PixelWidth / picture.Scale, picture.PixelHeight / picture.Scale),
            smooth);
    }

    /// <summary>Draws a figure in its pose, its feet at 0,0, in design pixels.</summary>
    public static void Draw(SKCanvas c, Figure figure)
    {
        foreach (var (sprite, place, shown) in figure.Drawn())
        {
            var picture = Workshop.Picture(sprite.Name);
            // the area has a pixel of room all round
            float k = Camera.UnitPixels, edge = 1f / (picture.PixelWidth + 2), brim = 1f / (picture.PixelHeight + 2);
            using var veil = new SKPaint { Color = SKColors.White.WithAlpha((byte)(shown * 255)) };
            c.Save();
            c.Concat(new SKMatrix(place.A * k, place.C * k, place.X * k, -place.B * k, -place.D * k, -place.Y * k, 0, 0, 1));
            c.DrawImage(Image(picture), SKRect.Create(edge, brim, 1 - 2 * edge, 1 - 2 * brim), smooth, veil);
            c.Restore();
        }
    }

    /// <summary>Makes a figure that stands in the world and plays what it is told.</summary>
    public static Figure Enter(string name)
    {
        Workshop.Picture(name);
        if (PictureFiles.FindRig(name) == null) throw new ArgumentException($"{name} is no figure");
        var figure = new Node(name).Add<Figure>();
        figure.Look = name;
        figure.Node.SetParent(null);
        return figure;
    }

    public static void Wait(float seconds)
    {
        for (float t = 0; t < seconds - Tick / 2; t += Tick)
        {
            World.Now.Frame(Tick);
            World.Now.EndFrame();
        }
    }
}
