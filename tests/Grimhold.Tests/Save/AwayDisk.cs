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
    readonly List<(int File, int Kept)> files;

    string Elsewhere => home + ".away";

    public AwayDisk(bool isStick = false)
    {
        var save = Path.Combine(home, PlayerManager.DB_NAME);
        files = Break(path => path.StartsWith(save), isStick);
        Directory.Move(home, Elsewhere);
        File.WriteAllText(home, ""); // no new folder can take its place
    }

    /// <summary>Leaves so much of a file on the disk; none if it goes.</summary>
    public void Leave(string file, string? content)
    {
        File.Delete(Path.Combine(Elsewhere, $"{file}-wal"));
        File.Delete(Path.Combine(Elsewhere, file));
        if (content is not null) File.WriteAllText(Path.Combine(Elsewhere, file), content);
    }

    /// <summary>Lets whoever has a file open neither read nor write it any more. Its path leads to it as before.</summary>
    public static void Break(string path) => Break(open => open == path, isForGood: true);

    static List<(int File, int Kept)> Break(Predicate<string> which, bool isForGood)
    {
        List<(int, int)> kept = [];
        const int OnlyItsPath = 0x200000;
        int folder = open(DataFolder.Root, OnlyItsPath); // reading, writing and flushing such a one are errors
        foreach (var link in Directory.GetFiles(OpenFiles))
        {
            if (new FileInfo(link).LinkTarget is not { } path || !which(path)) continue;
            int file = int.Parse(Path.GetFileName(link));
            if (!isForGood) kept.Add((file, dup(file)));
            dup2(folder, file);
        }
        close(folder);
        return kept;
    }

    public void Dispose()
    {
        File.Delete(home);
        Directory.Move(Elsewhere, home);
        foreach (var (file, kept) in files)
        {
            if (new FileInfo($"{OpenFiles}/{file}").LinkTarget == home) dup2(kept, file); // else the game has closed it
            close(kept);
        }
    }
}
