namespace Grimhold.Bench;

/// <summary>The campaign is to be fair and tense for every kind of player: a table of what that means, how it is, and whether it holds.</summary>
static class Goals
{
    const int FirstCity = StagePlace.CityStages;
    const double MostMinutes = 60;
    /// <summary>A wall that keeps so much at its worst moment was never in danger.</summary>
    const double Untouched = 0.95, MostWalkovers = 0.5;
    const double LeastClose = 0.28, MostClose = 0.32;

    readonly record struct Goal(string What, string Measured, string Aim, bool Holds);

    /// <summary>Prints them all; false if one is missed. Goals for stages that nobody played are left out.</summary>
    public static bool Judge(Dictionary<PlayStyle, List<List<StageRecord>>> careers, int last)
    {
        var goals = careers.Select(style => OfStyle(style.Key, style.Value, last)).ToList();
        if (careers.TryGetValue(PlayStyle.Careful, out var careful)) goals.AddRange(OfCareful(careful));
        goals.Add(Longest(careers));
        Console.WriteLine("\n| | measured | goal | |\n|---|---|---|---|");
        foreach (var goal in goals) Console.WriteLine($"| {goal.What} | {goal.Measured} | {goal.Aim} | {(goal.Holds ? "" : "**missed**")} |");
        foreach (var (style, players) in careers) PrintTotals(style, players);
        return goals.TrueForAll(goal => goal.Holds);
    }

    /// <summary>Everybody finishes, but for those who may fail if they are told why.</summary>
    static Goal OfStyle(PlayStyle style, List<List<StageRecord>> careers, int last)
    {
        var defeats = careers.ConvertAll(career => career.Take(FirstCity).Sum(stage => stage.Defeats));
        var failed = careers.FindAll(career => career.Count < last || !career[^1].IsWon);
        int despairs = careers.Sum(career => career.Take(FirstCity).Sum(stage => stage.Despairs));
        string measured = string.Join(", ", defeats) + (failed.Count == 0 ? "" : $"; given up at {string.Join(", ", failed.Select(career => career[^1].Name))}");
        if (style.MayFail) return new($"{style.About}: defeats up to 3-10", measured, "may fail, told why", failed.TrueForAll(career => career[^1].IsToldOfSkills));
        if (style.PlaysAllEvening) measured += $"; {despairs} evenings ended by five defeats in a row";
        string aim = (style.MostDefeats is { } most ? $"at most {most}" : "finishes") + (style.PlaysAllEvening ? ", never stuck" : "");
        return new($"{style.About}: defeats up to 3-10", measured, aim, failed.Count == 0 && defeats.Max() <= (style.MostDefeats ?? int.MaxValue) && (despairs == 0 || !style.PlaysAllEvening));
    }

    static IEnumerable<Goal> OfCareful(List<List<StageRecord>> careers)
    {
        yield return Share("close fights in zones 1 to 3", careers.ConvertAll(career => career.FindAll(stage => stage.Number <= FirstCity)), stage => stage.IsClose, LeastClose, MostClose);
        var plain = careers.ConvertAll(career => career.FindAll(stage => stage.Number > FirstCity && IsPlain(stage)));
        if (plain.TrueForAll(stages => stages.Count > 0)) yield return Share("plain stages from 4-1 on in which the wall never falls below 95%", plain, stage => stage.Lowest >= Untouched, 0, MostWalkovers);
    }

    /// <summary>Of all players together.</summary>
    static Goal Share(string what, List<List<StageRecord>> careers, Func<StageRecord, bool> isSo, double least, double most)
    {
        double share = careers.SelectMany(stages => stages).Average(stage => isSo(stage) ? 1 : 0);
        return new(what, $"{share:0%} ({string.Join(", ", careers.Select(stages => $"{stages.Average(stage => isSo(stage) ? 1 : 0):0%}"))})", least > 0 ? $"{least:0%} to {most:0%}" : $"below {most:0%}",
            Math.Round(share, 2) >= least && Math.Round(share, 2) <= most);
    }

    /// <summary>Neither a gate, nor the eighth, which is half a one.</summary>
    static bool IsPlain(StageRecord stage) => StagePlace.At(stage.Number).stageID is not (5 or 8 or StagePlace.ZoneStages);

    static Goal Longest(Dictionary<PlayStyle, List<List<StageRecord>>> careers)
    {
        var long_ = careers.Where(style => !style.Key.MayFail).SelectMany(style => style.Value).SelectMany(career => career).Where(stage => stage.Minutes > MostMinutes).Select(stage => stage.Number).Distinct().Order()
            .Select(number => new StageRecord(number).Name).ToList();
        return new("stages that cost anyone more than an hour", long_.Count == 0 ? "none" : string.Join(", ", long_), "none", long_.Count == 0);
    }

    static void PrintTotals(PlayStyle style, List<List<StageRecord>> careers)
    {
        var all = careers.SelectMany(career => career).ToList();
        int sittings = careers.Max(career => career.Zip(career.Skip(1), (before, stage) => stage.Sitting - before.Sitting).DefaultIfEmpty().Max());
        Console.WriteLine($"\n{style.Name}: {all.Average(stage => stage.Battles):0.00} battles for each new stage, {all.Average(stage => stage.Tries):0.00} of them there; {careers.Average(career => career.Sum(stage => stage.Minutes)) / 60:0.0} hours of them, "
            + $"and {careers.Average(career => career.Sum(stage => stage.AsideMinutes)) / 60:0.0} on hunts and the road; sat down {careers.Average(career => career[^1].Sitting):0} times, at most {sittings} for one stage, which cost at most {all.Max(stage => stage.Minutes):0} minutes");
    }
}
