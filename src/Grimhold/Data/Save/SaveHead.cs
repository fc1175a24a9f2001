using System.Numerics;

namespace Grimhold;

/// <summary>
/// The beginning of the save's file, which says that it is a database, and of which kind. With one bit of it changed, the library reads
/// nothing of all the rest.
/// </summary>
static class SaveHead
{
    const int Size = 60;

    static readonly (int At, byte[] Bytes)[] always =
    [
        (0, [.. "SQLite format 3\0"u8, 16, 0, 2, 2]), // pages of 4096 bytes, and a log beside the file
        (21, [64, 32, 32]),
        (44, [0, 0, 0, 4]),
        (56, [0, 0, 0, 1]) // texts in UTF-8
    ];

    /// <summary>
    /// Changes a single wrong bit back. What a program of the player's may have chosen, such as other pages, differs in more than one.
    /// </summary>
    public static void Mend(string path)
    {
        var head = new byte[Size];
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete))
            if (file.ReadAtLeast(head, Size, throwOnEndOfStream: false) < Size) return;
        if (always.Sum(part => part.Bytes.Index().Sum(one => BitOperations.PopCount((uint)(one.Item ^ head[part.At + one.Index])))) != 1)
            return;
        foreach (var (at, bytes) in always) bytes.CopyTo(head, at);
        using (var file = new FileStream(path, FileMode.Open, FileAccess.Write)) file.Write(head);
        Log.Warn($"a bit had changed at the beginning of the save {path}; it is mended, and nothing is lost");
    }
}
