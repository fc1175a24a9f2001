using System.Text.RegularExpressions;

namespace Grimhold.Bench;

/// <summary>
/// Corrects blood and troops in `content/stages/stages.json` by how the last campaign went. The last stage of a zone is its gate: close for
/// the strongest player, and won by most of the weaker ones, too. So is the fifth; the eighth is half a gate, and the others are gentle.
/// Each sends so many that the street is seldom empty. A few rounds of playing and correcting settle it; what still differs then is chance.
/// </summary>
static class StageTuner
{
    const int Digits = 3;
    /// <summary>So many stages are left to those who are still learning.</summary>
    const int Lessons = 4;
    /// <summary>Single fights are half luck, and whoever gets on more easily is weaker in the next stages.</summary>
    const double Trust = 0.5, Most = 0.3;
    /// <summary>Heads of an average troop: fewer are no horde, and more would only wait at the street's end.</summary>
    const double Fewest = 7, ManyHeads = 12;
    /// <summary>A player's strength is judged by so many stages on either side.</summary>
    const int Around = 6;

    /// <summary>
    /// What the blood of a stage has to be, if the weakest and the strongest player would have an even fight at these. With more than that at the
    /// gate the weakest would fight for days in older stages; and nobody should be stuck in the first zone.
    /// </summary>
    static double Aim(StagePlace stage, double weakest, double strongest) => stage switch
    {
        { zoneID: 1, stageID: StagePlace.ZoneStages } => weakest - 0.1,
        { zoneID: 1 } or { stageID: 1 or 2 } => weakest - 0.5,
        { stageID: 5 or StagePlace.ZoneStages } => Math.Min(strongest, weakest + 0.22),
        { stageID: 8 } => weakest,
        _ => weakest - 0.45
    };

    /// <summary>More or fewer heads in a stage's troops, in logarithms, so that the street is seldom empty; the first city begins with less.</summary>
    static double Crowd(int number, double onStreet) => Trust * Math.Log((number <= StagePlace.CityStages ? 7 : 9.5) / onStreet);

    public static void Run(List<List<StageRecord>> careers)
    {
        string file = Path.Combine(ContentFiles.Source!, "stages/stages.json");
        var stages = Enumerable.Range(0, careers.Min(career => career.Count)).Select(n => careers.ConvertAll(career => career[n])).ToList();
        string text = Correct(File.ReadAllText(file), "levelBloodFactor", Blood(careers, stages.Count), 0, double.MaxValue);
        File.WriteAllText(file, Correct(text, "troop", stages.ConvertAll(stage => Crowd(stage[0].Number, stage.Average(one => one.OnStreet))), Fewest, ManyHeads));
    }

    /// <summary>One list of each zone, by what its stages lack in logarithms.</summary>
    static string Correct(string recipe, string list, List<double> corrections, double least, double most)
    {
        Console.WriteLine($"{list} corrected by {corrections.Average(Math.Abs):0%} on average, from {corrections.Min():+0%;-0%} to {corrections.Max():+0%;-0%}");
        return Regex.Replace(recipe, $$"""(?<before>"zoneId":(?<zone>[1-9]\d*),"LevelDescription".*?"{{list}}":\[)(?<values>[^\]]*)""", zone =>
        {
            int before = (int.Parse(zone.Groups["zone"].Value) - 1) * StagePlace.ZoneStages;
            return zone.Groups["before"].Value + string.Join(',', zone.Groups["values"].Value.Split(',').Select((old, i) => Next(old, before + i)));
        });

        string Next(string old, int index) =>
            index < Lessons || index >= corrections.Count ? old : $"{(decimal)double.Parse(Math.Clamp(double.Parse(old) * Math.Exp(corrections[index]), least, most).ToString($"G{Digits}"))}";
    }

    /// <summary>In logarithms, stage by stage.</summary>
    static List<double> Blood(List<List<StageRecord>> careers, int count)
    {
        var means = Enumerable.Range(0, count).Select(n => careers.Average(career => career[n].Margin)).ToList();
        return [.. Enumerable.Range(0, count).Select(n =>
        {
            var around = Enumerable.Range(0, count).Where(other => Math.Abs(other - n) <= Around).ToList();
            var strengths = careers.ConvertAll(career => around.Average(other => career[other].Margin - means[other]));
            double weakest = means[n] + strengths.Min(), strongest = means[n] + strengths.Max();
            return Math.Clamp(Aim(StagePlace.At(n + 1), weakest, strongest) * Trust, -Most, Most);
        })];
    }
}
