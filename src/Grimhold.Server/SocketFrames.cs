using System.Buffers.Binary;
using System.IO.Compression;
using System.Text.Json;

namespace Grimhold.Server;

/// <summary>
/// Reads and writes the frames of sockets: JSON under gzip behind a length of 16 bits, high byte first. Each of the three layouts
/// counts that length in its own way.
/// </summary>
static class SocketFrames
{
    const int LargestText = 64 << 10, MostMessages = 16;

    /// <summary>Reads a frame with requests, whose length counts the body alone. Throws for a frame that is none.</summary>
    public static async Task<JsonElement[]> ReadRequest(Stream stream, CancellationToken cancel)
    {
        var length = new byte[2];
        await stream.ReadExactlyAsync(length, cancel);
        var body = new byte[BinaryPrimitives.ReadUInt16BigEndian(length)];
        await stream.ReadExactlyAsync(body, cancel);

        using var gzip = new GZipStream(new MemoryStream(body), CompressionMode.Decompress);
        return JsonElement.Parse(gzip.ReadAtMost(LargestText)) is { ValueKind: JsonValueKind.Object } request
            && request.TryGetProperty("req", out var messages) && messages.ValueKind == JsonValueKind.Array
            && messages.GetArrayLength() <= MostMessages
                ? [.. messages.EnumerateArray()] : throw new InvalidDataException("no request");
    }

    /// <summary>Writes a frame with replies, whose length counts itself, too.</summary>
    public static byte[] Reply(List<SocketReply> replies)
    {
        var body = Body(replies);
        return [.. Length(body.Length + 2), .. body];
    }

    /// <summary>
    /// Writes a frame with replies in the old layout: a byte that nobody reads, the length of what
    /// follows, and the flag that says gzip.
    /// </summary>
    public static byte[] OldReply(List<SocketReply> replies)
    {
        var body = Body(replies);
        return [0, .. Length(body.Length + 1), 1, .. body];
    }

    static byte[] Length(int length) => [(byte)(length >> 8), (byte)length];

    static byte[] Body(List<SocketReply> replies)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
            JsonSerializer.Serialize(gzip, new { res = replies }, Answer.Format);
        return packed.ToArray();
    }
}
