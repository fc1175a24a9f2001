namespace Grimhold.Engine;

/// <summary>Other threads hand their results over here; everything of the game runs on one thread.</summary>
public static class MainThread
{
    static readonly Lock gate = new();
    static List<Action> queue = [], running = [];

    /// <summary>
    /// Runs an action on the game's thread, in the order of posting, once a frame. What is posted meanwhile runs next time.
    /// </summary>
    public static void Post(Action action)
    {
        lock (gate) queue.Add(action);
    }

    internal static void Run()
    {
        lock (gate) (queue, running) = (running, queue);
        foreach (var action in running)
            try { action(); }
            catch (Exception e) { Log.Error("the main-thread queue", e); }
        running.Clear();
    }

    /// <summary>Drops all that waits when the world is another: what was meant for the last one is not done.</summary>
    internal static void Forget()
    {
        lock (gate) queue.Clear();
    }
}
