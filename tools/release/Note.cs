namespace Grimhold.Tools;

/// <summary>
/// The note that lies beside the game, for players: what to start, what the system will say, where the save lies. The folder notes has
/// it in each language; a line that begins with a system's name is for that one.
/// </summary>
static class Note
{
    /// <summary>What lets macOS open a program that carries no bought signature. The player adds its place.</summary>
    const string Allow = "xattr -dr com.apple.quarantine ";

    static readonly Dictionary<string, string> saves = new()
    {
        ["linux"] = "~/.local/share/Grimhold",
        ["win"] = @"%LOCALAPPDATA%\Grimhold",
        ["osx"] = "~/Library/Application Support/Grimhold",
    };

    public static string Of(string system, string version)
    {
        system = system.Split('-')[0];
        var texts = Directory.GetFiles(Path.Combine(Release.Source, "notes")).OrderBy(file => Path.GetFileName(file) != "en.txt")
            .ThenBy(file => file, StringComparer.Ordinal).Select(file => string.Join('\n', Lines(file, system)));
        var note = $"Grimhold {version}\n\n{string.Join("\n\n", texts)}\n";
        return system == "win" ? note.ReplaceLineEndings("\r\n") : note;
    }

    static IEnumerable<string> Lines(string file, string system)
    {
        foreach (var line in File.ReadLines(file))
        {
            var only = saves.Keys.FirstOrDefault(name => line.StartsWith(name + ": "));
            if (only is null) yield return line.Replace("FOLDER", saves[system]);
            if (only != system) continue;
            yield return line[(only.Length + 2)..];
            if (system == "osx") yield return Allow;
        }
    }
}
