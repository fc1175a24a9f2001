using System.Text.Json;

namespace Grimhold.Content;

static class JsonText
{
    public static readonly JsonSerializerOptions Options = new() { IncludeFields = true, ReadCommentHandling = JsonCommentHandling.Skip };

    /// <summary>Makes readers pass over the remarks that data and texts may hold.</summary>
    public static readonly JsonReaderOptions Comments = new() { CommentHandling = JsonCommentHandling.Skip };

    public static T Read<T>(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(file), Options)!;
        }
        catch (JsonException e)
        {
            throw At(file, e);
        }
    }

    /// <summary>Checks whether a file is JSON at all; what it should hold is checked where it is used.</summary>
    public static void Check(string file)
    {
        try
        {
            var reader = new Utf8JsonReader(File.ReadAllBytes(file), Comments);
            while (reader.Read()) { }
        }
        catch (JsonException e)
        {
            throw At(file, e);
        }
    }

    static Fault At(string file, JsonException e) =>
        new(file, (int)(e.LineNumber ?? 0) + 1, (int)(e.BytePositionInLine ?? 0) + 1,
            e.Message.Split(" LineNumber:")[0].Split(" Path:")[0]);
}
