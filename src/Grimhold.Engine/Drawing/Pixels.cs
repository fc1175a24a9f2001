using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>
/// A picture in memory: red, green, blue, alpha, premultiplied. It lies outside the collected heap, which would keep the room
/// of every street that was ever read; Dispose gives it back.
/// </summary>
sealed unsafe class Pixels : IDisposable
{
    public readonly int Width, Height;
    uint* data;

    public Pixels(int width, int height, bool clear = false)
    {
        (Width, Height) = (width, height);
        nuint bytes = (nuint)checked(width * height * sizeof(uint));
        data = (uint*)(clear ? NativeMemory.AllocZeroed(bytes) : NativeMemory.Alloc(bytes));
        LargeBlocks.Hasten(data, bytes);
    }

    public Span<uint> All => data is null ? throw new ObjectDisposedException(nameof(Pixels)) : new(data, Width * Height);
    public Span<byte> Bytes => MemoryMarshal.AsBytes(All);
    public Span<uint> Row(int y) => All.Slice(y * Width, Width);

    public void Dispose()
    {
        NativeMemory.Free(data);
        data = null;
    }

    /// <summary>Makes a picture of stripes that nobody overlooks, for what is missing.</summary>
    public static Pixels Placeholder()
    {
        var p = new Pixels(100, 100);
        for (int y = 0; y < 100; y++)
            for (int x = 0; x < 100; x++) p.Row(y)[x] = (x + y) / 20 % 2 == 0 ? 0xffd040ff : 0xffffffff;
        return p;
    }

    public void TurnGrey()
    {
        foreach (ref uint p in All)
        {
            uint grey = ((p & 255) * 77 + (p >> 8 & 255) * 150 + (p >> 16 & 255) * 29) >> 8;
            p = p & 0xff000000 | grey * 0x010101;
        }
    }

    /// <summary>Turns premultiplied colours back into plain ones, as others outside the game expect them.</summary>
    public void DivideByAlpha()
    {
        foreach (ref uint p in All)
            if (p >> 24 is var a and > 0 and < 255)
                p = a << 24 | Math.Min(255, (p >> 16 & 255) * 255 / a) << 16 | Math.Min(255, (p >> 8 & 255) * 255 / a) << 8
                    | Math.Min(255, (p & 255) * 255 / a);
    }

    /// <summary>Puts this picture into a larger one: transparent all around, or with its edges continued.</summary>
    public Pixels In(int width, int height, int x, int y, bool extend = false)
    {
        var larger = new Pixels(width, height, clear: !extend);
        for (int row = 0; row < Height; row++) Row(row).CopyTo(larger.Row(y + row)[x..]);
        if (!extend) return larger;
        for (int row = y; row < y + Height; row++)
        {
            var all = larger.Row(row);
            all[..x].Fill(all[x]);
            all[(x + Width)..].Fill(all[x + Width - 1]);
        }
        for (int row = 0; row < y; row++) larger.Row(y).CopyTo(larger.Row(row));
        for (int row = y + Height; row < height; row++) larger.Row(y + Height - 1).CopyTo(larger.Row(row));
        return larger;
    }

    /// <summary>
    /// Makes a copy that is half as wide and high; each new pixel is the mean of four. An odd edge goes on into nothing, or is continued.
    /// </summary>
    public Pixels Half(bool extend = false)
    {
        var half = new Pixels((Width + 1) / 2, (Height + 1) / 2);
        for (int y = 0; y < half.Height; y++)
        {
            var upper = Row(2 * y);
            var beyond = extend ? upper : default;
            var lower = 2 * y + 1 < Height ? Row(2 * y + 1) : beyond;
            var to = half.Row(y);
            int whole = lower.IsEmpty ? 0 : Width / 2;
            for (int x = 0; x < whole; x++) to[x] = Mean(upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]);
            for (int x = whole; x < to.Length; x++)
                to[x] = Mean(At(upper, 2 * x), At(upper, 2 * x + 1), At(lower, 2 * x), At(lower, 2 * x + 1));
        }
        return half;

        uint At(Span<uint> row, int x)
        {
            if (x < row.Length) return row[x];
            return extend ? row[^1] : 0;
        }
    }

    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint mask = 0xff00ff;
        uint even = (a & mask) + (b & mask) + (c & mask) + (d & mask) + 0x20002;
        uint odd = (a >> 8 & mask) + (b >> 8 & mask) + (c >> 8 & mask) + (d >> 8 & mask) + 0x20002;
        return even >> 2 & mask | (odd >> 2 & mask) << 8;
    }
}
