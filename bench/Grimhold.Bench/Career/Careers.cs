using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>Plays careers side by side, each in a process of its own, and prints them stage by stage beside the balance model's.</summary>
static class Careers
{
    const string Five = "1-5";
    const int AtOnce = 4;
    const double MostTriesOnAverage = 1.3, MostTries = 6;
    const int LongestCalm = 20;
    /// <summary>More enemies on the street at once are hard to tell apart.</summary>
    const int Readable = 18;
    /// <summary>Of a habit's part in a player's growth, in logarithms.</summary>
    const double WorthTelling = 0.05;

    static string Folder => Path.Combine(ContentFiles.Source ?? ".", "../artifacts/campaign");
    static string FolderOf(int seed) => Path.Combine(Folder, $"{seed}");

    /// <param name="players">"2", or "6-10": each plays alike whenever he plays, and no two do. All: five of them.</param>
    /// <param name="cities">"4-6"; a player needs the save that an earlier run has left him before the first of them.</param>
    public static bool Run(string players, string cities)
    {
        var ends = (players == "all" ? Five : players).Split('-').Select(int.Parse).ToList();
        var seeds = Enumerable.Range(ends[0], ends[^1] - ends[0] + 1).ToList();
        int last = int.Parse(cities.Split('-')[^1]);
        var model = Task.Run(Model);
        Parallel.ForEach(seeds, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, one =>
        {
            using var player = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["career", $"{one}", cities]))!;
            player.WaitForExit();
        });
        var careers = seeds.Select(one => Career.Read(FolderOf(one))).ToList();
        PrintStages(careers, model.Result, last * StagePlace.CityStages);
        PrintPurses(careers);
        PrintGrowth(careers);
        PrintBargains(careers);
        return Judge(careers, last * StagePlace.CityStages);
    }

    /// <summary>By the last run.</summary>
    public static void Tune() => StageTuner.Run([.. Directory.GetDirectories(Folder).Select(Career.Read)]);

    /// <summary>One player in this process. Every stage that took more than one try is told at once.</summary>
    public static bool RunOne(int seed, string cities)
    {
        string[] range = cities.Split('-');
        var watch = Stopwatch.StartNew();
        return new Career(seed, FolderOf(seed)).Run(int.Parse(range[0]), int.Parse(range[^1]) * StagePlace.CityStages, stage =>
        {
            if (stage.Tries > 1 || stage.Number % StagePlace.ZoneStages == 0)
                Console.WriteLine($"player {seed}: {stage.Name} {(stage.Seconds > 0 ? "won" : "GIVEN UP")} after {stage.Tries} tries and {stage.Replays} replays, wall {stage.Wall:0%}, level {stage.Level}, day {(stage.Sitting + 1) / 2}; {watch.Elapsed.TotalMinutes:0.0} min");
            foreach (var error in Campaign.Errors.Distinct().Take(3)) Console.WriteLine(error);
            Campaign.Errors.Clear();
        });
    }

    /// <summary>
    /// How evenly the wall's loss follows the squad's strength: the first player fights each of the stages with what he had when he freed the city,
    /// as if he were weaker or stronger.
    /// </summary>
    public static void RunCurve(string[] stages)
    {
        const int Fights = 3;
        double[] strengths = [0.7, 0.8, 0.9, 1, 1.1, 1.25, 1.4, 1.6];
        Console.WriteLine($"| wall left at the worst moment | {string.Join(" | ", strengths)} |\n|---|{string.Concat(strengths.Select(_ => "---|"))}");
        foreach (var (name, stage) in stages.Select(name => (name, new StagePlace(int.Parse(name.Split('-')[0]), int.Parse(name.Split('-')[1])))))
            Console.WriteLine($"| {name} | {string.Join(" | ", strengths.Select(strength => $"{Enumerable.Range(1, Fights).Average(seed => new Career(seed, FolderOf(1)).Visit(stage, strength).Lowest):0%}"))} |");
    }

    // ---------------------------------------------------------------- the report

    static void PrintStages(List<List<StageRecord>> careers, List<string[]> model, int last)
    {
        (string Name, string Format, Func<StageRecord, double> Of)[] columns =
        [
            ("tries", "0.0", stage => stage.Tries), ("replays", "0.0", stage => stage.Replays), ("seconds", "0", stage => stage.Seconds), ("stars", "0.0", stage => stage.Stars),
            ("hero level", "0", stage => stage.Level), ("coins", "", stage => stage.Purse["coins"].Earned), ("scrap", "", stage => stage.Purse["scrap"].Earned),
        ];
        Console.WriteLine($"| stage | most tries | wall | on the street | at most | {string.Join(" | ", columns.Select(column => $"{column.Name} | model"))} |\n|---|---|---|---|---|{string.Concat(columns.Select(_ => "---|---|"))}");
        for (int n = 1; n <= last; n++)
        {
            var played = careers.Select(career => career.ElementAtOrDefault(n - 1)).OfType<StageRecord>().ToList();
            if (played.Count == 0) return;
            var cells = columns.Select((column, i) => $"{Text(played.Average(column.Of), column.Format)} | {model.ElementAtOrDefault(n - 1)?[i + 1]}");
            Console.WriteLine($"| {played[0].Name} | {played.Max(stage => stage.Tries)} | {played.Average(stage => stage.Wall):0%} | {played.Average(stage => stage.OnStreet):0} | {played.Max(stage => stage.Fullest)} | {string.Join(" | ", cells)} |");
        }

        static string Text(double value, string format) => format == "" ? OstrelHelper.FormatNumber(value) : value.ToString(format);
    }

    /// <summary>The model's table, cell by cell.</summary>
    static List<string[]> Model()
    {
        if (ContentFiles.Source is not { } content) return [];
        using var model = Process.Start(new ProcessStartInfo("dotnet", ["run", "-c", "Release", "--project", Path.Combine(content, "../tools/balance"), "--", "stages"]) { RedirectStandardOutput = true })!;
        var lines = model.StandardOutput.ReadToEnd().Split('\n');
        model.WaitForExit();
        return [.. lines.Where(line => line.StartsWith('|')).Skip(2).Select(line => line.Trim('|', ' ').Split('|', StringSplitOptions.TrimEntries))];
    }

    /// <summary>What each city brings and takes of every currency, and what is left after it.</summary>
    static void PrintPurses(List<List<StageRecord>> careers)
    {
        var names = careers[0][0].Purse.Keys.ToList();
        Console.WriteLine($"\n| city | {string.Join(" | ", names.Select(name => $"{name} earned | spent | left"))} |\n|---|{string.Concat(names.Select(_ => "---|---|---|"))}");
        foreach (var city in careers.SelectMany(career => career).GroupBy(stage => (stage.Number - 1) / StagePlace.CityStages + 1))
        {
            var ends = city.GroupBy(stage => stage.Number).OrderBy(stages => stages.Key).Last();
            int players = city.Count(stage => stage.Number == (city.Key - 1) * StagePlace.CityStages + 1);
            var cells = names.Select(name => (Earned: city.Sum(stage => stage.Purse[name].Earned) / players, Spent: city.Sum(stage => stage.Purse[name].Spent) / players, Left: ends.Average(stage => stage.Purse[name].Left)));
            Console.WriteLine($"| {city.Key} | {string.Join(" | ", cells.Select(cell => $"{OstrelHelper.FormatNumber(cell.Earned)} | {OstrelHelper.FormatNumber(cell.Spent)} | {OstrelHelper.FormatNumber(cell.Left)}"))} |");
        }
    }

    /// <summary>What makes the squads stronger in each city, and how much luck is in it: from the player who gets least to the one who gets most.</summary>
    static void PrintGrowth(List<List<StageRecord>> careers)
    {
        var habits = careers[0][0].Growth.Keys.Where(habit => careers.Exists(career => career.Sum(stage => stage.Growth[habit]) > WorthTelling)).ToList();
        Console.WriteLine($"\n| city | {string.Join(" | ", habits)} | strongest squad to weakest |\n|---|{string.Concat(habits.Select(_ => "---|"))}---|");
        for (int end = StagePlace.CityStages; careers.TrueForAll(career => career.Count >= end); end += StagePlace.CityStages)
        {
            var cities = careers.ConvertAll(career => career[(end - StagePlace.CityStages)..end]);
            var cells = habits.Select(habit => cities.ConvertAll(city => Math.Exp(city.Sum(stage => stage.Growth[habit])))).Select(growths => $"{growths.Min():0.00} to {growths.Max():0.00}");
            Console.WriteLine($"| {end / StagePlace.CityStages} | {string.Join(" | ", cells)} | {cities.Max(city => city[^1].Power) / cities.Min(city => city[^1].Power):0.00} |");
        }
    }

    /// <summary>How often a player buys what in a city, on average.</summary>
    static void PrintBargains(List<List<StageRecord>> careers)
    {
        Console.WriteLine("\n| city | bought |\n|---|---|");
        foreach (var city in careers.SelectMany(career => career).GroupBy(stage => (stage.Number - 1) / StagePlace.CityStages + 1))
        {
            var bought = city.SelectMany(stage => stage.Bought).GroupBy(one => one.Key, one => one.Value).OrderByDescending(one => one.Sum());
            Console.WriteLine($"| {city.Key} | {string.Join(", ", bought.Select(one => $"{one.Sum() / (double)careers.Count:0.#} times {one.Key}"))} |");
        }
    }

    static bool Judge(List<List<StageRecord>> careers, int last)
    {
        var all = careers.SelectMany(career => career).ToList();
        int finished = careers.Count(career => career.Count == last && career[^1].Seconds > 0), most = all.Max(stage => stage.Tries);
        double mean = all.Average(stage => stage.Tries);
        int calm = careers.Max(LongestWithoutClose);
        int sittings = careers.Max(career => career.Zip(career.Skip(1), (before, stage) => stage.Sitting - before.Sitting).Max());
        Console.WriteLine($"\n{finished} of {careers.Count} players have finished; {mean:0.00} tries a stage, at most {most}; {calm} stages without a close fight; at worst {sittings / 2.0} days and {all.Max(stage => stage.Minutes):0} minutes of battle for one stage; {careers.Average(career => career[^1].Sitting) / 2:0} days, {careers.Average(career => career.Sum(stage => stage.Minutes)) / 60:0.0} hours of battle");
        var empty = all.GroupBy(stage => stage.Number).Where(IsEmpty).Select(stage => stage.First().Name).ToList();
        Console.WriteLine($"{all.Average(stage => stage.OnStreet):0} enemies on the street on average, at most {all.Max(stage => stage.Fullest)}, more than {Readable} in {all.Count(stage => stage.Fullest > Readable)} fights; too few in {(empty.Count == 0 ? "none" : string.Join(", ", empty))}");
        return finished == careers.Count && mean <= MostTriesOnAverage && most <= MostTries && calm < LongestCalm;
    }

    /// <summary>A horde is so many on average. The first lessons are without one, and the first city begins with less.</summary>
    static bool IsEmpty(IGrouping<int, StageRecord> stage)
    {
        const int Lessons = 4;
        return stage.Key > Lessons && stage.Average(one => one.OnStreet) < (stage.Key <= StagePlace.CityStages ? 4 : 6);
    }

    static int LongestWithoutClose(List<StageRecord> career)
    {
        int longest = 0, now = 0;
        foreach (var stage in career) longest = Math.Max(longest, now = stage.IsClose ? 0 : now + 1);
        return longest;
    }
}
