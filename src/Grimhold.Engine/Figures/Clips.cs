namespace Grimhold.Engine;

/// The files that say how figures move, read when they are first needed.
public static class Clips
{
    /// Answers the text of "walker", or none. Files shipped with the game, unless a test puts in its own.
    public static Func<string, string?> Source { get; set; } = name => ContentFiles.Text($"art/clips/{name}.txt");

    static readonly Dictionary<string, ClipFile?> files = [];

    /// Clips of the figure's own file if there is one, else those of its kind. "characters/pot_brute" owns "pot_brute", in all its colours.
    public static IReadOnlyDictionary<string, Clip> Of(string figure, string kind) =>
        (File(figure.Split('?')[0].Split('/')[^1]) ?? Known(kind)).Clips;

    static ClipFile Known(string name) => File(name) ?? throw new FormatException($"there is no file \"{name}\"");

    static ClipFile? File(string name)
    {
        if (files.TryGetValue(name, out var file)) return file;
        if (Source(name) is not { } text) return files[name] = null;
        files[name] = null; // a file that takes itself over finds nothing
        return files[name] = ClipFile.Read($"clips/{name}.txt", text, Known);
    }

    /// Reads everything anew: the files have changed.
    public static void Forget() => files.Clear();
}
