/*
 * Loads a stretch of a file into memory. The Read that returns an array makes the buffer and hands
 * it to the one that fills a span, which gets its bytes through Fill. Write and the static Read
 * carry the record itself through a binary stream.
 */
using System.IO.Compression;

namespace Grimhold.Engine;

/// A stretch of a file, deflated if Length is smaller than Size. Size -1: the whole file as it is at that moment.
public readonly record struct Stored(string File, long Offset, int Length, int Size)
{
    public static Stored Whole(string file) => new(file, 0, -1, -1);

    public byte[] Read()
    {
        if (Size < 0) return System.IO.File.ReadAllBytes(File);
        var all = new byte[Size];
        Read(all);
        return all;
    }

    public void Read(Span<byte> into)
    {
        using var file = System.IO.File.OpenHandle(File);
        // Equal sizes mean plain bytes: 100 of 100 are copied straight, 60 of 100 are inflated.
        if (Length == Size)
        {
            Fill(file, into);
            return;
        }
        // The pool may hand out a longer array, so only its first Length bytes count.
        var packed = System.Buffers.ArrayPool<byte>.Shared.Rent(Length);
        try
        {
            Fill(file, packed.AsSpan(0, Length));
            using var inflate = new DeflateStream(new MemoryStream(packed, 0, Length), CompressionMode.Decompress);
            inflate.ReadExactly(into);
        }
        finally
        {
            System.Buffers.ArrayPool<byte>.Shared.Return(packed);
        }
    }

    void Fill(Microsoft.Win32.SafeHandles.SafeFileHandle file, Span<byte> into)
    {
        for (long at = Offset; into.Length > 0;)
        {
            // One call may bring fewer bytes than asked for; 0 means the file has ended.
            int read = RandomAccess.Read(file, into, at);
            if (read == 0) throw new EndOfStreamException($"{File} is cut short");
            into = into[read..];
            at += read;
        }
    }

    internal void Write(BinaryWriter w)
    {
        w.Write(File);
        w.Write(Offset);
        w.Write(Length);
        w.Write(Size);
    }

    internal static Stored Read(BinaryReader r, string own)
    {
        var file = r.ReadString();
        // An empty name stands for own; the numbers follow in the order of Write.
        return new(file == "" ? own : file, r.ReadInt64(), r.ReadInt32(), r.ReadInt32());
    }
}
