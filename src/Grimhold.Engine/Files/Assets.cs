namespace Grimhold.Engine;

/// Files shipped with the game, by their path below the content root: "/" between names, no extension, case counts.
public static partial class Assets
{
    /// Answers a file's content, or none if there is no such file.
    internal static Func<string, byte[]?> Source { get; set; } = FromFolder;

    /// None, and a line in the log, if the text is missing.
    public static string? Text(string path)
    {
        if (Bytes(path) is not { } found) return null;
        var text = found.AsSpan();
        if (text.StartsWith("\uFEFF"u8)) text = text[3..];
        return System.Text.Encoding.UTF8.GetString(text);
    }

    public static byte[]? Bytes(string path)
    {
        var found = Source(path);
        if (found is null) Log.Once($"there is no file \"{path}\"");
        return found;
    }

    static readonly Lazy<string?> root = new(FindRoot);

    static string? FindRoot()
    {
        for (var at = AppContext.BaseDirectory; at is not null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, "content"))) return Path.Combine(at, "content");
        return null;
    }

    static byte[]? FromFolder(string path)
    {
        if (root.Value is null || path.Contains("..")) return null;
        foreach (var folder in (string[])["", "data"])
            foreach (var extension in (string[])[".json", ".txt"])
            {
                var file = Path.Combine(root.Value, folder, path + extension);
                if (File.Exists(file)) return File.ReadAllBytes(file);
            }
        return null;
    }
}
