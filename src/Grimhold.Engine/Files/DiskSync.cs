using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Grimhold.Engine;

/// <summary>
/// Waits until the disk has what the system still holds in memory. Only on Windows can that be left to the runtime: elsewhere its Flush
/// drops the answer, and what a disk has refused would count as written.
/// </summary>
public static class DiskSync
{
    /// <summary>Throws if the disk refuses the file.</summary>
    public static void Keep(FileStream file)
    {
        file.Flush(flushToDisk: OperatingSystem.IsWindows());
        if (OperatingSystem.IsWindows() || IsKept(file.SafeFileHandle)) return;
        throw new IOException($"the disk refuses {file.Name}: {Marshal.GetLastPInvokeErrorMessage()}");
    }

    /// <inheritdoc cref="Keep(FileStream)"/>
    public static void Keep(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.ReadWrite);
        Keep(file);
    }

    /// <summary>
    /// Does the same for the names of a folder's files, or a power cut could bring back one that was replaced. Whether the disk refuses is
    /// not asked: the files have their names already.
    /// </summary>
    internal static void KeepNames(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        using var open = new SafeFileHandle(Open(folder, 0), ownsHandle: true);
        if (!open.IsInvalid) IsKept(open);
    }

    static bool IsKept(SafeFileHandle file)
    {
        const int WithItsOwnMemory = 51, Interrupted = 4;
        if (OperatingSystem.IsMacOS() && Control(file, WithItsOwnMemory) >= 0) return true; // folders of a network can't do that
        while (Sync(file) < 0)
            if (Marshal.GetLastPInvokeError() != Interrupted) return false;
        return true;
    }

    [DllImport("libc", EntryPoint = "fsync", SetLastError = true)]
    static extern int Sync(SafeFileHandle file);

    [DllImport("libc", EntryPoint = "fcntl")]
    static extern int Control(SafeFileHandle file, int what);

    [DllImport("libc", EntryPoint = "open")]
    static extern int Open(string path, int how);
}
