using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>A box of the system with a text, for what must be said when there is no window.</summary>
public static class SystemBox
{
    const uint Error = 0x10;

    /// <summary>
    /// Shows a text and waits until the player has read it. On Linux the desktop's own programs come first. The window library draws with
    /// the letters of the oldest fonts, so it gets the plain text unless that one is written like English.
    /// </summary>
    public static void Show(string title, string text, string plain)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, text, title, Error);
        else if (!ShownByDesktop(title, text) && !ShownByLibrary(title, text.All(char.IsAscii) ? text : plain)
            && !IsShownBy("notify-send", title, text)) Log.Warn($"there is no way to tell the player: {text}");
    }

    static bool ShownByDesktop(string title, string text) => OperatingSystem.IsLinux()
        && (IsShownBy("zenity", "--error", "--no-markup", "--title", title, "--text", text)
            || IsShownBy("kdialog", "--title", title, "--error", text));

    static bool ShownByLibrary(string title, string text)
    {
        try { return Sdl.ShowMessage(Error, title, text, 0) == 0; }
        catch (DllNotFoundException) { return false; }
    }

    /// <summary>Runs a program of the desktop. Those that wait for an answer end with 1 if the player closes their window.</summary>
    static bool IsShownBy(string program, params string[] arguments)
    {
        try
        {
            using var box = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
            box.StandardError.ReadToEnd();
            box.WaitForExit();
            return box.ExitCode is 0 or 1;
        }
        catch (Win32Exception) { return false; } // there is no such program
    }

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(nint owner, string text, string title, uint kind);
}
