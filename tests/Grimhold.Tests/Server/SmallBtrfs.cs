using System.Diagnostics;

namespace Grimhold.Tests.Server;

/// <summary>A disk of 130 MB with btrfs, which wants new room for each change to a file.</summary>
sealed class SmallBtrfs : IDisposable
{
    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("grimhold-btrfs-");

    public string Folder => Path.Combine(home.FullName, "disk");

    /// <summary>None where that can't be done, or where the system still takes new room for files that are written in place.</summary>
    public static SmallBtrfs? Mount()
    {
        bool isNew = OperatingSystem.IsLinux() && Environment.OSVersion.Version >= new Version(6, 16);
        if (!isNew || !Environment.IsPrivilegedProcess) return null;
        var disk = new SmallBtrfs();
        string image = Path.Combine(disk.home.FullName, "image");
        using (var file = File.Create(image)) file.SetLength(130 << 20);
        Directory.CreateDirectory(disk.Folder);
        if (Run("mkfs.btrfs", "-q", image) && Run("mount", "-o", "loop", image, disk.Folder)) return disk;
        disk.home.Delete(recursive: true);
        return null;
    }

    /// <summary>Fills the disk to the last page, and has it take all that memory still holds.</summary>
    public void Fill(string path)
    {
        Settle();
        using (var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            for (int piece = 1 << 20; piece >= 4096; piece /= 2)
                try { while (true) file.Write(new byte[piece]); }
                catch (IOException) { } // no room for a piece of this size
        Settle();
    }

    public void Settle() => Run("sync", "-f", Folder);

    static bool Run(string program, params string[] arguments)
    {
        try
        {
            var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
            using var process = Process.Start(start)!;
            process.WaitForExit();
            return process.ExitCode == 0;
        }
        catch (System.ComponentModel.Win32Exception) { return false; } // there is no such program
    }

    public void Dispose()
    {
        Run("umount", Folder);
        home.Delete(recursive: true);
    }
}
