namespace Grimhold.Server;

public static class Inflating
{
    /// <summary>
    /// Reads a whole stream; throws an InvalidDataException as soon as it proves longer. A few packed bytes can hold gigabytes.
    /// </summary>
    public static byte[] ReadAtMost(this Stream stream, int most)
    {
        var all = new MemoryStream();
        Span<byte> piece = stackalloc byte[4096];
        for (int read; (read = stream.Read(piece)) > 0; all.Write(piece[..read]))
            if (all.Length + read > most) throw new InvalidDataException($"more than {most} bytes when unpacked");
        return all.ToArray();
    }
}
