using System.Runtime.InteropServices;

namespace Grimhold.Tests;

/// <summary>
/// A disk that is away until it is disposed: the game's folder is gone, and what was open in it can be neither read nor written. Folders of
/// a network let open files go on afterwards; those of a stick that was pulled out stay dead, and must be opened anew.
/// </summary>
sealed class AwayDisk : IDisposable
{
    const string OpenFiles = "/proc/self/fd";

    [DllImport("libc")] static extern int open(string path, int flags);
    [DllImport("libc")] static extern int close(int file);
    [DllImport("libc")] static extern int dup(int file);
    [DllImport("libc")] static extern int dup2(int file, int to);

    readonly string home = DataFolder.Root;
    readonly List<(int File, int Kept)> files = [];

    string Elsewhere => home + ".away";

    public AwayDisk(bool isStick = false)
    {
        int folder = open(home, 0); // reading or writing one is an error
        foreach (var link in Directory.GetFiles(OpenFiles))
        {
            if (new FileInfo(link).LinkTarget?.StartsWith(Path.Combine(home, PlayerManager.DB_NAME)) != true) continue;
            int file = int.Parse(Path.GetFileName(link));
            if (!isStick) files.Add((file, dup(file)));
            dup2(folder, file);
        }
        close(folder);
        Directory.Move(home, Elsewhere);
        File.WriteAllText(home, ""); // no new folder can take its place
    }

    public void Dispose()
    {
        File.Delete(home);
        Directory.Move(Elsewhere, home);
        foreach (var (file, kept) in files)
        {
            dup2(kept, file);
            close(kept);
        }
    }
}
