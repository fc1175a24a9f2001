/*
 * Reads a flat JSON object of texts and remembers the line of each, so that At can point a fault
 * to its key. Anything but a string as a value, or a key that stands twice, ends the reading with
 * a Fault.
 */
using System.Text.Json;

namespace Grimhold.Content;

/// <summary>One file of texts: keys in order, each with its text and its line.</summary>
sealed class TextFile
{
    public string Path { get; }
    public Dictionary<string, (string Text, int Line)> Texts { get; } = [];

    public TextFile(string path)
    {
        Path = path;
        // Runs first so that broken syntax is thrown as a Fault with its place, not as the
        // reader's own exception.
        JsonText.Check(path);
        var bytes = File.ReadAllBytes(path);
        var reader = new Utf8JsonReader(bytes, JsonText.Comments);
        int line = 1;
        long counted = 0;
        string key = "";
        while (reader.Read())
        {
            // The reader tells only byte offsets, so the line breaks since the last token are
            // added up.
            line += bytes.AsSpan((int)counted, (int)(reader.TokenStartIndex - counted)).Count((byte)'\n');
            counted = reader.TokenStartIndex;
            // Only the outer braces are passed over; a nested object is no text.
            if (reader.TokenType is JsonTokenType.StartObject or JsonTokenType.EndObject && reader.CurrentDepth == 0) continue;
            if (reader.TokenType == JsonTokenType.PropertyName) key = reader.GetString()!;
            else if (reader.TokenType != JsonTokenType.String) throw new Fault(path, line, 1, $"{key} is no text");
            else if (!Texts.TryAdd(key, (reader.GetString()!, line))) throw new Fault(path, line, 1, $"{key} stands here twice");
        }
    }

    public Fault At(string key, string reason) => new(Path, Texts.TryGetValue(key, out var t) ? t.Line : 1, 1, $"{key} {reason}");
}
