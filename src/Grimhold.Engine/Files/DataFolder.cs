namespace Grimhold.Engine;

/// <summary>Where this player's saves, preferences and logs lie.</summary>
public static class DataFolder
{
    static string? root;
    static bool isMade;

    /// <summary>The system's folder for application data, unless GRIMHOLD_HOME names another. Tests and tours set their own.</summary>
    public static string Root
    {
        get => root ??= Usual();
        set
        {
            root = Path.GetFullPath(value);
            isMade = false;
            Changed?.Invoke();
        }
    }

    /// <summary>Raised when another folder is set: what is in memory belongs to the one before.</summary>
    internal static event Action? Changed;

    /// <summary>
    /// The full path of a file in the data folder; the folder is made if it can be. If not, whoever uses the file learns why. It is made
    /// once: when it goes while the game runs, the player has moved it or pulled out its stick, and a new one would lie in the way.
    /// </summary>
    public static string PathOf(string file)
    {
        if (!isMade) Make();
        return Path.Combine(Root, file);
    }

    static void Make()
    {
        try
        {
            Directory.CreateDirectory(Root);
            isMade = true;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Once($"the folder {Root} can't be made: {e.Message}"); }
    }

    /// <summary>Writes a path for a label, which may break its line before each part; else the whole text would shrink to fit it.</summary>
    public static string Breakable(string path) => string.Concat(path.Select(c => c is '/' or '\\' or '.' ? $"\u200b{c}" : $"{c}"));

    static string Usual()
    {
        if (Environment.GetEnvironmentVariable("GRIMHOLD_HOME") is { Length: > 0 } named) return Path.GetFullPath(named);
        var system = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(system.Length > 0 ? system : AppContext.BaseDirectory, "Grimhold");
    }
}
