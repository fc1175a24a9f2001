using System.Diagnostics;

namespace Grimhold.Bench;

/// Runs the measures in turn, several times, and holds their medians against the goals.
static class Comparison
{
    static readonly string home = Directory.CreateTempSubdirectory("grimhold-bench-").FullName;
    static bool allGood = true;

    public static bool Run(int rounds)
    {
        var crowds = new List<Dictionary<string, double>>();
        List<double> plain = [], many = [], first = [], empty = [], drawing = [], growing = [], starting = [];
        for (int i = 0; i < rounds; i++)
        {
            var crowd = Measure("crowd", "300");
            crowds.Add(crowd);
            plain.Add(Measure("plain", $"{crowd["quads"]:0}")["ms"]);
            many.Add(Measure("crowd", "1200")["ms"]);
            first.Add(Measure("first-screen")["shown"]);
            empty.Add(Measure("empty-window")["shown"]);
            // Side by side, for the machine's mood changes.
            drawing.Add(crowd["ms"] / plain[^1]);
            growing.Add(many[^1] / crowd["ms"]);
            starting.Add(first[^1] / empty[^1]);
        }
        double Of(string name) => Report.Median(crowds.Select(c => c[name]));

        Head();
        Compare("300 figures, 300 shots; only their sprites", Of("ms"), Report.Median(plain), "ms", Report.Median(drawing), 1.5);
        Compare("1,200 figures, 1,200 shots; 300", Report.Median(many), Of("ms"), "ms", Report.Median(growing), 5);
        Compare("first screen; empty window", Report.Median(first), Report.Median(empty), "ms", Report.Median(starting), 1.6);
        Limit("memory made in a frame", Of("bytes"), "B", 256);
        Limit("collections above generation 0 in 5 minutes", Of("collections"), "", 0);
        Limit("memory in use", Of("MB"), "MB", 400);
        Directory.Delete(home, recursive: true);
        return allGood;
    }

    /// A real battle at its worst, beside the engine's own crowd.
    public static bool Battle()
    {
        var (battle, crowd) = (Measure("battle", "300"), Measure("crowd", "300"));
        Head();
        Compare("300 enemies in battle; the crowd", battle["ms"], crowd["ms"], "ms", battle["ms"] / crowd["ms"], 2);
        Limit("slowest frame", battle["slowest"], "ms", 16);
        Limit("memory made in a frame", battle["bytes"], "B", 256);
        Limit("collections above generation 0 in 5 minutes", battle["collections"], "", 0);
        Limit("draw calls", battle["draws"], "", 50);
        Directory.Delete(home, recursive: true);
        return allGood;
    }

    static void Head() => Console.WriteLine($"{"",-46}{"measured",12}{"against",12}{"ratio",8}{"goal",8}");

    static void Compare(string what, double value, double with, string unit, double ratio, double goal) =>
        Line(what, $"{value:0.00} {unit}", $"{with:0.00} {unit}", $"{ratio:0.00}", ratio, goal);

    static void Limit(string what, double value, string unit, double goal) => Line(what, $"{value:0} {unit}", "", "", value, goal);

    static void Line(string what, string value, string with, string ratio, double reached, double goal)
    {
        allGood &= reached <= goal;
        Console.WriteLine($"{what,-46}{value,12}{with,12}{ratio,8}{goal,8}{(reached <= goal ? "" : "  missed")}");
    }

    /// In a process of its own. What is only "shown" answers after how many milliseconds.
    static Dictionary<string, double> Measure(params string[] args)
    {
        long began = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true, Environment = { ["GRIMHOLD_HOME"] = home } })!;
        var values = new Dictionary<string, double>();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.Split(' ') is [var name, var value] && double.TryParse(value, out double number))
                values[name] = name == "shown" ? Stopwatch.GetElapsedTime(began).TotalMilliseconds : number;
        process.WaitForExit();
        if (process.ExitCode != 0 || values.Count == 0) throw new InvalidOperationException($"\"{string.Join(' ', args)}\" failed");
        return values;
    }
}
