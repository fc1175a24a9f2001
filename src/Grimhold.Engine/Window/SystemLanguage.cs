using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>The language of the system, known before there is a window.</summary>
public static class SystemLanguage
{
    const int LongestName = 85;

    /// <summary>The language in two letters: "de", "pt"; English if the system does not say.</summary>
    public static string Name
    {
        get
        {
            try { return Sdl.PreferredLanguage() ?? "en"; }
            catch (DllNotFoundException) { return WithoutLibrary() is [var first, var second, ..] ? $"{first}{second}" : "en"; }
        }
    }

    static string? WithoutLibrary()
    {
        if (!OperatingSystem.IsWindows()) return Environment.GetEnvironmentVariable("LANG");
        var name = new char[LongestName];
        _ = LocaleName(name, name.Length);
        return new(name);
    }

    [DllImport("kernel32", EntryPoint = "GetUserDefaultLocaleName", CharSet = CharSet.Unicode)]
    static extern int LocaleName([Out] char[] name, int length);
}
