namespace Grimhold.Bench;

/// <summary>
/// Lets a stranger play for hours without a window: in turns from a new save and from one with everything open, by himself and with
/// luck, with restarts, jumps of the clock and failing services in between. Tells each fault once, with the moves that led to it, and
/// what was never pressed.
/// </summary>
static class Monkey
{
    const int Sitting = 1800, MovesTold = 12;

    static readonly string[] languages = [.. TextFiles.Folders.Keys],
        sizes = ["1080 1920", "540 960", "1200 1600", "1280 720", "1080 2300"];

    public static bool Run(int hours, int seed)
    {
        var moves = new Queue<string>();
        Dictionary<string, int> faults = [];
        HashSet<string> paths = [], scenes = [];
        Log.WarnsOnConsole = false;
        Log.Sink = Remember;
        List<long> memory = [];
        for (int hour = 0; hour < hours; hour += 2)
        {
            var home = Directory.CreateTempSubdirectory("grimhold-monkey-");
            DataFolder.Root = home.FullName;
            World.Restart();
            var script = GameHost.Script($"seed {seed + hour / 2}", [.. Lines(seed + hour / 2)]);
            script.Tolerates = Tell;
            script.FrameSeconds = 1 / 30.0; // as on a small machine
            if (script.Play() is { } fault) Tell(fault);
            var reached = StagePlace.Cleared;
            World.Restart();
            Prefs.Finish();
            home.Delete(recursive: true);
            memory.Add(GC.GetTotalMemory(forceFullCollection: true) >> 20);
            Console.WriteLine($"seed {seed + hour / 2} has played two hours, to stage {reached.zoneID}-{reached.stageID}; "
                + $"{memory[^1]} MB of live objects");
        }
        var (pressed, never) = Coverage(paths);
        Console.WriteLine($"{hours} hours, {faults.Count} faults; {pressed} controls pressed in {string.Join(", ", scenes.Order())}");
        Console.WriteLine($"never pressed, {never.Count}:\n    {string.Join("\n    ", never)}");
        return faults.Count == 0;

        void Remember(string line)
        {
            if (!line.StartsWith("monkey: ")) return;
            moves.Enqueue($"{GameTime.Real:0.0} {Scenes.Current} {line["monkey: ".Length..]}");
            if (line.Split(" x ") is [_, var widget] && paths.Add(widget)) scenes.Add(Scenes.Current);
            if (moves.Count > MovesTold) moves.Dequeue();
        }

        bool Tell(string fault)
        {
            var kind = string.Concat(fault.Where(letter => !char.IsDigit(letter)));
            if (!faults.TryAdd(kind, 1)) faults[kind]++;
            else Console.WriteLine($"seed {seed + memory.Count}: {fault}\n    {string.Join("\n    ", moves)}\n");
            return true;
        }
    }

    /// <summary>Makes the script of two hours.</summary>
    static IEnumerable<string> Lines(int seed)
    {
        var dice = new Random(seed);
        var now = new DateTime(2026, 1, 1).AddHours(dice.Next(365 * 24));
        bool isRich = seed % 2 == 1, isLucky = seed / 2 % 2 == 1;
        yield return $"seed {seed}";
        yield return $"clock {now:s}";
        if (isRich)
        {
            yield return $"progress {dice.Next(2, 34)} {dice.Next(1, 10)} {Screens.Squad}";
            yield return $"reward {Screens.Purse}";
        }
        for (int left = 4 * Sitting, seconds; left > 0; left -= seconds)
        {
            yield return $"monkey {seconds = Math.Min(left, dice.Next(20, Sitting))}{(isLucky ? " lucky" : "")}";
            now = now.AddSeconds(seconds)
                .AddHours(dice.Next(4) switch { 0 => 0, 1 => -dice.Next(72), 2 => dice.Next(30), _ => dice.Next(24 * 60) });
            yield return $"clock {now:s}";
            if (dice.Next(4) == 0) yield return $"size {Of(sizes)}";
            if (dice.Next(4) == 0) yield return $"language {Of(languages)}";
            if (dice.Next(4) is < 2 and var end) yield return end == 0 ? "restart" : "restart killed";
            if (dice.Next(3) > 0) continue;
            yield return $"network {Of("on", "off")}";
            yield return $"ads {Of("ok", "none", "fail")}";
            yield return $"shop {Of("ok", "pending", "refused", "interrupted", "down")}";
        }

        string Of(params string[] choices) => choices[dice.Next(choices.Length)];
    }

    /// <summary>
    /// Counts the controls of the templates that were pressed, and lists those that never were. What popups and scenes are made from shows
    /// under their names.
    /// </summary>
    static (int, List<string>) Coverage(HashSet<string> paths)
    {
        var names = Templates.Names.Where(name => !name.StartsWith("Gallery") && name != "AllWidgets").ToHashSet();
        var all = names.SelectMany(name => Templates.Get(name).GetAllBelow<Control>(inactive: true))
            .Select(control => Own(control.Node.Path))
            .Where(path => path.Contains('/')).ToHashSet(); // a part that is one control counts where it is used
        var ends = paths.SelectMany(Ends).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var never = all.Where(path => !ends.Contains(path.StartsWith("Popup") ? path : path[(path.IndexOf('/') + 1)..])).Order().ToList();
        return (all.Count - never.Count, never);

        // From the innermost template on: parts are used in many places.
        string Own(string path)
        {
            var parts = path.Split('/');
            return string.Join('/', parts[Math.Max(0, Array.FindLastIndex(parts, names.Contains))..]);
        }

        static IEnumerable<string> Ends(string path)
        {
            for (int start = 0; start >= 0; start = path.IndexOf('/', start) + 1 is > 0 and var next ? next : -1)
                yield return path[start..];
        }
    }
}
