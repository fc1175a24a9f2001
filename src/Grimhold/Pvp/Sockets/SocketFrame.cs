using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Grimhold;

/// <summary>
/// Packs messages into frames, and reads them out of these. Reading blocks until the frame is whole, in however many pieces it comes.
/// The end of the stream is an IOException; a frame that makes no sense is read to its end and is an InvalidDataException, so the next one
/// can follow.
/// </summary>
static class SocketFrame
{
    public static byte[] Request(IEnumerable<JsonObject> messages) =>
        QuorlClientUtil.packRequest(JsonSerializer.Serialize(new { req = messages }));

    /// <summary>Reads a reply: its length, which counts itself, too, and the packed body.</summary>
    public static string ReadReply(Stream stream) =>
        Text(Read(stream, QuorlClientUtil.byteArrayToShort(Read(stream, 2)) - 2), isPacked: true);

    /// <summary>
    /// Reads a reply of the older kind: a byte that means nothing, the length of what follows, a flag that is 1 for gzip, and the body.
    /// </summary>
    public static string ReadOldReply(Stream stream)
    {
        int length = QuorlClientUtil.byteArrayToShort(Read(stream, 3).AsSpan(1));
        bool isPacked = Read(stream, Math.Min(length, 1)) is [1];
        return Text(Read(stream, length - 1), isPacked);
    }

    /// <summary>The messages in a reply; none in a text that is no reply.</summary>
    public static JsonElement[] Messages(string reply)
    {
        try
        {
            return JsonElement.Parse(reply).TryGetProperty(MessageKey.responses, out var messages) ? [.. messages.EnumerateArray()] : [];
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { return []; }
    }

    /// <summary>A value of a message, a number as text, too; empty if the message has no such key.</summary>
    public static string Value(JsonElement message, string key)
    {
        try { return message.TryGetProperty(key, out var value) ? value.ToString() : ""; }
        catch (InvalidOperationException) { return ""; }
    }

    static byte[] Read(Stream stream, int count)
    {
        var bytes = new byte[count >= 0 ? count : throw new InvalidDataException("a frame shorter than its own head")];
        stream.ReadExactly(bytes);
        return bytes;
    }

    static string Text(byte[] body, bool isPacked)
    {
        var plain = isPacked ? QuorlClientUtil.GzipDecompress(body) : body;
        string text = Encoding.UTF8.GetString(plain);
        QuorlClientUtil.ClearBytesArrays(body);
        QuorlClientUtil.ClearBytesArrays(plain);
        return text;
    }
}
