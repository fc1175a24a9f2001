using System.Runtime.InteropServices;
using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>Finds and reads the pictures that the build rendered. Works without a window and from any thread.</summary>
public static class PictureFiles
{
    public static PictureInfo? Find(string name) => ContentFiles.Index.Pictures.GetValueOrDefault(name);

    public static RigInfo? FindRig(string name) => ContentFiles.Index.Rigs.GetValueOrDefault(name);

    public static IEnumerable<PictureInfo> All => ContentFiles.Index.Pictures.Values;

    public static IEnumerable<RigInfo> AllRigs => ContentFiles.Index.Rigs.Values;

    /// <summary>Reads a picture into PixelWidth x PixelHeight pixels of four bytes: red, green, blue, alpha, premultiplied.</summary>
    public static void Read(PictureInfo picture, Span<byte> rgba)
    {
        rgba = rgba[..(picture.PixelWidth * picture.PixelHeight * 4)];
        if (picture.Pieces is [{ X: 0, Y: 0 } only] && only.Width == picture.PixelWidth && only.Height == picture.PixelHeight)
        {
            using var reader = new PixelReader(only);
            var to = MemoryMarshal.Cast<byte, uint>(rgba);
            for (var rows = reader.Read(); rows.Length > 0; rows = reader.Read())
            {
                rows.CopyTo(to);
                to = to[rows.Length..];
            }
            return;
        }
        rgba.Clear();
        Compose(picture, rgba);
    }

    /// <summary>
    /// Lays the pieces of a picture over each other. Skia does it, at full speed in developer builds, too. The order of the
    /// colours does not matter to it, but in its own order it is eight times faster.
    /// </summary>
    static unsafe void Compose(PictureInfo picture, Span<byte> rgba)
    {
        static SKImageInfo Info(int width, int height) => new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        fixed (byte* below = rgba)
        {
            using var surface = SKSurface.Create(Info(picture.PixelWidth, picture.PixelHeight), (nint)below, picture.PixelWidth * 4);
            foreach (var piece in picture.Pieces)
            {
                using var reader = new PixelReader(piece);
                int y = piece.Y;
                for (var rows = reader.Read(); rows.Length > 0; rows = reader.Read())
                    fixed (uint* above = rows)
                    {
                        int height = rows.Length / piece.Width;
                        using var image = SKImage.FromPixels(Info(piece.Width, height), (nint)above, piece.Width * 4);
                        surface.Canvas.DrawImage(image, piece.X, y, SKSamplingOptions.Default);
                        surface.Flush();
                        y += height;
                    }
            }
        }
    }
}
