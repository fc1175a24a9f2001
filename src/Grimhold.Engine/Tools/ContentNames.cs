namespace Grimhold.Engine;

/// What a text names: a term, a sound, a scene. The content check then knows what may stand there, in templates and in data.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    public string Kind => kind;
}

/// All known names of a kind, for the content check. The owner of the things registers them.
public static class ContentNames
{
    static readonly Dictionary<string, Func<IEnumerable<string>>> sources = [];
    static readonly Dictionary<string, HashSet<string>> read = [];

    public static void Add(string kind, Func<IEnumerable<string>> names)
    {
        sources[kind] = names;
        read.Remove(kind);
    }

    /// None if the name is known, else what to say about it.
    public static string? Fault(string kind, string name)
    {
        if (!read.TryGetValue(kind, out var known))
        {
            if (!sources.TryGetValue(kind, out var source)) return $"nobody says which {kind}s there are";
            read[kind] = known = [.. source()];
        }
        return name.Length == 0 || known.Contains(name) ? null : $"there is no {kind} \"{name}\"{Nearest.Hint(name, known)}";
    }
}
