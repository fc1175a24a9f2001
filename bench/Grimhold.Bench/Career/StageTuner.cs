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
    public static void Run(string zones)
    {
        int[] ends = [.. zones.Split('-').Select(int.Parse)];
        var found = Enumerable.Range(0, AtOnce).AsParallel().WithDegreeOfParallelism(AtOnce)
            .SelectMany(part => Measure(ends[0], ends[^1], part)).ToDictionary(one => one.Number, one => one.Correction);
        var all = found.Values;
        Console.WriteLine($"blood corrected by {all.Average(Math.Abs):0%} on average, from {all.Min():+0%;-0%} to {all.Max():+0%;-0%}");
        Correct(found);
    }

    /// <summary>
    /// Changes a city where the last campaign was unfair: what has cost somebody an hour gets easier, and gates get tougher where a
    /// careful player met no close fight for too long. False if there was something to change: then that city has to be played again.
    /// </summary>
    public static bool Mend(int city, List<List<StageRecord>> careful, List<List<StageRecord>> others)
    {
        const double Easier = -0.1, Tougher = 0.07;
        int before = (city - 1) * StagePlace.CityStages, end = before + StagePlace.CityStages;
        var longest = careful.Concat(others).SelectMany(career => career).Where(stage => stage.Number > before && stage.Number <= end)
            .GroupBy(stage => stage.Number).ToDictionary(stage => stage.Key, stage => stage.Max(one => one.Minutes));
        var found = longest.Where(stage => stage.Value > Goals.MostMinutes).ToDictionary(stage => stage.Key, _ => Easier);
        var calm = careful.SelectMany(career => TooCalm(career.FindAll(stage => stage.Number <= end))).Where(longest.ContainsKey);
        foreach (int number in calm.Distinct())
            if (StagePlace.At(number).stageID is 3 or 5 or 8 or StagePlace.ZoneStages && longest[number] < Goals.MostMinutes * 0.75)
                found.Add(number, Tougher);
        foreach (var (number, more) in found.OrderBy(one => one.Key))
            Console.WriteLine($"{new StageRecord(number).Name}: {more:+0%;-0%} blood, at most {longest[number]:0} minutes");
        Correct(found);
        return found.Count == 0;
    }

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
                if (stretch.Count >= Careers.LongestCalm)
                    foreach (int number in stretch) yield return number;
                stretch.Clear();
            }
        if (stretch.Count > Careers.LongestCalm * 0.7)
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

    /// <summary>Starts a process that weighs every tenth stage.</summary>
    static List<(int Number, double Correction)> Measure(int first, int last, int part)
    {
        string[] args = ["weigh", $"{first}", $"{last}", $"{part}"];
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true })!;
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return [.. lines.Select(line => line.Split(' ')).Select(words => (int.Parse(words[0]), double.Parse(words[1])))];
    }

    public static void Weigh(int firstZone, int lastZone, int part, List<List<StageRecord>> careers)
    {
        var last = new double[StagePlace.ZoneStages + 1];
        int end = Math.Min(lastZone * StagePlace.ZoneStages, careers.Min(career => career.Count));
        for (int number = (firstZone - 1) * StagePlace.ZoneStages + 1 + part; number <= end; number += AtOnce)
        {
            var stage = StagePlace.At(number);
            if (Aim(stage) is not { } aim) continue;
            // A save of its own for each stage, for every squad leaves its weapons there.
            var squads = careers.ConvertAll(career => career[number - 1].Lineup);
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
