using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>The language of the system, known before there is a window, and without the window's library.</summary>
public static unsafe class SystemLanguage
{
    const string English = "en";

    /// <summary>The language in two letters: "de", "pt"; English if the system does not say.</summary>
    public static string Name
    {
        get
        {
            if (OperatingSystem.IsWindows()) return OfWindows();
            try { return Sdl.PreferredLanguage() ?? English; }
            catch (DllNotFoundException) { return OfEnvironment(); }
        }
    }

    static string OfEnvironment() => Environment.GetEnvironmentVariable("LANG") is { Length: > 1 } name ? name[..2] : English;

    static string OfWindows()
    {
        const uint byNames = 8, room = 1000;
        var names = stackalloc char[(int)room];
        uint length = room;
        return PreferredLanguages(byNames, out uint count, names, ref length) != 0 && count > 0 ? new(names, 0, 2) : English;
    }

    [DllImport("kernel32", EntryPoint = "GetUserPreferredUILanguages")]
    static extern int PreferredLanguages(uint form, out uint count, char* names, ref uint length);
}
