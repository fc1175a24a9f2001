namespace Grimhold.Bench;

/// <summary>
/// Lets a stranger play for hours without a window, from a new save and from one with everything open, with restarts and jumps of
/// the clock in between. Tells each fault once, with the moves that led to it.
/// </summary>
static class Monkey
{
    const int Sitting = 1800, MovesTold = 8;

    static readonly string[] Rich =
    [
        "progress 20 5 1:120:3:1:1 2:120:3:6:2 4:120:3:2:3 5:120:3:8:4 ally1:10 ally2:10:2 cannon1 cannon2",
        "reward Gem 50000, Coins 1000000000000, Scrap 10000000, ResearchPoint 1000000, HolyBalm 200, PVPPoint 2000",
    ];

    public static bool Run(int hours, int seed)
    {
        var moves = new Queue<string>();
        HashSet<string> faults = [], widgets = [], scenes = [];
        (Log.WarnsOnConsole, Log.Sink) = (false, Remember);
        List<long> memory = [];
        for (int hour = 0; hour < hours; hour += 2)
        {
            var home = Directory.CreateTempSubdirectory("grimhold-monkey-");
            DataFolder.Root = home.FullName;
            World.Restart();
            var script = GameHost.Script($"seed {seed + hour / 2}", [.. Lines(seed + hour / 2)]);
            script.Tolerates = Tell;
            if (script.Play() is { } fault) Tell(fault);
            World.Restart();
            Prefs.Finish();
            home.Delete(recursive: true);
            memory.Add(GC.GetTotalMemory(forceFullCollection: true) >> 20);
        }
        Console.WriteLine($"{hours} hours, {faults.Count} faults; {widgets.Count} widgets pressed in {string.Join(", ", scenes.Order())}");
        Console.WriteLine($"live objects after each two hours, in MB: {string.Join(' ', memory)}");
        return faults.Count == 0;

        void Remember(string line)
        {
            if (!line.StartsWith("monkey: ")) return;
            moves.Enqueue(line);
            if (line.Split(" x ") is [_, var widget] && widgets.Add(widget)) scenes.Add(Scenes.Current);
            if (moves.Count > MovesTold) moves.Dequeue();
        }

        bool Tell(string fault)
        {
            if (faults.Add(fault)) Console.WriteLine($"{fault}\n    {string.Join("\n    ", moves)}\n");
            return true;
        }
    }

    /// <summary>Two hours; an odd seed plays the rich save.</summary>
    static IEnumerable<string> Lines(int seed)
    {
        var dice = new Random(seed);
        var now = new DateTime(2026, 1, 1).AddHours(dice.Next(365 * 24));
        yield return $"seed {seed}";
        yield return $"clock {now:s}";
        foreach (var line in seed % 2 == 1 ? Rich : []) yield return line;
        for (int left = 4 * Sitting, seconds; left > 0; left -= seconds)
        {
            yield return $"monkey {seconds = Math.Min(left, dice.Next(20, Sitting))}";
            now = now.AddSeconds(seconds).AddHours(dice.Next(4) switch { 0 => 0, 1 => -dice.Next(72), 2 => dice.Next(30), _ => dice.Next(24 * 60) });
            yield return $"clock {now:s}";
            if (dice.Next(2) == 0) yield return "restart";
        }
    }
}
