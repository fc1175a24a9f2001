namespace Grimhold;

/// <summary>The game server's session key. It lies outside the save, which gets copied and sent, where only this user can read it.</summary>
static class SessionKeyFile
{
    static string Path => DataFolder.PathOf("session.key");

    public static string? Read() => File.Exists(Path) ? File.ReadAllText(Path) : null;

    public static void Write(string? key)
    {
        if (string.IsNullOrEmpty(key))
        {
            File.Delete(Path);
            return;
        }
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) // whose profile folders are private
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new StreamWriter(Path, options);
        file.Write(key);
    }
}
