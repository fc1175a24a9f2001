namespace Grimhold.Engine;

/// Where this player's saves, preferences and logs lie.
public static class DataFolder
{
    static string? root;

    /// The system's folder for application data, unless GRIMHOLD_HOME names another. Tests and tours set their own.
    public static string Root
    {
        get => root ??= Usual();
        set => root = Path.GetFullPath(value);
    }

    /// The full path of a file in it; the folder exists afterwards.
    public static string PathOf(string file)
    {
        Directory.CreateDirectory(Root);
        return Path.Combine(Root, file);
    }

    static string Usual()
    {
        if (Environment.GetEnvironmentVariable("GRIMHOLD_HOME") is { Length: > 0 } named) return Path.GetFullPath(named);
        var system = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(system.Length > 0 ? system : AppContext.BaseDirectory, "Grimhold");
    }
}
