using System.Collections.Concurrent;
using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>
/// Plays careers side by side, each in a process of its own, and tells stage by stage and in a table of goals how they went.
/// </summary>
static class Careers
{
    /// <summary>
    /// So many careful players begin when all are asked for: up to 3-10, the luck of the first chests decides more than anything else.
    /// </summary>
    const int Beginners = 12;
    const double MostTriesOnAverage = 1.3;
    /// <summary>So many enemies on the street can still be told apart.</summary>
    const int Readable = 18;
    /// <summary>The least part of a habit in a player's growth that is worth a column, in logarithms.</summary>
    const double WorthTelling = 0.05;

    static string Folder => Path.Combine(ContentFiles.Source ?? ".", "../artifacts/campaign");

    public readonly record struct Player(PlayStyle Style, int Lot)
    {
        public string Folder => Path.Combine(Careers.Folder, $"{Style.Name}-{Lot}");
        public List<StageRecord> Career => Grimhold.Bench.Career.Read(Folder);
        public bool HasPlayed => Directory.Exists(Folder);
        /// <summary>The minutes of battle of his last city; who has not played yet may need longest.</summary>
        public double LastMinutes => HasPlayed ? Career.TakeLast(StagePlace.CityStages).Sum(stage => stage.Minutes) : double.MaxValue;

        /// <summary>Tells whether a city is open to him. Who was stuck has not come so far.</summary>
        public bool CanBegin(int city) => city == 1 || Grimhold.Bench.Career.HasFreed(Folder, city - 1);
        public override string ToString() => $"{Style.Name}:{Lot}";
    }

    /// <param name="players">"all", or "careful,idle:2,evening:5-8": each plays alike whenever he plays, and no two do.</param>
    /// <param name="cities">"4-6"; a player needs the save that an earlier run has left him before the first of them.</param>
    public static bool Run(string players, string cities)
    {
        string[] ends = cities.Split('-');
        int first = int.Parse(ends[0]), last = int.Parse(ends[^1]);
        var careers = Players(players).Select(one => (Player: one, Last: last));
        if (players == "all" && first == 1) careers = careers.Concat(MoreBeginners.Select(one => (one, 1)));
        // Whoever played longest before begins first, else the others would wait for him at the end.
        var queue = Partitioner.Create(careers.OrderByDescending(one => one.Player.LastMinutes).ToList()
            .Where(one => one.Player.CanBegin(first)), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(queue, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, career =>
        {
            // A process for each city: whoever plays one anew remembers nothing of those before it, either.
            int city = first;
            while (city <= career.Last && PlayCity(career.Player, city)) city++;
        });
        return Tell(players, cities);
    }

    /// <summary>Plays one city in a process of its own, and tells whether it is free.</summary>
    static bool PlayCity(Player player, int city)
    {
        var command = new ProcessStartInfo(Environment.ProcessPath!, ["career", $"{player}", $"{city}"]);
        command.Environment["DOTNET_TieredPGO"] = "0"; // it pays later than a city takes
        using var process = Process.Start(command)!;
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    /// <summary>Tells what the last run has shown, without playing again.</summary>
    public static bool Tell(string players, string cities)
    {
        int last = int.Parse(cities.Split('-')[^1]) * StagePlace.CityStages;
        var careers = CareersOf(Players(players));
        PrintStages(careers, last);
        var first = careers.First().Value;
        PrintPurses(first);
        PrintGrowth(first);
        PrintBargains(first);
        return Judge(first, last) & Goals.Judge(careers, players == "all" ? AllBeginners() : first, last);
    }

    /// <summary>The careful players who play the first city only.</summary>
    static IEnumerable<Player> MoreBeginners => Lot($"{PlayStyle.Careful.Name}:{PlayStyle.Careful.Lots + 1}-{Beginners}");

    /// <summary>The careful players who have played the first city, those among them who went no further.</summary>
    static List<List<StageRecord>> AllBeginners() =>
        [.. Lot(PlayStyle.Careful.Name).Concat(MoreBeginners).Where(one => one.HasPlayed).Select(one => one.Career)];

    static List<Player> Players(string players) =>
        [.. players == "all" ? PlayStyle.All.SelectMany(style => Lot(style.Name)) : players.Split(',').SelectMany(Lot)];

    /// <summary>The players that one word names: "careful" names all of that style, "careful:2" one, "careful:5-8" four more.</summary>
    static IEnumerable<Player> Lot(string players)
    {
        string[] words = players.Split(':');
        var style = PlayStyle.Of(words[0]);
        var ends = (words.Length == 1 ? $"1-{style.Lots}" : words[1]).Split('-').Select(int.Parse).ToList();
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1).Select(lot => new Player(style, lot));
    }

    /// <summary>Changes what the last run has shown to be unfair in a city. True if there was nothing.</summary>
    public static bool Mend(int city)
    {
        var careers = CareersOf(Players("all").FindAll(one => one.HasPlayed));
        if (city == 1) careers[PlayStyle.Careful] = AllBeginners();
        return StageTuner.Mend(city, careers);
    }

    static Dictionary<PlayStyle, List<List<StageRecord>>> CareersOf(List<Player> players) => players
        .GroupBy(one => one.Style, one => one.Career).ToDictionary(style => style.Key, style => style.ToList());

    /// <summary>Levels the blood of the stages by the last run of the careful players.</summary>
    public static void Level() => StageTuner.Level(Careful());

    public static void WriteCurve() => Curve.Write(Careful());

    static List<List<StageRecord>> Careful() => [.. Lot(PlayStyle.Careful.Name).Select(one => one.Career)];

    /// <summary>Plays one career in this process. Every stage that took more than one try is told at once.</summary>
    public static bool RunOne(string who, string cities)
    {
        string[] range = cities.Split('-');
        var watch = Stopwatch.StartNew();
        var player = Lot(who).Single();
        return new Career(player.Style, player.Lot, player.Folder).Run(int.Parse(range[0]),
            int.Parse(range[^1]) * StagePlace.CityStages, stage =>
        {
            if (stage.Tries > 1 || stage.Number % StagePlace.ZoneStages == 0)
                Console.WriteLine($"{player}: {stage.Name} {(stage.IsWon ? "won" : "GIVEN UP")} after {stage.Tries} tries and "
                    + $"{stage.Replays} replays, wall {stage.Wall:0%}, level {stage.Level}, sitting {stage.Sitting}; "
                    + $"{watch.Elapsed.TotalMinutes:0.0} min");
            foreach (var error in Campaign.Errors.Distinct().Take(3)) Console.WriteLine(error);
            Campaign.Errors.Clear();
        });
    }

    /// <summary>
    /// Tells how evenly the wall's loss follows the squad's strength: the first player fights each of the stages with what he had when he
    /// freed the city, as if he were weaker or stronger.
    /// </summary>
    public static void RunStrengths(string[] stages)
    {
        const int Fights = 3;
        double[] strengths = [0.7, 0.8, 0.9, 1, 1.1, 1.25, 1.4, 1.6];
        string folder = new Player(PlayStyle.Careful, 1).Folder;
        Report.Head(["wall left at the worst moment", .. strengths.Select(strength => $"{strength}")]);
        foreach (var (name, stage) in stages.Select(name =>
            (name, new StagePlace(int.Parse(name.Split('-')[0]), int.Parse(name.Split('-')[1])))))
        {
            var walls = strengths.Select(strength => Enumerable.Range(1, Fights)
                .Average(lot => new Career(PlayStyle.Careful, lot, folder).Visit(stage, strength).Lowest));
            Report.Row([name, .. walls.Select(wall => $"{wall:0%}")]);
        }
    }

    // ---------------------------------------------------------------- the report

    /// <summary>Prints the first style's fights, then how many battles everybody needs for each new stage.</summary>
    static void PrintStages(Dictionary<PlayStyle, List<List<StageRecord>>> careers, int last)
    {
        (string Name, Func<List<StageRecord>, string> Of)[] columns =
        [
            ("most tries", stages => $"{stages.Max(stage => stage.Tries)}"),
            ("wall at worst", stages => $"{stages.Average(stage => stage.Lowest):0%}"),
            ("on the street", stages => $"{stages.Average(stage => stage.OnStreet):0}"),
            ("at most", stages => $"{stages.Max(stage => stage.Fullest)}"),
            ("seconds", stages => $"{stages.Average(stage => stage.Seconds):0}"),
            ("stars", stages => $"{stages.Average(stage => stage.Stars):0.0}"),
            ("hero level", stages => $"{stages.Average(stage => stage.Level):0}"),
            ("coins", stages => OstrelHelper.FormatNumber(stages.Average(stage => stage.Purse["coins"].Earned))),
            ("scrap", stages => OstrelHelper.FormatNumber(stages.Average(stage => stage.Purse["scrap"].Earned)))
        ];
        Report.Head(["stage", .. columns.Select(column => column.Name), .. careers.Keys.Select(style => $"battles: {style.Name}")]);
        for (int n = 0; n < last; n++)
        {
            var played = careers.Values.Select(style => style.Select(career => career.ElementAtOrDefault(n)).OfType<StageRecord>().ToList())
                .ToList();
            if (played[0].Count == 0) return;
            var battles = played.Select(stages => stages.Count == 0 ? "" : $"{stages.Average(stage => stage.Battles):0.0}");
            Report.Row([played[0][0].Name, .. columns.Select(column => column.Of(played[0])), .. battles]);
        }
    }

    /// <summary>Prints what each city brings and takes of every currency, and what is left after it.</summary>
    static void PrintPurses(List<List<StageRecord>> careers)
    {
        var names = careers[0][0].Purse.Keys.ToList();
        Console.WriteLine();
        Report.Head(["city", .. names.SelectMany(name => new[] { $"{name} earned", "spent", "left" })]);
        foreach (var city in careers.SelectMany(career => career).GroupBy(stage => (stage.Number - 1) / StagePlace.CityStages + 1))
        {
            var ends = city.GroupBy(stage => stage.Number).OrderBy(stages => stages.Key).Last();
            int players = city.Count(stage => stage.Number == (city.Key - 1) * StagePlace.CityStages + 1);
            var cells = names.Select(name => (Earned: city.Sum(stage => stage.Purse[name].Earned) / players,
                Spent: city.Sum(stage => stage.Purse[name].Spent) / players, Left: ends.Average(stage => stage.Purse[name].Left)));
            var numbers = cells.SelectMany(cell => new[] { cell.Earned, cell.Spent, cell.Left }).Select(OstrelHelper.FormatNumber);
            Report.Row([$"{city.Key}", .. numbers]);
        }
    }

    /// <summary>
    /// Prints what makes the squads stronger in each city, and how much luck is in it: from the player who gets least to the one who gets
    /// most.
    /// </summary>
    static void PrintGrowth(List<List<StageRecord>> careers)
    {
        var habits = careers.SelectMany(career => career).SelectMany(stage => stage.Growth.Keys).Distinct()
            .Where(habit => careers.Exists(career => career.Sum(stage => stage.Growth.GetValueOrDefault(habit)) > WorthTelling)).ToList();
        Console.WriteLine();
        Report.Head(["city", .. habits, "strongest squad to weakest"]);
        for (int end = StagePlace.CityStages; careers.TrueForAll(career => career.Count >= end); end += StagePlace.CityStages)
        {
            var cities = careers.ConvertAll(career => career[(end - StagePlace.CityStages)..end]);
            var cells = habits.Select(habit =>
                cities.ConvertAll(city => Math.Exp(city.Sum(stage => stage.Growth.GetValueOrDefault(habit)))))
                .Select(growths => $"{growths.Min():0.00} to {growths.Max():0.00}");
            double spread = cities.Max(city => city[^1].Power) / cities.Min(city => city[^1].Power);
            Report.Row([$"{end / StagePlace.CityStages}", .. cells, $"{spread:0.00}"]);
        }
    }

    /// <summary>Prints how often a player buys what in a city, on average.</summary>
    static void PrintBargains(List<List<StageRecord>> careers)
    {
        Console.WriteLine();
        Report.Head("city", "bought");
        foreach (var city in careers.SelectMany(career => career).GroupBy(stage => (stage.Number - 1) / StagePlace.CityStages + 1))
        {
            var bought = city.SelectMany(stage => stage.Bought).GroupBy(one => one.Key, one => one.Value)
                .OrderByDescending(one => one.Sum());
            Report.Row($"{city.Key}",
                string.Join(", ", bought.Select(one => $"{one.Sum() / (double)careers.Count:0.#} times {one.Key}")));
        }
    }

    static bool Judge(List<List<StageRecord>> careers, int last)
    {
        var all = careers.SelectMany(career => career).ToList();
        int finished = careers.Count(career => career.Count == last && career[^1].Seconds > 0), most = all.Max(stage => stage.Tries);
        double mean = all.Average(stage => stage.Tries);
        int calm = careers.Max(LongestWithoutClose);
        int sittings = careers.Max(career => career.Zip(career.Skip(1), (before, stage) => stage.Sitting - before.Sitting).Max());
        Console.WriteLine($"\n{finished} of {careers.Count} players have finished; {mean:0.00} tries a stage, at most {most}; {calm} "
            + $"stages without a close fight; at worst {sittings / 2.0} days and {all.Max(stage => stage.Minutes):0} minutes of battle for "
            + $"one stage; {careers.Average(career => career[^1].Sitting) / 2:0} days, "
            + $"{careers.Average(career => career.Sum(stage => stage.Minutes)) / 60:0.0} hours of battle");
        var empty = all.GroupBy(stage => stage.Number).Where(IsEmpty).Select(stage => stage.First().Name).ToList();
        Console.WriteLine($"{all.Average(stage => stage.OnStreet):0} enemies on the street on average, at most "
            + $"{all.Max(stage => stage.Fullest)}, more than {Readable} in {all.Count(stage => stage.Fullest > Readable)} fights; too few "
            + $"in {(empty.Count == 0 ? "none" : string.Join(", ", empty))}");
        return finished == careers.Count && mean <= MostTriesOnAverage && most <= Goals.MostTries && calm < Goals.LongestCalm;
    }

    /// <summary>
    /// Tells whether the street was too empty for a horde. The first lessons are without one, and the first city begins with less.
    /// </summary>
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
