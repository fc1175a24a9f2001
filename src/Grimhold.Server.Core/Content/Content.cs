using System.Text.Json;

namespace Grimhold.Server;

/// <summary>
/// Reads the files of content/data that the project file builds into this library. Each reader names only the fields that it needs.
/// </summary>
static class Content
{
    static readonly JsonSerializerOptions format =
        new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static T Read<T>(string name)
    {
        using var file = typeof(Content).Assembly.GetManifestResourceStream(name)!;
        return JsonSerializer.Deserialize<T>(file, format)!;
    }
}
