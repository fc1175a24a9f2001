using System.Buffers;
using SkiaSharp;

namespace Grimhold.Engine;

/// The pictures that the build rendered. Works without a window and from any thread.
public static class PictureFiles
{
    public static PictureInfo? Find(string name) => ContentFiles.Index.Pictures.GetValueOrDefault(name);

    public static RigInfo? FindRig(string name) => ContentFiles.Index.Rigs.GetValueOrDefault(name);

    public static IEnumerable<PictureInfo> All => ContentFiles.Index.Pictures.Values;

    public static IEnumerable<RigInfo> AllRigs => ContentFiles.Index.Rigs.Values;

    /// Fills PixelWidth x PixelHeight pixels of four bytes: red, green, blue, alpha, premultiplied.
    public static void Read(PictureInfo picture, Span<byte> rgba)
    {
        rgba = rgba[..(picture.PixelWidth * picture.PixelHeight * 4)];
        if (picture.Pieces is [{ X: 0, Y: 0 } only] && only.Width == picture.PixelWidth && only.Height == picture.PixelHeight)
        {
            only.Pixels.Read(rgba);
            return;
        }
        rgba.Clear();
        Compose(picture, rgba);
    }

    /// Skia lays the pieces over each other, at full speed in developer builds, too. The order of the colours does not matter
    /// to it, but in its own order it is eight times faster.
    static unsafe void Compose(PictureInfo picture, Span<byte> rgba)
    {
        static SKImageInfo Info(int width, int height) => new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        fixed (byte* below = rgba)
        {
            using var surface = SKSurface.Create(Info(picture.PixelWidth, picture.PixelHeight), (nint)below, picture.PixelWidth * 4);
            foreach (var piece in picture.Pieces)
            {
                int size = piece.Width * piece.Height * 4;
                var buffer = ArrayPool<byte>.Shared.Rent(size);
                piece.Pixels.Read(buffer.AsSpan(0, size));
                fixed (byte* above = buffer)
                {
                    using var image = SKImage.FromPixels(Info(piece.Width, piece.Height), (nint)above, piece.Width * 4);
                    surface.Canvas.DrawImage(image, piece.X, piece.Y, SKSamplingOptions.Default);
                    surface.Flush();
                }
                ArrayPool<byte>.Shared.Return(buffer);
            }
        }
    }
}
