using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Grimhold.Bench;

/// <summary>
/// Sets the blood in `content/stages/stages.json` by how far the wall falls at its worst moment when the squads of the last campaign fight
/// each stage, with more and less of it. Stages 5, 8 and 10 of a zone are its gates, close for everybody. The third is half a gate, and the
/// others cost a little of the wall. Players who lose more or less than before grow otherwise, so a second round of playing and tuning can
/// help; afterwards one city after the other is mended and played again until it is fair.
/// </summary>
static partial class StageTuner
{
    const int Digits = 3;
    /// <summary>So many processes weigh at once, each the same stage of every zone: it resembles the one before.</summary>
    const int AtOnce = StagePlace.ZoneStages;
    const double Longest = 400;
    /// <summary>How far to go after a fight, and how far at least, in logarithms of the blood. Each turn halves it.</summary>
    const double FirstStep = 0.4, LeastStep = 0.08;
    const int FightsAStage = 9;

    /// <summary>
    /// What should be left of the wall at its worst moment, on average over the players, who use no battle items. None where somebody still
    /// learns.
    /// </summary>
    static double? Aim(StagePlace stage) => stage switch
    {
        { zoneID: 1, stageID: < 5 } => null,
        { stageID: StagePlace.ZoneStages } => 0.48,
        { stageID: 5 } => 0.52,
        { stageID: 8 } => 0.56,
        { stageID: 3 } => 0.8,
        _ => 0.9
    };

    /// <param name="zones">Which zones are tuned: "4-33" leaves the others as they are.</param>
    /// <param name="how">"weigh" for all stages, "gates" for gates and half gates alone, as after a change of leaders.</param>
    public static void Run(string zones, string how)
    {
        int[] ends = [.. zones.Split('-').Select(int.Parse)];
        var found = Measure(how, ends[0], ends[^1]);
        var all = found.Values;
        Console.WriteLine($"blood corrected by {all.Average(Math.Abs):0%} on average, from {all.Min():+0%;-0%} to {all.Max():+0%;-0%}");
        Correct(found);
    }

    /// <summary>
    /// Brings plain stages into a band around their neighbours. One that asks for more is a wall to whoever is weak: careful players have
    /// found a better weapon just before it, and with their squads it was tuned. So here each fights the squads of all stages around it.
    /// </summary>
    public static void Smooth(string zones)
    {
        const double Band = 0.08;
        const int Near = 7;
        int[] ends = [.. zones.Split('-').Select(int.Parse)];
        var held = Measure("smooth", ends[0], ends[^1]);
        var found = held.ToDictionary(stage => stage.Key, stage =>
        {
            var around = held.Where(other => Math.Abs(other.Key - stage.Key) <= Near).Select(other => other.Value).Order().ToList();
            double off = stage.Value - around[around.Count / 2];
            return Math.Sign(off) * Math.Max(0, Math.Abs(off) - Band);
        });
        foreach (var (number, more) in found.Where(one => one.Value != 0).OrderBy(one => one.Key))
            Console.WriteLine($"{new StageRecord(number).Name}: {more:+0%;-0%} blood");
        Correct(found);
    }

    /// <summary>
    /// Levels the blood from 4-1 on by how far the careful players' walls have fallen in the last campaign, with battle items and all else
    /// that <see cref="Run"/> leaves out. Four fights of one stage say little, so those around it count for more.
    /// </summary>
    public static void Level(List<List<StageRecord>> careers)
    {
        const double OfPlain = 1.2, OfGate = 0.6, OwnPart = 0.3, MostAtOnce = 0.4;
        const int Near = 10;
        var off = careers.SelectMany(career => career).Where(stage => stage.Number > StagePlace.CityStages).GroupBy(stage => stage.Number)
            .ToDictionary(stage => stage.Key, stage =>
                stage.Average(one => one.Tries > 1 ? 0 : one.Lowest) - Wall(stage.Key));
        var found = off.ToDictionary(stage => stage.Key, stage =>
        {
            double around = off.Where(other => Math.Abs(other.Key - stage.Key) <= Near)
                .Where(other => Goals.IsPlain(other.Key) == Goals.IsPlain(stage.Key)).Average(other => other.Value);
            return Math.Clamp((around + OwnPart * (stage.Value - around)) / (Goals.IsPlain(stage.Key) ? OfPlain : OfGate), -MostAtOnce, MostAtOnce);
        });
        Console.WriteLine($"blood corrected by {found.Values.Average(Math.Abs):0%} on average, by {found.Values.Average():+0%;-0%} in all");
        Correct(found);

        // What should be left at the worst moment. The first gates after 3-10 are no wall yet: whoever is weak is not used to any.
        static double Wall(int number) =>
            Goals.IsPlain(number) ? 0.78 : 0.25 + 0.25 * Math.Clamp((13 - StagePlace.At(number).zoneID) / 9.0, 0, 1);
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

    /// <summary>Lets processes weigh every tenth stage each, and tells by how much the blood of which stage may change.</summary>
    static Dictionary<int, double> Measure(string how, int first, int last) =>
        Enumerable.Range(0, AtOnce).AsParallel().WithDegreeOfParallelism(AtOnce).SelectMany(part =>
        {
            string[] args = [how, $"{first}", $"{last}", $"{part}"];
            using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true })!;
            var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
            process.WaitForExit();
            return lines.Select(line => line.Split(' ')).ToList();
        }).ToDictionary(words => int.Parse(words[0]), words => double.Parse(words[1]));

    /// <summary>Weighs stages by the squads that careful players have brought there.</summary>
    public static void Weigh(int firstZone, int lastZone, int part, List<List<StageRecord>> careers, bool onlyGates) => Weigh(firstZone,
        Math.Min(lastZone * StagePlace.ZoneStages, careers.Min(career => career.Count)), part,
        stage => onlyGates && !IsGate(stage.Index) ? null : Aim(stage), number => careers.ConvertAll(career => career[number - 1].Lineup));

    /// <summary>Weighs plain stages by the squads of all stages around them: how much blood would just be too much?</summary>
    public static void WeighEvenly(int firstZone, int lastZone, int part)
    {
        const double Aim = 0.5;
        const int Around = 4;
        Weigh(firstZone, lastZone * StagePlace.ZoneStages, part, stage => IsGate(stage.Index) ? null : Aim, number =>
        {
            var squads = Fights.Squads().Where(squad => Off(squad) <= Around).OrderBy(Off).ToList();
            foreach (var squad in squads) (squad.zoneID, squad.id) = (StagePlace.At(number).zoneID, StagePlace.At(number).stageID);
            return squads;

            int Off(Fights.Expected squad) => Math.Abs(new StagePlace(squad.zoneID, squad.id).Index - number);
        });
    }

    static void Weigh(int firstZone, int end, int part, Func<StagePlace, double?> aimOf, Func<int, List<Fights.Expected>> squadsOf)
    {
        var last = new double[StagePlace.ZoneStages + 1];
        for (int number = (firstZone - 1) * StagePlace.ZoneStages + 1 + part; number <= end; number += AtOnce)
        {
            var stage = StagePlace.At(number);
            if (aimOf(stage) is not { } aim) continue;
            // A save of its own for each stage, for every squad leaves its weapons there.
            var squads = squadsOf(number);
            Campaign.Open(() => last[stage.stageID] = Correction(squads, aim, last[stage.stageID]), number);
            Report.Value($"{number}", last[stage.stageID]);
        }
    }

    /// <summary>
    /// Finds by how much the blood has to change: after a wall that held well the enemies get tougher, else weaker. The players take turns.
    /// </summary>
    /// <param name="guess">The correction that the same stage of the zone before has needed.</param>
    static double Correction(List<Fights.Expected> squads, double aim, double guess)
    {
        double now = guess, step = FirstStep, sum = 0;
        int counted = 0;
        bool? before = null;
        for (int fight = 0; fight < FightsAStage; fight++)
        {
            bool isEasy = Lowest(squads[fight % squads.Count], now) > aim;
            if (before == !isEasy) step = Math.Max(LeastStep, step / 2);
            before = isEasy;
            now += isEasy ? step : -step;
            if (step < FirstStep)
            {
                sum += now;
                counted++;
            }
        }
        return counted > 0 ? sum / counted : now;
    }

    /// <summary>What was left of the wall at the fight's worst moment; nothing after a defeat.</summary>
    static double Lowest(Fights.Expected squad, double more)
    {
        double lowest = 1;
        bool isWeighed = false;
        var (status, _) = Campaign.Play(Fights.Begin(squad), Longest, _ =>
        {
            if (!isWeighed && EnemyWaveManager.Instance?.currentLevel is { } level)
            {
                isWeighed = true;
                level.levelBloodFactor *= (float)Math.Exp(more);
            }
            Campaign.UseSkills();
            if (Castle is { blood: > 0 } castle) lowest = Math.Min(lowest, Math.Max(0, castle.curBlood / castle.blood));
        }, Fight.Frame);
        return status == GameStatus.Win ? lowest : 0;
    }
}
