using System.Buffers;
using System.Runtime.InteropServices;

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
        var below = MemoryMarshal.Cast<byte, uint>(rgba);
        foreach (var piece in picture.Pieces)
        {
            int size = piece.Width * piece.Height * 4;
            var buffer = ArrayPool<byte>.Shared.Rent(size);
            piece.Pixels.Read(buffer.AsSpan(0, size));
            var above = MemoryMarshal.Cast<byte, uint>(buffer.AsSpan(0, size));
            for (int y = 0; y < piece.Height; y++)
                Lay(above.Slice(y * piece.Width, piece.Width), below.Slice((piece.Y + y) * picture.PixelWidth + piece.X, piece.Width));
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    static void Lay(ReadOnlySpan<uint> above, Span<uint> below)
    {
        for (int x = 0; x < above.Length; x++)
        {
            uint a = above[x], rest = 255 - (a >> 24);
            if (rest == 255) continue;
            if (rest > 0) a += Share(below[x] & 0xff00ff, rest) | Share(below[x] >> 8 & 0xff00ff, rest) << 8;
            below[x] = a;
        }
    }

    /// Two colours of eight bits in one number, times rest / 255, rounded.
    static uint Share(uint two, uint rest)
    {
        two = two * rest + 0x800080;
        return two + (two >> 8 & 0xff00ff) >> 8 & 0xff00ff;
    }
}
