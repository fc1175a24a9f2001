namespace Grimhold.Engine;

/// <summary>
/// Reads texts shipped with the game by the names that the rules use: no folder for definition data, no ending, case counts.
/// </summary>
public static class Assets
{
    /// <summary>Reads a text by its name; none, and a line in the log, if it is missing.</summary>
    public static string? Text(string path) => Bytes(path) is { } text ? ContentFiles.Decode(text) : null;

    /// <summary>Reads a text by its name as the bytes that lie in the file; none, and a line in the log, if it is missing.</summary>
    public static byte[]? Bytes(string path)
    {
        var text = ContentFiles.Bytes($"data/{path}.json") ?? ContentFiles.Bytes($"{path}.txt") ?? ContentFiles.Bytes($"{path}.json");
        if (text is null) Log.Missing($"there is no text \"{path}\"");
        return text;
    }
}
