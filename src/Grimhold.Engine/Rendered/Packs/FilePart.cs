using System.IO.Compression;

namespace Grimhold.Engine;

/// <summary>A stretch of a file, packed if Length is smaller than Size. Size -1: the whole file as it is at that moment.</summary>
public readonly record struct FilePart(string File, long Offset, int Length, int Size)
{
    public static FilePart Whole(string file) => new(file, 0, -1, -1);

    public byte[] Read()
    {
        if (Size < 0) return System.IO.File.ReadAllBytes(File);
        var all = new byte[Size];
        Read(all);
        return all;
    }

    public void Read(Span<byte> into)
    {
        using var stream = Open();
        stream.ReadExactly(into);
    }

    /// <summary>Opens the stretch for reading it bit by bit. Only Size bytes of the stream belong to it.</summary>
    public Stream Open()
    {
        var file = ContentFiles.Open(File);
        file.Position = Offset;
        return Length == Size ? file : new BrotliStream(file, CompressionMode.Decompress);
    }

    internal void Write(BinaryWriter w)
    {
        w.Write(File);
        w.Write(Offset);
        w.Write(Length);
        w.Write(Size);
    }

    internal static FilePart Read(BinaryReader r, string own)
    {
        var file = r.ReadString();
        return new(file == "" ? own : file, r.ReadInt64(), r.ReadInt32(), r.ReadInt32());
    }
}
