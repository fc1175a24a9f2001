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

    /// <summary>Writes data as it is, and answers where it lies.</summary>
    public FilePart Add(ReadOnlySpan<byte> data)
    {
        long at = stream.Position;
        stream.Write(data);
        return new("", at, data.Length, data.Length);
    }

    public FilePart Add(Packed data) => Add(data.Data) with { Size = data.Size };

    public FilePart Pack(ReadOnlySpan<byte> data) => Add(new Packed(data));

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
