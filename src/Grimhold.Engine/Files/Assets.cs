namespace Grimhold.Engine;

/// <summary>Texts shipped with the game, by the names that the rules use: no folder for definition data, no ending, case counts.</summary>
public static class Assets
{
    /// <summary>None, and a line in the log, if the text is missing.</summary>
    public static string? Text(string path) => Bytes(path) is { } text ? ContentFiles.Decode(text) : null;

    /// <summary>The same as it lies in the file.</summary>
    public static byte[]? Bytes(string path)
    {
        var text = ContentFiles.Bytes($"data/{path}.json") ?? ContentFiles.Bytes($"{path}.txt") ?? ContentFiles.Bytes($"{path}.json");
        if (text is null) Log.Missing($"there is no text \"{path}\"");
        return text;
    }
}
