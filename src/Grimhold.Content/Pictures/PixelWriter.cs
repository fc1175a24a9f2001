/*
 * Packs a box of pixels into a count of run bytes (four bytes), the runs, and then the colours. A
 * pixel equal to an earlier one at a distance listed in PixelReader.Back needs only a run; any
 * other adds its difference from the pixel above to the colours.
 */
using Grimhold.Engine;
using SkiaSharp;

namespace Grimhold.Content;

/// <summary>Writes pixels in the form that the game reads (PixelReader).</summary>
static class PixelWriter
{
    /// <summary>Writes the pixels of a box.</summary>
    public static byte[] Write(ReadOnlySpan<uint> all, int allWidth, SKRectI box)
    {
        // Zero pixels go before the box, so that its first row has something above it: at width 3
        // the box starts at 4, and the pixel above is 1.
        int width = box.Width, height = box.Height, before = width + 1;
        var pixels = new uint[before + width * height];
        for (int y = 0; y < height; y++) all.Slice((box.Top + y) * allWidth + box.Left, width).CopyTo(pixels.AsSpan(before + y * width));
        var back = PixelReader.Back(width);
        List<byte> runs = [], colours = [];
        int kind = -1, length = 0;
        for (int i = before; i < pixels.Length; i++)
        {
            int now = Kind(i);
            if (now == PixelReader.New) Add(colours, pixels[i], pixels[i - width]);
            if (now == kind && length < PixelReader.LongestRun) length++;
            else
            {
                End();
                (kind, length) = (now, 1);
            }
        }
        End();
        return [.. BitConverter.GetBytes(runs.Count), .. runs, .. colours];

        int Kind(int i)
        {
            // The first distance that matches wins, so the order of Back decides the kind.
            for (int k = 0; k < back.Length; k++)
                if (pixels[i - back[k]] == pixels[i]) return k;
            return PixelReader.New;
        }

        void End()
        {
            // The length is stored less one, above the bits of the kind: a run of 5 stores 4.
            // Nothing is open at the first call, so length 0 writes nothing.
            if (length > 0) runs.Add((byte)(kind | length - 1 << PixelReader.KindBits));
        }
    }

    static void Add(List<byte> colours, uint pixel, uint above)
    {
        // Differences wrap in a byte: 10 below 250 gives -240, stored as 16, and 250 + 16 is 10
        // again modulo 256. Taking green from the channels at bits 0 and 16 turns an equal change
        // of 5 into 0, 5, 0.
        int Difference(int bits) => (int)(pixel >> bits & 255) - (int)(above >> bits & 255);
        int green = Difference(8);
        colours.AddRange([(byte)(Difference(0) - green), (byte)green, (byte)(Difference(16) - green), (byte)Difference(24)]);
    }
}
