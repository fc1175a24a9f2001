/*
 * Starts this same program anew for one measure at a time, reads the numbers it prints and holds
 * them against goals in a table. Measure returns one dictionary for a run; Compare and Limit
 * reduce lists of them to medians, and Line prints the row and clears allGood when a goal is
 * missed. The child processes share one temporary home folder, so a later one can find what an
 * earlier one left. That folder is deleted when the table is done.
 */
using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>Runs the measures in turn, several times, and holds their medians against the goals.</summary>
static class Comparison
{
    static readonly string home = Directory.CreateTempSubdirectory("grimhold-bench-").FullName;
    static bool allGood = true;

    public static bool Run(int rounds)
    {
        // Side by side, for the machine's mood changes.
        List<Dictionary<string, double>> crowd = [], plain = [], many = [], battle = [], duel = [], first = [], empty = [],
            start = [], rest = [];
        // Its values are dropped: it runs first only for what it leaves in the shared home folder.
        Measure("start", "save");
        for (int i = 0; i < rounds; i++)
        {
            battle.Add(Measure("battle", "300"));
            duel.Add(Measure("duel"));
            crowd.Add(Measure("crowd", "300"));
            // Needs the crowd of the same round, which is why it runs after it: the quads just
            // counted there become the number of sprites drawn here.
            plain.Add(Measure("plain", $"{crowd[^1]["quads"]:0}"));
            many.Add(Measure("crowd", "1200"));
            first.Add(Measure("first-screen"));
            empty.Add(Measure("empty-window"));
            start.Add(Measure("start", "once"));
            rest.Add(Measure("home"));
        }
        List<Dictionary<string, double>> screens = [Measure("screens")]; // takes as long as a round
        Head();
        Compare("300 figures, 300 shots; only their sprites", crowd, plain, "ms", 1.5);
        // Four times the figures may take up to five times the milliseconds.
        Compare("1,200 figures, 1,200 shots; 300", many, crowd, "ms", 5);
        Compare("first screen; empty window", first, empty, "shown", 1.5);
        LimitStart(start);
        Memory(crowd);
        Compare("300 enemies in a real battle; the crowd", battle, crowd, "ms", 1.7);
        Limit("slowest frame", battle, "slowest", "ms", 16);
        Limit("draw calls", battle, "draws", "", 50);
        Memory(battle);
        Compare("the fullest duel; the crowd", duel, crowd, "ms", 2);
        Limit("slowest frame", duel, "slowest", "ms", 16);
        Memory(duel);
        Limit("at home: memory made in a frame", rest, "bytes", "B", 256);
        Limit("slowest frame in which a screen opens", screens, "slowest", "ms", 16);
        // Both sides come from the same single run, which prints one value named "twice" and one
        // named "once".
        Compare("memory after every screen twice; once", screens, screens, "twice", "once", "MB", 1.05);
        // Goes after the last Measure, as each child process is given this folder as its home.
        Directory.Delete(home, recursive: true);
        return allGood;
    }

    /// <summary>Measures the game's start alone.</summary>
    public static bool RunStart(int rounds)
    {
        Measure("start", "save");
        List<Dictionary<string, double>> start = [];
        for (int i = 0; i < rounds; i++) start.Add(Measure("start", "once"));
        Head();
        LimitStart(start);
        Directory.Delete(home, recursive: true);
        return allGood;
    }

    static void LimitStart(List<Dictionary<string, double>> rounds) =>
        Limit("the game's start, until \"Tap to play\"", rounds, "shown", "ms", 3000);

    static void Memory(List<Dictionary<string, double>> rounds)
    {
        Limit("memory made in a frame", rounds, "bytes", "B", 256);
        Limit("collections above generation 0 in 5 minutes", rounds, "collections", "", 0);
        Limit("memory in use", rounds, "MB", "MB", 400);
    }

    static void Head() => Console.WriteLine($"{"",-46}{"measured",12}{"against",12}{"ratio",8}{"goal",8}");

    static void Compare(string what, List<Dictionary<string, double>> rounds, List<Dictionary<string, double>> against, string name,
        double goal) =>
        Compare(what, rounds, against, name, name, "ms", goal);

    static void Compare(string what, List<Dictionary<string, double>> rounds, List<Dictionary<string, double>> against, string name,
        string other, string unit, double goal)
    {
        // Takes the median of each round's own ratio, not the ratio of the two printed medians.
        // Rounds of 10/5, 12/4 and 20/8 give 2, 3 and 2.5, so 2.5 is judged, though the medians 12
        // and 5 would give 2.4.
        double ratio = Report.Median(rounds.Zip(against, (one, two) => one[name] / two[other]));
        Line(what, $"{Median(rounds, name):0.00} {unit}", $"{Median(against, other):0.00} {unit}", $"{ratio:0.00}", ratio, goal);
    }

    /// <summary>
    /// The value is printed without decimals but judged unrounded: 16.3 against a goal of 16 shows
    /// as 16 and still misses.
    /// </summary>
    static void Limit(string what, List<Dictionary<string, double>> rounds, string name, string unit, double goal) =>
        Line($"  {what}", $"{Median(rounds, name):0} {unit}", "", "", Median(rounds, name), goal);

    static double Median(List<Dictionary<string, double>> rounds, string name) => Report.Median(rounds.Select(round => round[name]));

    static void Line(string what, string value, string with, string ratio, double reached, double goal)
    {
        // Reaching the goal exactly passes, so a goal of 0 can be met. One miss keeps allGood
        // false for the rest of the process.
        allGood &= reached <= goal;
        Console.WriteLine($"{what,-46}{value,12}{with,12}{ratio,8}{goal,8}{(reached <= goal ? "" : "  missed")}");
    }

    /// <summary>
    /// Runs a measure in a process of its own and reads its values. "shown" stands for the milliseconds until it is told.
    /// </summary>
    static Dictionary<string, double> Measure(params string[] args)
    {
        // Taken before the process starts, so that "shown" includes the launch itself.
        long began = Stopwatch.GetTimestamp();
        var start = new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true };
        start.Environment["GRIMHOLD_HOME"] = home;
        using var process = Process.Start(start)!;
        var values = new Dictionary<string, double>();
        // Only lines of a name, one space and a number count; others are skipped, and a repeated
        // name keeps its last value. The output is read to its end before the wait below, since a
        // child that fills the pipe would otherwise block and never exit.
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Split(' ') is [var name, var value] && double.TryParse(value, out double number))
                values[name] = name == "shown" ? Stopwatch.GetElapsedTime(began).TotalMilliseconds : number;
        process.WaitForExit();
        // A run without a single value counts as failed too, even one whose values nobody uses.
        if (process.ExitCode != 0 || values.Count == 0) throw new InvalidOperationException($"\"{string.Join(' ', args)}\" failed");
        return values;
    }
}
