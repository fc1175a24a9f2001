namespace Grimhold;

/// <summary>The save can't be opened, and nothing of it is lost. The message is for the log.</summary>
/// <param name="term">Says why to the player; {0} is the save's folder.</param>
public sealed class SaveRefusedException([Names("term")] string term, string path, string reason)
    : Exception($"the save {path} can't be opened: {reason}")
{
    public string ForPlayer => Texts.Format(term, DataFolder.Breakable(Path.GetDirectoryName(path)!));
}
