using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>
/// Lets the game start on a full disk. Linux's graphics drivers keep compiled shaders in a cache, whose list is mapped into memory. On
/// btrfs each change to that wants new room, and where there is none the system ends the program that makes it.
/// </summary>
static class ShaderCache
{
    const long Least = 64 << 20;

    /// <summary>Does without the cache if its disk is full. To be said before there is another thread or a window.</summary>
    public static void SpareFullDisk()
    {
        if (!OperatingSystem.IsLinux()) return;
        string? folder = Environment.GetEnvironmentVariable("XDG_CACHE_HOME") ?? Environment.GetEnvironmentVariable("HOME");
        if (string.IsNullOrEmpty(folder)) return;
        try
        {
            var disk = new DriveInfo(folder);
            // The runtime keeps variables of its own, which drivers don't see.
            if (disk.DriveFormat == "btrfs" && disk.AvailableFreeSpace < Least) Set("MESA_SHADER_CACHE_DISABLE", "true", 0);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // there is no such folder, and so no cache
    }

    [DllImport("libc", EntryPoint = "setenv")]
    static extern int Set(string name, string value, int replaces);
}
