using System.ComponentModel;
using System.Diagnostics;

namespace Grimhold.Engine;

/// The machine that the game runs on.
public static class Device
{
    static string? id;
    static string clipboard = "";

    static Device() => World.Reset += () => (id, clipboard, LastPage) = (null, "", null);

    /// Drawn at random at the first start and kept in the data folder; tells nothing about the machine.
    public static string Id => id ??= ReadId();

    public static string Name => Environment.MachineName;

    /// The language of the system in two letters; English in runs without a window.
    public static string Language => (HasWindow ? Sdl.PreferredLanguage() : null) ?? "en";

    /// Test runs must not reach the player's desktop.
    static bool HasWindow => GameWindow.Now is not null;

    /// The system's clipboard, which only a program with a window has; without one, a text of our own.
    public static string Clipboard
    {
        get => HasWindow ? Sdl.Clipboard() : clipboard;
        set
        {
            if (HasWindow) _ = Sdl.SetClipboard(value);
            else clipboard = value;
        }
    }

    /// The page that was opened last.
    public static string? LastPage { get; private set; }

    /// Shows a web page in the player's browser; runs without a window only remember it.
    public static void OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme != Uri.UriSchemeHttps && page.Scheme != Uri.UriSchemeHttp)
        {
            Log.Line($"no web page: \"{address}\"");
            return;
        }
        LastPage = page.AbsoluteUri;
        if (!HasWindow) return;
        try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException) { Log.Error("opening a web page", e); }
    }

    static string ReadId()
    {
        var path = DataFolder.PathOf("device-id.txt");
        try
        {
            if (File.Exists(path) && File.ReadAllText(path).Trim() is var kept && kept.Length == 32 && kept.All(char.IsAsciiHexDigitLower)) return kept;
            var drawn = Guid.NewGuid().ToString("N");
            SafeFile.Replace(path, System.Text.Encoding.ASCII.GetBytes(drawn));
            return drawn;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("the device id; a new one holds until the game ends", e);
            return Guid.NewGuid().ToString("N");
        }
    }
}
