namespace Grimhold.Engine;

/// <summary>What the program tells its developers. Lines go to the error stream and to the log file that the host opens.</summary>
public static class Log
{
    static readonly HashSet<string> said = [];
    static readonly Lock gate = new();

    /// <summary>Receives every line; the host writes them to the log file, tests collect them.</summary>
    public static Action<string>? Sink { get; set; } = Console.Error.WriteLine;

    public static void Line(string text)
    {
        lock (gate) Sink?.Invoke(text);
    }

    /// <summary>For what would come back every frame: a missing picture, an unknown sound.</summary>
    public static void Once(string text)
    {
        lock (gate)
            if (!said.Add(text)) return;
        Line(text);
    }

    /// <summary>An error that ended one call while the game goes on.</summary>
    public static void Error(string place, Exception e)
    {
        Line($"error in {place}: {e}");
        Failed?.Invoke($"error in {place}: {e.Message}");
    }

    /// <summary>For whoever plays the game by a script: no step may leave errors behind.</summary>
    public static event Action<string>? Failed;

    internal static void Forget()
    {
        lock (gate) said.Clear();
    }
}
