namespace Grimhold.Engine;

/// <summary>A command of the game for scripts. There is no list of them: each class made from this one is known by its name.</summary>
public abstract class ScriptCommand(string name, string help)
{
    public string Name => name;

    /// <summary>The command's line of help: what follows the name, then, after two blanks, what it does.</summary>
    public string Help => help;

    /// <summary>
    /// Whether this command, as the first of a script, begins the game in its own way; before any other the game begins as usual.
    /// </summary>
    public virtual bool BeginsGame => false;

    /// <summary>
    /// Runs the command with the rest of its line, and answers what has to become true before the next one comes; none is at once.
    /// Throws a FormatException that says what is wrong.
    /// </summary>
    public abstract Func<bool>? Run(string text);

    protected static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    protected static float Decimal(string word) => Values.Number(word);

    protected static T Choice<T>(string word) where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out T chosen) && Enum.IsDefined(chosen)
        ? chosen
        : throw new FormatException($"say one of: {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
}
