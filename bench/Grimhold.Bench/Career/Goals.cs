namespace Grimhold.Bench;

/// <summary>The campaign is to be fair and tense for every kind of player: what that means, how it is, and whether it holds.</summary>
static class Goals
{
    const int FirstCity = StagePlace.CityStages;
    /// <summary>A wall that keeps so much at its worst moment was never in danger.</summary>
    const double Untouched = 0.95, MostWalkovers = 1 / 3.0;
    public const double LeastClose = 0.25, MostClose = 0.35;
    /// <summary>The share of close fights in plain stages from 4-1 on, and of all stages there that beat a careful player.</summary>
    const double LeastPlainClose = 0.1, MostPlainClose = 0.25, LeastBeaten = 1 / 30.0, MostBeaten = 0.1;
    /// <summary>The share of stages that may have to give way to a careful player.</summary>
    const double MostSpared = 0.02;
    /// <summary>How long a fight may take him, on average.</summary>
    const double MostSeconds = 180;
    const double MostForTokens = 2;
    /// <summary>The most defeats in a row that a stage may cost whoever does what each tells him.</summary>
    public const int MostInARow = 10;
    /// <summary>The most tries that a stage may cost a careful player.</summary>
    public const int MostTries = 6;
    /// <summary>So many stages without a close fight are too many.</summary>
    public const int LongestCalm = 40;

    readonly record struct Goal(string What, string Measured, string Aim, bool Holds);

    /// <summary>Prints all goals; false if one is missed. Goals for stages that nobody played are left out.</summary>
    /// <param name="beginners">The players whose first city counts for its close fights.</param>
    public static bool Judge(Dictionary<PlayStyle, List<List<StageRecord>>> careers, List<List<StageRecord>> beginners, int last)
    {
        var goals = careers.Select(style => OfStyle(style.Key, style.Value, last)).ToList();
        if (careers.TryGetValue(PlayStyle.Careful, out var careful)) goals.AddRange(OfCareful(careful, beginners));
        var others = careers.Where(style => !style.Key.IsStubborn).SelectMany(style => style.Value.Select(career => (style.Key, career)));
        foreach (var alike in others.GroupBy(player => player.Key.IsAdvised))
            goals.Add(Longest(alike.Key ? "whoever follows tips" : "anybody else", alike));
        Console.WriteLine();
        Report.Head("", "measured", "goal", "");
        foreach (var (what, measured, aim, holds) in goals) Report.Row(what, measured, aim, holds ? "" : "**missed**");
        foreach (var (style, players) in careers) PrintTotals(style, players);
        return goals.TrueForAll(goal => goal.Holds);
    }

    /// <summary>The goal of one style: everybody finishes, but for those who may fail if they are told why.</summary>
    static Goal OfStyle(PlayStyle style, List<List<StageRecord>> careers, int last)
    {
        if (style.IsAdvised) return OfAdvised(style, careers);
        var stuck = careers.FindAll(career => career.Count < last || !career[^1].IsWon);
        string measured = string.Join(", ", careers.ConvertAll(DefeatsInTheFirstCity));
        if (stuck.Count > 0) measured += $"; stuck at {string.Join(", ", stuck.Select(career => career[^1].Name))}";
        bool holds = stuck.Count == 0 && !careers.Exists(career => IsSpoilt(style, career));
        string aim = style.MostDefeats is { } most ? $"at most {most}" : "finishes";
        if (style.PlaysAllEvening)
        {
            measured += $"; {careers.Sum(DespairsInTheFirstCity)} evenings ended by five defeats in a row";
            aim += ", never stuck";
        }
        return new($"{style.About}: defeats up to 3-10", measured, aim, holds);
    }

    /// <summary>Tells whether the first city has cost a player too many defeats, or an evening.</summary>
    public static bool IsSpoilt(PlayStyle style, List<StageRecord> career) =>
        DefeatsInTheFirstCity(career) > (style.MostDefeats ?? int.MaxValue) || style.PlaysAllEvening && DespairsInTheFirstCity(career) > 0;

    static int DefeatsInTheFirstCity(List<StageRecord> career) => career.Take(FirstCity).Sum(stage => stage.Defeats);
    static int DespairsInTheFirstCity(List<StageRecord> career) => career.Take(FirstCity).Sum(stage => stage.Despairs);

    /// <summary>
    /// Whoever does what defeats tell him gets through, and never loses for too long at one stage. Who heeds only the first thing that each
    /// of them tells, or nothing, loses more often, but gets through, too.
    /// </summary>
    static Goal OfAdvised(PlayStyle style, List<List<StageRecord>> careers)
    {
        var worst = careers.ConvertAll(career => career.MaxBy(stage => stage.InARow)!);
        var told = worst.Zip(careers, (stage, career) =>
            $"{stage.InARow} at {stage.Name}{(career[^1].IsWon ? "" : $": stuck at {career[^1].Name}")}");
        string heeded = style.Heeds switch { 0 => "nothing", 1 => "the first thing", _ => "all" };
        return new($"{style.About}, and does {heeded} that defeats advise: most in a row", string.Join(", ", told),
            style.IsStubborn ? "never stuck" : $"at most {MostInARow}, never stuck",
            careers.TrueForAll(career => career[^1].IsWon) && (style.IsStubborn || worst.TrueForAll(stage => stage.InARow <= MostInARow)));
    }

    static IEnumerable<Goal> OfCareful(List<List<StageRecord>> careers, List<List<StageRecord>> beginners)
    {
        var first = beginners.ConvertAll(career => career.FindAll(stage => stage.Number <= FirstCity));
        yield return Share("close fights in zones 1 to 3", first, stage => stage.IsClose, LeastClose, MostClose);
        var plain = careers.ConvertAll(career => career.FindAll(stage => stage.Number > FirstCity && IsPlain(stage.Number)));
        if (plain.Exists(stages => stages.Count == 0)) yield break;
        yield return Share("plain stages from 4-1 on: the wall never falls below 95%", plain, stage => stage.Lowest >= Untouched, 0,
            MostWalkovers);
        yield return Share("the same: close fights", plain, stage => stage.IsClose, LeastPlainClose, MostPlainClose);
        var later = careers.ConvertAll(career => career.FindAll(stage => stage.Number > FirstCity));
        yield return Share("all stages from 4-1 on: lost at least once", later, stage => stage.Tries > 1, LeastBeaten, MostBeaten);
        yield return Share("the same: given way to him", later, stage => stage.Health < 1, 0, MostSpared);
        double seconds = later.SelectMany(stages => stages).Average(stage => stage.Seconds);
        yield return new("the same: seconds on average", $"{seconds:0}", $"at most {MostSeconds}", seconds <= MostSeconds);
        var best = careers.SelectMany(career => career).MaxBy(stage => stage.TokensToCards)!;
        yield return new("what a gem in VIP tokens adds to the squad, to one in hero cards", $"{best.TokensToCards:0.0} at {best.Name}",
            $"at most {MostForTokens}", best.TokensToCards <= MostForTokens);
    }

    /// <summary>The goal for a share of the stages; it tells that of all players together, and of each.</summary>
    static Goal Share(string what, List<List<StageRecord>> careers, Func<StageRecord, bool> isSo, double least, double most)
    {
        double share = Of(careers.SelectMany(stages => stages));
        string measured = $"{share:0.#%} ({string.Join(", ", careers.Select(stages => $"{Of(stages):0%}"))})";
        return new(what, measured, least > 0 ? $"{least:0%} to {most:0%}" : $"at most {most:0%}", share >= least && share <= most);

        double Of(IEnumerable<StageRecord> stages) => stages.Average(stage => isSo(stage) ? 1 : 0);
    }

    /// <summary>The share of close fights among all that these players had.</summary>
    public static double CloseFights(List<List<StageRecord>> careers) =>
        careers.SelectMany(career => career).Average(stage => stage.IsClose ? 1 : 0);

    /// <summary>Tells whether a stage is neither a gate nor the eighth, which is half a one.</summary>
    public static bool IsPlain(int number) => StagePlace.At(number).stageID is not (5 or 8 or StagePlace.ZoneStages);

    /// <summary>The stages that have cost somebody more minutes than his style allows.</summary>
    static Goal Longest(string who, IEnumerable<(PlayStyle Style, List<StageRecord> Career)> players)
    {
        int most = players.First().Style.MostMinutes;
        var tooLong = players.SelectMany(player => player.Career).Where(stage => stage.Minutes > most).DistinctBy(stage => stage.Number)
            .OrderBy(stage => stage.Number).ToList();
        string measured = tooLong.Count == 0 ? "none" : string.Join(", ", tooLong.Select(stage => $"{stage.Name} ({stage.Minutes:0})"));
        return new($"stages that cost {who} more than {most} minutes", measured, "none", tooLong.Count == 0);
    }

    static void PrintTotals(PlayStyle style, List<List<StageRecord>> careers)
    {
        var all = careers.SelectMany(career => career).ToList();
        double Hours(Func<StageRecord, double> minutes) => careers.Average(career => career.Sum(minutes)) / 60;
        Console.WriteLine($"\n{style.Name}: {all.Average(stage => stage.Battles):0.00} battles for each new stage, "
            + $"{all.Average(stage => stage.Tries):0.00} of them there; "
            + $"{Hours(stage => stage.Minutes):0.0} hours of them, and {Hours(stage => stage.AsideMinutes):0.0} on hunts and the road; "
            + $"sat down {careers.Average(career => career[^1].Sitting):0} times; one stage cost at most "
            + $"{all.Max(stage => stage.Minutes):0} minutes");
    }
}
