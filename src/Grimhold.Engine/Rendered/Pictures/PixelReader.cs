using System.Buffers;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>
/// Reads the pixels of a piece, some rows at a time. Most repeat a neighbour that is there already, so first come runs: a
/// neighbour's number, and how many pixels do as it does. Behind all runs lie the colours of the others, as differences to the pixel
/// above. So a drawing packs to two thirds of what it takes by itself, and comes back faster.
/// </summary>
sealed class PixelReader : IDisposable
{
    /// <summary>The kind of run whose pixels repeat none; smaller numbers are places in Back.</summary>
    public const int New = 4;
    public const int KindBits = 3, LongestRun = 1 << 8 - KindBits;
    const int Rows = 32;

    readonly byte[] file;
    readonly uint[] band;
    readonly int[] back;
    readonly int width, before;
    int run = sizeof(int), colour, kind, left, rowsLeft;

    public PixelReader(PicturePiece piece)
    {
        width = piece.Width;
        rowsLeft = piece.Height;
        before = width + 1;
        back = Back(width);
        file = ArrayPool<byte>.Shared.Rent(piece.Pixels.Size);
        piece.Pixels.Read(file.AsSpan(0, piece.Pixels.Size));
        colour = run + MemoryMarshal.Read<int>(file);
        band = ArrayPool<uint>.Shared.Rent(before + width * Rows);
        band.AsSpan(0, before + width * Rows).Clear();
    }

    /// <summary>How many pixels before this one the neighbours stand: above, before, and above to the right and left.</summary>
    public static int[] Back(int width) => [width, 1, Math.Max(1, width - 1), width + 1];

    /// <summary>Reads the next rows; none at the end. They stay until the next call.</summary>
    public Span<uint> Read()
    {
        int rows = Math.Min(rowsLeft, Rows), end = before + width * rows;
        rowsLeft -= rows;
        band.AsSpan(width * Rows, before).CopyTo(band);
        for (int i = before; i < end;)
        {
            if (left == 0)
            {
                kind = file[run] & (1 << KindBits) - 1;
                left = (file[run++] >> KindBits) + 1;
            }
            int stop = Math.Min(end, i + left);
            left -= stop - i;
            if (kind == New)
                for (; i < stop; i++) band[i] = Next(band[i - width]);
            else
                for (int from = i - back[kind]; i < stop; i++) band[i] = band[from++];
        }
        return band.AsSpan(before, width * rows);
    }

    /// <summary>A colour by its difference to another; red and blue mostly differ as green does.</summary>
    uint Next(uint above)
    {
        int green = file[colour + 1];
        uint red = (uint)(above + file[colour] + green) & 255, blue = (uint)((above >> 16) + file[colour + 2] + green) & 255;
        uint all = red | ((above >> 8) + (uint)green & 255) << 8 | blue << 16 | (above >> 24) + file[colour + 3] << 24;
        colour += sizeof(uint);
        return all;
    }

    public void Dispose()
    {
        ArrayPool<byte>.Shared.Return(file);
        ArrayPool<uint>.Shared.Return(band);
    }
}
