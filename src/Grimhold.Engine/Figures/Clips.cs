namespace Grimhold.Engine;

/// <summary>The files that say how figures move, read when they are first needed.</summary>
public static class Clips
{
    /// <summary>
    /// Finds the text of a file by its name, such as "walker", or none. These are files shipped with the game,
    /// unless a test puts in its own.
    /// </summary>
    public static Func<string, string?> Source { get; set; } = name => ContentFiles.Text(PathOf(name));

    static readonly Dictionary<string, ClipFile?> files = [];
    static readonly Dictionary<string, Clip> none = [];

    /// <summary>
    /// Finds the clips of the figure's own file if there is one, else those of its kind. "characters/pot_brute" owns
    /// "pot_brute", in all its colours.
    /// </summary>
    public static IReadOnlyDictionary<string, Clip> Of(string figure, string kind) =>
        (File(figure.Split('?')[0].Split('/')[^1]) ?? File(kind))?.Clips ?? none;

    internal static string PathOf(string name) => $"art/clips/{name}.txt";

    internal static ClipFile? File(string name)
    {
        if (files.TryGetValue(name, out var file)) return file;
        files[name] = null; // a file that takes itself over finds nothing
        if (Source(name) is not { } text) return null;
        try { return files[name] = ClipFile.Read(PathOf(name), text, File); }
        catch (TemplateException e)
        {
            Templates.Report(e.Fault);
            return null;
        }
    }

    /// <summary>Forgets all clips, as their files have changed: everything is read anew.</summary>
    public static void Forget() => files.Clear();
}
