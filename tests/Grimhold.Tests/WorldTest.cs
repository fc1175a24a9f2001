using System.Diagnostics;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Grimhold.Tests;

/// <summary>
/// Base of tests that run the game without a window: a fresh world, a simulated clock, seeded draws, and a log to look into.
/// </summary>
public abstract class WorldTest : IDisposable
{
    protected readonly List<string> log = [];
    readonly Action<string>? sink = Log.Sink;

    protected WorldTest()
    {
        Log.Sink = log.Add;
        World.Restart();
        Rand.Seed(1);
    }

    public virtual void Dispose()
    {
        World.Restart();
        Log.Sink = sink;
        GC.SuppressFinalize(this);
        // Shown if the test fails: only the log knows where an error was thrown.
        foreach (var error in log.Where(line => line.StartsWith("error in ")).Take(3))
            TestContext.Current.TestOutputHelper?.WriteLine(error);
        LoggedErrors.Check();
    }

    /// <summary>An error in the log fails the test, unless its place or message holds this text; then it must come.</summary>
    protected static void ExpectError(string part) => LoggedErrors.Expect(part);

    protected static void Frame(double seconds = 1 / 60.0)
    {
        World.Now.Frame(seconds);
        World.Now.EndFrame();
    }

    /// <summary>Plays on for a while, at 60 frames a second unless told otherwise.</summary>
    protected static void Play(double seconds, double rate = 60)
    {
        for (int i = 0, n = (int)Math.Round(seconds * rate); i < n; i++) Frame(1 / rate);
    }

    /// <summary>Plays until it holds, for so many seconds at most.</summary>
    protected void Until(Func<bool> test, double most = 30, double rate = 60)
    {
        for (double t = 0; !test(); t += 1 / rate)
        {
            if (t >= most) Assert.Fail($"after {most} s it has not come\n{string.Join('\n', log.TakeLast(10))}");
            Frame(1 / rate);
        }
    }

    /// <summary>
    /// Plays until it holds, for what comes from other threads or programs: they take real time, of which the game's clock knows nothing.
    /// </summary>
    protected static void InRealTime(Func<bool> holds)
    {
        for (var waited = Stopwatch.StartNew(); !holds(); Thread.Sleep(2))
        {
            Assert.True(waited.Elapsed.TotalSeconds < 60, "it has not come");
            Frame(0.002);
        }
    }

    protected static T Put<T>(string name = "", Node? parent = null) where T : Component, new()
    {
        var node = new Node(name == "" ? typeof(T).Name : name);
        var c = node.Add<T>();
        node.SetParent(parent, keepWorldPlace: false);
        return c;
    }
}
