namespace Grimhold.Engine;

/// Texts shipped with the game, by the names that the rules use: no folder for definition data, no ending, case counts.
public static class Assets
{
    /// None, and a line in the log, if the text is missing.
    public static string? Text(string path)
    {
        var text = ContentFiles.Text($"data/{path}.json") ?? ContentFiles.Text($"{path}.txt") ?? ContentFiles.Text($"{path}.json");
        if (text is null) Log.Once($"there is no text \"{path}\"");
        return text;
    }
}
