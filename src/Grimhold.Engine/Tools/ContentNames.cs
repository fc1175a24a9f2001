using System.Xml.Linq;

namespace Grimhold.Engine;

/// <summary>Knows all names of a kind, for the content check. The owner of the things registers them.</summary>
public static class ContentNames
{
    static readonly Dictionary<string, Func<IEnumerable<string>>> sources = new()
    {
        ["picture"] = () => PictureFiles.All.SelectMany(p => NamesOf(p.Name)),
        ["figure"] = () => PictureFiles.AllRigs.Select(r => r.Name),
        ["state"] = () => Motions.Names,
        ["frames"] = () => PictureFiles.All.Select(p => p.Name.EndsWith("_1") ? p.Name[..^2] : p.Name),
        ["sound"] = () =>
            new[] { "effects", "music" }.SelectMany(folder => Directory.EnumerateFiles($"{ContentFiles.Source}/audio/{folder}", "*.txt"))
                .Select(f => Path.GetFileNameWithoutExtension(f)),
        ["term"] = () => ContentFiles.List("texts/en")
            .SelectMany(file => Json.Read<Dictionary<string, string>>(ContentFiles.Text(file)!).Keys),
        ["template"] = () => Templates.Names,
        ["scene"] = () => Templates.In("scenes"),
        ["pool"] = () => Templates.Source.List().SelectMany(PoolsIn),
    };
    static readonly Dictionary<string, HashSet<string>> read = [];

    public static void Add(string kind, Func<IEnumerable<string>> names)
    {
        sources[kind] = names;
        read.Remove(kind);
    }

    internal static void Forget() => read.Clear();

    /// <summary>Tells what is wrong with a name; none if it is known.</summary>
    public static string? Fault(string kind, string name)
    {
        if (kind == NamesAttribute.Anything) return null;
        if (!read.TryGetValue(kind, out var known))
        {
            if (!sources.TryGetValue(kind, out var source)) return $"nobody says which {kind}s there are";
            read[kind] = known = [.. source()];
        }
        return name.Length == 0 || known.Contains(name) ? null : $"there is no {kind} \"{name}\"{Nearest.Hint(name, known)}";
    }

    /// <summary>The names of a picture: a skill's icon is also written as sheet and picture, "ui+skill_russet_1".</summary>
    static string[] NamesOf(string picture) =>
        picture.LastIndexOf('/') is > 0 and var at ? [picture, $"{picture[..at]}+{picture[(at + 1)..]}"] : [picture];

    /// <summary>The names of the pools in a template: a pool is called like its node.</summary>
    static IEnumerable<string> PoolsIn(string template)
    {
        using var reader = new StreamReader(Templates.Source.Read(template));
        var text = reader.ReadToEnd();
        if (!text.Contains("<Pool", StringComparison.OrdinalIgnoreCase)) return [];
        var file = XDocument.Parse(text);
        return file.Descendants("Pool").Select(pool => pool.Parent!).Concat(file.Descendants("pool"))
            .Select(node => (string?)node.Attribute("name") ?? Path.GetFileNameWithoutExtension(template));
    }
}
