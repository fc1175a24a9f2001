using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Grimhold.Engine;

/// <summary>
/// Turns records into text and back. Keys are the exact names of public fields and properties; what the text leaves out, or gives as
/// null, keeps the value that the record's constructor gives; unknown keys are skipped. Enumerations are read by name or number.
/// Malformed text is a JsonException for the caller. The library's own mapping compiles code for each member at its first use: all
/// definition files take it a third of a second at the start of the game, six times as long as this one.
/// </summary>
public static class Json
{
    static readonly JsonReaderOptions lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    // Readable texts; nothing of this goes into a web page.
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly JsonWriterOptions pretty = plain with { Indented = true };

    public static T Read<T>(string text) => Read<T>(Encoding.UTF8.GetBytes(text));

    public static T Read<T>(ReadOnlySpan<byte> utf8) => (T)Read(typeof(T), utf8);

    public static object Read(Type type, ReadOnlySpan<byte> utf8)
    {
        if (utf8.StartsWith("\uFEFF"u8)) utf8 = utf8[3..];
        var reader = new Utf8JsonReader(utf8, lenient);
        try
        {
            reader.Read();
            var value = JsonForm.Of(type).Read(ref reader) ?? throw new JsonException($"null instead of a {type.Name}");
            reader.Read(); // complains of anything that follows
            return value;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException or OverflowException)
        {
            long line = utf8[..(int)reader.TokenStartIndex].Count((byte)'\n');
            throw new JsonException($"line {line + 1}: {e.Message}", null, line, null, e);
        }
    }

    public static string Write<T>(T value, bool indented = false) => Write(typeof(T), value, indented);

    public static string Write(Type type, object? value, bool indented)
    {
        var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, indented ? pretty : plain)) JsonForm.Of(type).Write(writer, value);
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }
}
