using System.IO.Compression;
using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Writes data and the index that finds it into one file. The file appears when it is complete.</summary>
sealed class PackWriter : IDisposable
{
    readonly string file, part;
    readonly FileStream stream;

    public PackWriter(string file)
    {
        this.file = file;
        part = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        stream = new(part, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 16) { Position = ContentIndex.HeadSize };
    }

    public ContentIndex Index { get; } = new();

    /// <summary>Writes data and answers where it lies. size: of what the data unpacks to, if it is deflated.</summary>
    public Stored Add(ReadOnlySpan<byte> data, int size = -1)
    {
        long at = stream.Position;
        stream.Write(data);
        return new("", at, data.Length, size < 0 ? data.Length : size);
    }

    public Stored Deflate(ReadOnlySpan<byte> data)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true)) deflate.Write(data);
        return packed.Length < data.Length ? Add(packed.GetBuffer().AsSpan(0, (int)packed.Length), data.Length) : Add(data);
    }

    public void Finish()
    {
        Index.Write(stream);
        stream.Dispose();
        File.Move(part, file, overwrite: true);
    }

    public void Dispose()
    {
        stream.Dispose();
        File.Delete(part);
    }
}
