using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>
/// The language of the system, known before there is a window. Only macOS is asked by the window's library: half a library, as half an
/// archive leaves it, ends the program without a word.
/// </summary>
public static unsafe class SystemLanguage
{
    const string English = "en";

    /// <summary>The language in two letters: "de", "pt"; English if the system does not say.</summary>
    public static string Name
    {
        get
        {
            if (OperatingSystem.IsWindows()) return OfWindows();
            if (!OperatingSystem.IsMacOS()) return OfEnvironment();
            try { return Sdl.PreferredLanguage() ?? English; }
            catch (DllNotFoundException) { return English; }
        }
    }

    static string OfEnvironment() => new[] { "LC_ALL", "LC_MESSAGES", "LANG", "LANGUAGE" }
        .Select(name => Environment.GetEnvironmentVariable(name)?.Split('_', '.', '@', ':')[0])
        .FirstOrDefault(language => language is not (null or "" or "C" or "POSIX")) ?? English;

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
