using System.Text.RegularExpressions;

namespace Grimhold.Bench;

/// <summary>
/// Sets the blood in `content/stages/stages.json` by what the last campaign has shown. Stages 5, 8 and 10 of a zone are its gates, close
/// for everybody; the others cost a little of the wall. Players who lose more or less than before grow otherwise, so playing and levelling
/// take turns; afterwards one city after the other is mended and played again until it is fair.
/// </summary>
static partial class StageTuner
{
    const int Digits = 3;

    /// <summary>
    /// Levels the blood from 4-1 on by how far the careful players' walls have fallen in the last campaign. Four fights
    /// of one stage say little, so those around it count for more.
    /// </summary>
    public static void Level(List<List<StageRecord>> careers)
    {
        // How far the wall falls with more blood: quickly before a horde, slowly before a leader.
        const double OfPlain = 1.2, OfGate = 0.6, OwnPart = 0.2, MostAtOnce = 0.4;
        const int Near = 10;
        var off = careers.SelectMany(career => career).Where(stage => stage.Number > StagePlace.CityStages).GroupBy(stage => stage.Number)
            .ToDictionary(stage => stage.Key, stage => stage.Average(one => one.Tries > 1 ? 0 : one.Lowest) - Wall(stage.Key));
        var found = off.ToDictionary(stage => stage.Key, stage =>
        {
            double around = off.Where(other => Math.Abs(other.Key - stage.Key) <= Near)
                .Where(other => Goals.IsPlain(other.Key) == Goals.IsPlain(stage.Key)).Average(other => other.Value);
            double lacking = around + OwnPart * (stage.Value - around);
            return Math.Clamp(lacking / (Goals.IsPlain(stage.Key) ? OfPlain : OfGate), -MostAtOnce, MostAtOnce);
        });
        Console.WriteLine($"blood corrected by {found.Values.Average(Math.Abs):0%} on average, by {found.Values.Average():+0%;-0%} in all");
        Correct(found);

        // What should be left at the worst moment. The first gates after 3-10 are no wall yet: whoever is weak is not used to any.
        static double Wall(int number) =>
            Goals.IsPlain(number) ? 0.81 : 0.24 + 0.2 * Math.Clamp((10 - StagePlace.At(number).zoneID) / 6.0, 0, 1);
    }

    /// <summary>
    /// Changes a city where the last campaign was unfair. The upper goals come first: what nobody should suffer gets easier, and only gates
    /// at which everybody fares well get tougher for the careful ones' sake. False if there was something to change: then that city has to
    /// be played again.
    /// </summary>
    public static bool Mend(int city, Dictionary<PlayStyle, List<List<StageRecord>>> careers)
    {
        const double Little = 0.05, OwnPart = 0.4;
        const int Many = 6;
        int end = city * StagePlace.CityStages, before = end - StagePlace.CityStages;
        var played = careers.Where(style => !style.Key.IsStubborn)
            .SelectMany(style => style.Value.SelectMany(career => career).Select(stage => new Trial(style.Key, stage)))
            .Where(trial => trial.Stage.Number > before && trial.Stage.Number <= end).ToLookup(trial => trial.Stage.Number);
        var found = played.ToDictionary(stage => stage.Key, stage => -stage.Max(trial => trial.Easier));
        if (city == 1)
            foreach (var spoilt in careers.SelectMany(style => style.Value.FindAll(career => Goals.IsSpoilt(style.Key, career))))
                Ease(spoilt.Take(StagePlace.CityStages).MaxBy(stage => stage.Defeats)!.Number);
        List<int> unfair = [.. found.Keys.Where(number => found[number] < 0).Order()];
        // Whoever is spared a wall has learnt nothing there, and meets the next one weaker: a city with many gets easier as a whole.
        if (unfair.Count > Many)
        {
            foreach (var stage in played.Where(stage => stage.Any(trial => trial.IsNearlyUnfair))) Ease(stage.Key);
            double mean = found.Values.Average();
            foreach (int number in found.Keys.ToList()) found[number] = mean + OwnPart * (found[number] - mean);
        }
        // Up to the first one everybody will play as before. Behind it luck is dealt anew, and others may be unfair.
        else foreach (int number in unfair.Skip(1)) found[number] = 0;

        var careful = careers[PlayStyle.Careful].ConvertAll(career => career.FindAll(stage => stage.Number <= end));
        double close = city == 1 ? Goals.CloseFights(careful) : Goals.LeastClose;
        var calm = close < Goals.LeastClose ? found.Keys : careful.SelectMany(TooCalm).Distinct().Where(found.ContainsKey);
        foreach (int number in calm.Where(IsGate).ToList())
            if (found[number] == 0 && played[number].All(trial => trial.HasRoom)) found[number] = Little;
        if (close > Goals.MostClose)
            foreach (int number in found.Keys.Where(IsGate).ToList()) Ease(number);

        foreach (var (number, more) in found.Where(one => one.Value != 0).OrderBy(one => one.Key))
            Console.WriteLine($"{new StageRecord(number).Name}: {more:+0%;-0%} blood; it has cost up to "
                + $"{played[number].Max(trial => trial.Stage.InARow)} defeats in a row and "
                + $"{played[number].Max(trial => trial.Stage.Minutes):0} minutes");
        Correct(found);
        return found.Values.All(more => more == 0);

        void Ease(int number) => found[number] = Math.Min(found[number], -Little);
    }

    static bool IsGate(int number) => StagePlace.At(number).stageID is 3 or 5 or 8 or StagePlace.ZoneStages;

    /// <summary>
    /// The stages of stretches without a close fight that are too long. One that has not ended yet must leave the next city some room.
    /// </summary>
    static IEnumerable<int> TooCalm(List<StageRecord> career)
    {
        List<int> stretch = [];
        foreach (var stage in career)
            if (!stage.IsClose) stretch.Add(stage.Number);
            else
            {
                if (stretch.Count >= Goals.LongestCalm)
                    foreach (int number in stretch) yield return number;
                stretch.Clear();
            }
        if (stretch.Count > Goals.LongestCalm * 0.7)
            foreach (int number in stretch) yield return number;
    }

    /// <summary>Changes the blood of stages, by logarithms.</summary>
    static void Correct(Dictionary<int, double> found)
    {
        string file = Path.Combine(ContentFiles.Source!, "stages/stages.json");
        File.WriteAllText(file, BloodOfZone().Replace(File.ReadAllText(file), zone =>
        {
            int before = (int.Parse(zone.Groups["zone"].Value) - 1) * StagePlace.ZoneStages;
            var next = zone.Groups["values"].Value.Split(',')
                .Select((old, i) => found.TryGetValue(before + i + 1, out double more) ? More(old, more) : old);
            return zone.Groups["before"].Value + string.Join(',', next);
        }));
    }

    [GeneratedRegex("""(?<before>"zoneId":(?<zone>[1-9]\d*),"LevelDescription".*?"levelBloodFactor":\[)(?<values>[^\]]*)""")]
    private static partial Regex BloodOfZone();

    static string More(string blood, double more) =>
        $"{(decimal)double.Parse((double.Parse(blood) * Math.Exp(more)).ToString($"G{Digits}"))}";
}
