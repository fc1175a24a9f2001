namespace Grimhold.Engine;

/// <summary>
/// Looks whether a library of Linux is whole. That system takes half a one, too, and ends the program without a word when it comes to the
/// gap.
/// </summary>
public static class LinuxLibrary
{
    /// <summary>
    /// Whether the end of a library is missing, where the table of its sections lies. No size is asked for: a player may put in a library
    /// of his own.
    /// </summary>
    public static bool IsCutShort(string file)
    {
        const int headSize = 64, tableAt = 40, rowSizeAt = 58, rowsAt = 60;
        if (!Path.GetFileName(file).Contains(".so") || !File.Exists(file)) return false;
        using var library = File.OpenRead(file);
        var head = new byte[headSize];
        if (library.ReadAtLeast(head, headSize, throwOnEndOfStream: false) < headSize) return true;
        int table = BitConverter.ToUInt16(head, rowSizeAt) * BitConverter.ToUInt16(head, rowsAt);
        return library.Length < BitConverter.ToInt64(head, tableAt) + table;
    }
}
