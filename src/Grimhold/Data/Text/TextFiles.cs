using System.Collections.Concurrent;

namespace Grimhold;

/// <summary>The texts of content/texts: a folder for each language, a file for each folder of the game, all one table.</summary>
static class TextFiles
{
    /// <summary>The names under which the game keeps its languages, and their folders.</summary>
    public static readonly IReadOnlyDictionary<string, string> Folders = new Dictionary<string, string>
    {
        ["English"] = "en",
        ["German"] = "de",
        ["French"] = "fr",
        ["Spanish"] = "es",
        ["Portuguese"] = "pt",
        ["Brazilians"] = "pt",
        ["Indonesian"] = "id",
        ["Vietnamese"] = "vi",
        ["Russian"] = "ru",
        ["Thai"] = "th",
        ["Korean"] = "ko",
        ["Japanese"] = "ja",
        ["Chinese"] = "zh",
    };

    [Lasting("the texts are the same for every save")]
    static readonly ConcurrentDictionary<string, Dictionary<string, string>> tables = new();

    /// <summary>Finds the text of a term. "recipe_of/item_3" is the text of the second term, set into that of the first.</summary>
    public static string? Find(string term, string language) => Table(language).GetValueOrDefault(term)
        ?? (term.Split('/') is [var outer, var inner] && Find(outer, language) is { } frame && Find(inner, language) is { } text
            ? frame.Replace("{0}", text) : null);

    public static Dictionary<string, string> Table(string language) => tables.GetOrAdd(language, Read);

    static Dictionary<string, string> Read(string language)
    {
        var table = new Dictionary<string, string>();
        if (!Folders.TryGetValue(language, out var folder)) return table;
        foreach (var path in ContentFiles.List("texts/" + folder).Where(p => p.EndsWith(".json")))
            foreach (var (term, text) in Json.Read<Dictionary<string, string>>(ContentFiles.Bytes(path)))
                if (!table.TryAdd(term, text)) Log.Line($"{path}: another file has the term \"{term}\", too");
        return table;
    }

    public static void Forget() => tables.Clear();
}
