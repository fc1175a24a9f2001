using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Grimhold.Server;

/// <summary>Reads a table as the game sends it: its rows, each packed and followed by "#", packed once more.</summary>
static class PackedTable
{
    const int LargestLayer = 64 << 10;

    /// <summary>Reads what is wanted of a table's first row; none if it does not decode, or is another kind of row.</summary>
    public static T? ReadFirst<T>(string payload, Func<JsonElement, T?> read) where T : class
    {
        try
        {
            using var row = JsonDocument.Parse(Unpack(Unpack(payload).TrimStart('#').Split('#', 2)[0]));
            return read(row.RootElement);
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or IOException or JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    static string Unpack(string packed)
    {
        using var stream = new ZLibStream(new MemoryStream(Convert.FromBase64String(packed)), CompressionMode.Decompress);
        return Encoding.UTF8.GetString(stream.ReadAtMost(LargestLayer));
    }
}
