using System.Globalization;

namespace Grimhold.Engine;

/// <summary>Reads and writes small files that must never be found half written, and sets damaged ones aside.</summary>
public static class SafeFile
{
    /// <summary>
    /// Reads a file. Of one that a damaged disk has blown up it answers the beginning, in which its reader finds the damage: the whole
    /// would take all memory.
    /// </summary>
    public static byte[] Read(string path)
    {
        const int Most = 16 << 20;
        using var file = File.OpenRead(path);
        var content = new byte[Math.Min(file.Length, Most)];
        file.ReadExactly(content);
        return content;
    }

    /// <inheritdoc cref="Read"/>
    public static string ReadText(string path)
    {
        using var text = new StreamReader(new MemoryStream(Read(path)));
        return text.ReadToEnd();
    }

    /// <summary>Replaces a file whole: whoever reads it, also after a crash in the middle, finds the old or the new content.</summary>
    /// <param name="isPrivate">Whether other users of the machine are kept from reading the file.</param>
    public static void Replace(string path, ReadOnlySpan<byte> content, bool isPrivate = false)
    {
        var beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            if (isPrivate) MakePrivate(beside);
            file.Write(content);
            DiskSync.Keep(file); // else a power cut could leave the new name with nothing behind it
        }
        File.Move(beside, path, overwrite: true);
        DiskSync.KeepNames(Path.GetDirectoryName(path)!);
    }

    /// <summary>Deletes a file that is left over; if the system refuses, it stays.</summary>
    public static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception e) when (IsRefusal(e)) { Log.Line($"{path} stays: {e.Message}"); }
    }

    /// <summary>Leaves the file to this user alone. Windows does that by itself: profile folders are private there.</summary>
    public static void MakePrivate(string path)
    {
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }

    /// <summary>Whether an exception tells that the system has refused: no room, no right, no such folder.</summary>
    public static bool IsRefusal(Exception e) => e is IOException or UnauthorizedAccessException
        or ArgumentOutOfRangeException { ParamName: "value" }; // so the runtime tells that no file may grow that long

    /// <summary>Gives a damaged file another name, so that nothing overwrites what may still be rescued. Answers the new path.</summary>
    public static string SetAside(string path)
    {
        var time = Clock.Device.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture);
        var stem = Path.Combine(Path.GetDirectoryName(path)!, $"{Path.GetFileNameWithoutExtension(path)}.damaged-{time}");
        var to = stem + Path.GetExtension(path);
        for (int n = 2; File.Exists(to); n++) to = $"{stem}-{n}{Path.GetExtension(path)}";
        File.Move(path, to);
        return to;
    }
}
