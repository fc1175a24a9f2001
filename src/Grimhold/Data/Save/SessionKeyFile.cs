namespace Grimhold;

/// <summary>
/// The game server's session key. It lies outside the save, which gets copied and sent, where only this user can read it. If the
/// system refuses the file, the next start logs in again.
/// </summary>
static class SessionKeyFile
{
    static string Path => DataFolder.PathOf("session.key");

    public static string? Read()
    {
        try { return File.Exists(Path) ? SafeFile.ReadText(Path) : null; }
        catch (Exception e) when (SafeFile.IsRefusal(e))
        {
            Log.Line($"the session key can't be read: {e.Message}");
            return null;
        }
    }

    public static void Write(string? key)
    {
        try { Replace(key); }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Line($"the session key can't be written: {e.Message}"); }
    }

    static void Replace(string? key)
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
