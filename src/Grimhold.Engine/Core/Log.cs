namespace Grimhold.Engine;

/// <summary>
/// What the program tells its developers. All of it goes to the log file that the host opens; the console hears only of what is wrong.
/// </summary>
public static class Log
{
    static readonly HashSet<string> said = [];
    static readonly Lock gate = new();

    /// <summary>Receives every line; the host writes them to the log file, tests collect them.</summary>
    public static Action<string>? Sink { get; set; }

    /// <summary>
    /// Whether warnings also go to the console. Tests switch this off: there the console is for the names of those that fail.
    /// </summary>
    public static bool WarnsOnConsole { get; set; } = true;

    public static void Line(string text)
    {
        lock (gate) Sink?.Invoke(text);
    }

    /// <summary>Logs a line that whoever started the program from a terminal should see at once.</summary>
    public static void Warn(string text)
    {
        Line(text);
        if (!WarnsOnConsole) return;
        try { Console.Error.WriteLine(text); }
        catch (IOException) { } // a desktop leads it into a file, whose disk can be full
    }

    /// <summary>Warns only the first time, for what would come back every frame.</summary>
    public static void Once(string text) => IsNew(text);

    /// <summary>
    /// Warns once, as <see cref="Once"/> does, of what the game's content lacks: a text, a picture, a sound. The game goes on, a
    /// script or test that meets it does not.
    /// </summary>
    public static void Missing(string text)
    {
        if (IsNew(text)) Failed?.Invoke(text);
    }

    static bool IsNew(string text)
    {
        lock (gate)
            if (!said.Add(text)) return false;
        Warn(text);
        return true;
    }

    /// <summary>Logs an error that ended one call while the game goes on.</summary>
    public static void Error(string place, Exception e)
    {
        Warn($"error in {place}: {e}");
        Failed?.Invoke($"error in {place}: {e.Message}");
    }

    /// <summary>
    /// Raised with every error and all missing content, for whoever plays the game by a script: no step may leave errors behind.
    /// </summary>
    public static event Action<string>? Failed;

    internal static void Forget()
    {
        lock (gate) said.Clear();
    }
}
