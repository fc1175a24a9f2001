using System.IO.Compression;
using Grimhold.Engine;

namespace Grimhold.Content;

/// Writes data and the index that finds it into one file. The file appears when it is complete.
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

    /// Flat colours shrink to a fiftieth and come back faster than from any picture format.
    public Stored Add(ReadOnlySpan<byte> data)
    {
        long at = stream.Position;
        using (var deflate = new DeflateStream(stream, CompressionLevel.Optimal, leaveOpen: true)) deflate.Write(data);
        if (stream.Position - at >= data.Length)
        {
            stream.Position = at;
            stream.Write(data);
            stream.SetLength(stream.Position);
        }
        return new("", at, (int)(stream.Position - at), data.Length);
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
