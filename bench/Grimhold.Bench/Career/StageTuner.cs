using System.Text.RegularExpressions;

namespace Grimhold.Bench;

/// <summary>
/// Corrects the blood factors in `content/stages/stages.json` by how the last campaign went: each stage by how far its fights were
/// from even ones, and from what they should be. A few rounds of playing and correcting settle it.
/// </summary>
static partial class StageTuner
{
    const int Digits = 3;
    /// <summary>So many stages are left to those who are still learning.</summary>
    const int Lessons = 4;
    /// <summary>One round does not know all: a wall that stayed whole could have held more.</summary>
    const double Untouched = 0.99, More = 0.06, Trust = 0.9;

    /// <summary>How much more blood, in logarithms, would have made an even fight; less than nothing where the player had to grow first.</summary>
    static double Margin(StageRecord stage) => stage.Tries > 1 ? -0.1 * Math.Pow(stage.Tries - 1, 0.6) : 0.02 + 0.2 * Math.Pow(stage.Wall, 1.5);

    /// <summary>The end of a zone is close, leaders cost a third of the wall, and the others a tenth.</summary>
    static double Aim(int stageID) => stageID switch { StagePlace.ZoneStages => 0.06, 5 or 8 => 0.12, _ => 0.19 };

    /// <summary>Nobody should be stuck, so the weakest player counts as much as all together.</summary>
    static double Correction(List<StageRecord> played, int stageID) =>
        Math.Exp(((played.Average(Margin) + played.Min(Margin)) / 2 - Aim(stageID)) * Trust + (played.TrueForAll(stage => stage.Tries == 1 && stage.Wall > Untouched) ? More : 0));

    public static void Run(List<List<StageRecord>> careers)
    {
        string file = Path.Combine(ContentFiles.Source!, "stages/stages.json");
        var stages = careers.SelectMany(career => career).GroupBy(stage => stage.Number).ToDictionary(stage => stage.Key, stage => stage.ToList());
        List<double> corrections = [];
        File.WriteAllText(file, ZoneBlood().Replace(File.ReadAllText(file), zone =>
        {
            int before = (int.Parse(zone.Groups["zone"].Value) - 1) * StagePlace.ZoneStages;
            return zone.Groups["before"].Value + string.Join(',', zone.Groups["blood"].Value.Split(',').Select((old, i) => Correct(old, before + i + 1, i + 1)));
        }));
        Console.WriteLine($"{corrections.Count} stages corrected by {corrections.Average(factor => Math.Abs(factor - 1)):0%} on average, from x {corrections.Min():0.00} to x {corrections.Max():0.00}");

        string Correct(string old, int number, int stageID)
        {
            if (number <= Lessons || !stages.TryGetValue(number, out var played)) return old;
            corrections.Add(Correction(played, stageID));
            return $"{(decimal)double.Parse((double.Parse(old) * corrections[^1]).ToString($"G{Digits}"))}";
        }
    }

    [GeneratedRegex("""(?<before>"zoneId":(?<zone>[1-9]\d*),"LevelDescription".*?"levelBloodFactor":\[)(?<blood>[^\]]*)""")]
    private static partial Regex ZoneBlood();
}
