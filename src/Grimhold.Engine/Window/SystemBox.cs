using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>A box of the system with a text, for what must be said when there is no window.</summary>
public static class SystemBox
{
    const uint Error = 0x10;

    /// <summary>Shows a text and waits until the player has read it. Without a display the window library can crash.</summary>
    /// <param name="plain">The text in English, for where the letters of the other are missing.</param>
    public static void Show(string title, string text, string plain)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, text, title, Error);
        else if (Sdl.HasNoServer || !IsShown(title, HasLetters(text) ? text : plain, plain))
            Log.Warn($"there is no way to tell the player: {text}");
    }

    /// <summary>
    /// On Linux the desktop's own programs come first. The window library draws with the letters of the oldest fonts, so it gets the plain
    /// text unless the other is written like English.
    /// </summary>
    static bool IsShown(string title, string text, string plain) => ShownByDesktop(title, text)
        || ShownByLibrary(title, text.All(char.IsAscii) ? text : plain) || Run("notify-send", title, text) == 0;

    /// <summary>
    /// Whether one of the fonts that the desktop's programs draw with has all letters of a text; they would show squares for the others.
    /// Where nobody can be asked, they are taken to be there.
    /// </summary>
    static bool HasLetters(string text)
    {
        var letters = text.Where(letter => !char.IsAscii(letter) && char.IsLetter(letter)).Distinct().Select(letter => $"{(int)letter:x}");
        return Run("fc-list", "--quiet", $":charset={string.Join(' ', letters)}") != 1;
    }

    /// <summary>These programs end with 1 if the player closes their window, and also if there is no display.</summary>
    static bool ShownByDesktop(string title, string text) => OperatingSystem.IsLinux()
        && (Run("zenity", "--error", "--no-markup", "--title", title, "--text", text) is 0 or 1
            || Run("kdialog", "--title", title, "--error", text) is 0 or 1);

    static bool ShownByLibrary(string title, string text)
    {
        try { return Sdl.ShowMessage(Error, title, text, 0) == 0; }
        catch (DllNotFoundException) { return false; }
    }

    /// <summary>Runs a program of the desktop, and answers its exit code; none if there is no such program.</summary>
    static int? Run(string program, params string[] arguments)
    {
        try
        {
            using var box = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
            box.StandardError.ReadToEnd();
            box.WaitForExit();
            return box.ExitCode;
        }
        catch (Win32Exception) { return null; }
    }

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(nint owner, string text, string title, uint kind);
}
