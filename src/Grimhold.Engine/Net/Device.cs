using System.ComponentModel;
using System.Diagnostics;

namespace Grimhold.Engine;

/// <summary>The machine that the game runs on.</summary>
public static class Device
{
    static string? id;
    static bool isUnkept;
    static string clipboard = "";
    static long? megabytes;

    static Device() => World.Reset += () => { (id, isUnkept) = (null, false); clipboard = ""; LastPage = null; megabytes = null; };

    /// <summary>
    /// An id for this machine, drawn at random at the first start and kept in the data folder; it tells nothing about the machine.
    /// One that finds the disk full is written as soon as it is asked for again and there is room: accounts that are made with it must
    /// outlast the game.
    /// </summary>
    public static string Id
    {
        get
        {
            id ??= ReadId();
            if (isUnkept) Keep(id);
            return id;
        }
    }

    public static string Name => Environment.MachineName;

    /// <summary>The language of the system in two letters; English in runs without a window.</summary>
    public static string Language => HasWindow ? SystemLanguage.Name : "en";

    /// <summary>The machine's memory in megabytes; plenty in runs without a window, unless a test says otherwise.</summary>
    public static long Megabytes
    {
        get => megabytes ?? (HasWindow ? GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20 : long.MaxValue);
        set => megabytes = value;
    }

    /// <summary>Whether the game has a window. Test runs have none, and must not reach the player's desktop.</summary>
    static bool HasWindow => GameWindow.Now is not null;

    /// <summary>The system's clipboard, which only a program with a window has; without one, a text of our own.</summary>
    public static string Clipboard
    {
        get => HasWindow ? Sdl.Clipboard() : clipboard;
        set
        {
            if (HasWindow) _ = Sdl.SetClipboard(value);
            else clipboard = value;
        }
    }

    /// <summary>The address of the page that was opened last.</summary>
    public static string? LastPage { get; private set; }

    /// <summary>Shows a web page in the player's browser; runs without a window only remember it.</summary>
    public static void OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page)
            || page.Scheme != Uri.UriSchemeHttps && page.Scheme != Uri.UriSchemeHttp)
        {
            Log.Line($"no web page: \"{address}\"");
            return;
        }
        LastPage = page.AbsoluteUri;
        if (!HasWindow) return;
        try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Error("opening a web page", e);
        }
    }

    static string ReadId()
    {
        var path = DataFolder.PathOf("device-id.txt");
        try
        {
            if (File.Exists(path))
            {
                Hide(path);
                var kept = SafeFile.ReadText(path).Trim().ToLowerInvariant();
                if (kept.Length == 32 && kept.All(char.IsAsciiHexDigitLower)) return kept;
                // It may be the only key to an account, and be mended by hand.
                Log.Line($"the device id can't be read, and a new one is drawn; the old file is now {SafeFile.SetAside(path)}");
            }
        }
        catch (Exception e) when (SafeFile.IsRefusal(e))
        {
            Log.Error("the device id; a new one holds until the game ends", e);
            return Guid.NewGuid().ToString("N");
        }
        isUnkept = true;
        return Guid.NewGuid().ToString("N");
    }

    static void Keep(string drawn)
    {
        var path = DataFolder.PathOf("device-id.txt");
        try
        {
            if (!File.Exists(path)) SafeFile.Replace(path, System.Text.Encoding.ASCII.GetBytes(drawn), isPrivate: true);
            isUnkept = false;
        }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Once($"the device id can't be written yet: {e.Message}"); }
    }

    /// <summary>
    /// Makes the file of the id private. Whoever reads it has the player's account, and a copy from
    /// another machine can be open to all.
    /// </summary>
    static void Hide(string path)
    {
        try { SafeFile.MakePrivate(path); }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Line($"others may read {path}: {e.Message}"); }
    }
}
