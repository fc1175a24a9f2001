using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>
/// Which file lies at a path. A stick that was put back, or a folder that was moved and left a link, has another there than the one that is
/// still open, and what is written into that one is lost without an error.
/// </summary>
public readonly record struct FileId(ulong Disk, ulong Number)
{
    /// <summary>Asks for the file at a path. None if there is no file, or where the system isn't asked: only Linux is.</summary>
    public static FileId? Of(string path)
    {
        const int FromHere = -100, Number = 256, NumberAt = 32, DiskAt = 136;
        Span<byte> found = stackalloc byte[256]; // asked every second, also in battles
        return OperatingSystem.IsLinux() && Look(FromHere, path, 0, Number, ref found[0]) == 0
            ? new(BitConverter.ToUInt64(found[DiskAt..]), BitConverter.ToUInt64(found[NumberAt..])) : null;
    }

    [DllImport("libc", EntryPoint = "statx")]
    static extern int Look(int from, string path, int flags, uint what, ref byte found);
}
