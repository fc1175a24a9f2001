using System.Text.RegularExpressions;

namespace Grimhold.Bench;

/// <summary>
/// Corrects the blood factors in `content/stages/stages.json` by how the last campaign went. The last stage of a zone is its gate: close for
/// the strongest player, and won by most of the weaker ones, too. The fifth is half a gate, the eighth a little less, and the others are gentle.
/// A few rounds of playing and correcting settle it; what still differs then is chance.
/// </summary>
static partial class StageTuner
{
    const int Digits = 3;
    /// <summary>So many stages are left to those who are still learning.</summary>
    const int Lessons = 4;
    /// <summary>Single fights are half luck, and whoever gets on more easily is weaker in the next stages.</summary>
    const double Trust = 0.5, Most = 0.3;
    /// <summary>A player's strength is judged by so many stages on either side.</summary>
    const int Around = 6;

    /// <summary>
    /// What the blood of a stage has to be, if the weakest and the strongest player would have an even fight at these. With more than that at the
    /// gate the weakest would fight for days in older stages; and nobody should be stuck in the first zone.
    /// </summary>
    static double Aim(StagePlace stage, double weakest, double strongest) => stage switch
    {
        { zoneID: 1, stageID: StagePlace.ZoneStages } => weakest - 0.1,
        { stageID: StagePlace.ZoneStages } => Math.Min(strongest, weakest + 0.15),
        { zoneID: 1 } or { stageID: 1 or 2 } => weakest - 0.5,
        { stageID: 5 } => Math.Min(strongest - 0.05, weakest + 0.1),
        { stageID: 8 } => weakest - 0.1,
        _ => weakest - 0.45
    };

    public static void Run(List<List<StageRecord>> careers)
    {
        string file = Path.Combine(ContentFiles.Source!, "stages/stages.json");
        var corrections = Corrections(careers);
        File.WriteAllText(file, ZoneBlood().Replace(File.ReadAllText(file), zone =>
        {
            int before = (int.Parse(zone.Groups["zone"].Value) - 1) * StagePlace.ZoneStages;
            return zone.Groups["before"].Value + string.Join(',', zone.Groups["blood"].Value.Split(',').Select((old, i) => Correct(old, before + i)));
        }));
        Console.WriteLine($"{corrections.Count} stages corrected by {corrections.Average(Math.Abs):0%} on average, from {corrections.Min():+0%;-0%} to {corrections.Max():+0%;-0%}");

        string Correct(string old, int index) =>
            index < Lessons || index >= corrections.Count ? old : $"{(decimal)double.Parse((double.Parse(old) * Math.Exp(corrections[index])).ToString($"G{Digits}"))}";
    }

    /// <summary>In logarithms, stage by stage.</summary>
    static List<double> Corrections(List<List<StageRecord>> careers)
    {
        int count = careers.Min(career => career.Count);
        var means = Enumerable.Range(0, count).Select(n => careers.Average(career => career[n].Margin)).ToList();
        return [.. Enumerable.Range(0, count).Select(n =>
        {
            var around = Enumerable.Range(0, count).Where(other => Math.Abs(other - n) <= Around).ToList();
            var strengths = careers.ConvertAll(career => around.Average(other => career[other].Margin - means[other]));
            double weakest = means[n] + strengths.Min(), strongest = means[n] + strengths.Max();
            return Math.Clamp(Aim(StagePlace.At(n + 1), weakest, strongest) * Trust, -Most, Most);
        })];
    }

    [GeneratedRegex("""(?<before>"zoneId":(?<zone>[1-9]\d*),"LevelDescription".*?"levelBloodFactor":\[)(?<blood>[^\]]*)""")]
    private static partial Regex ZoneBlood();
}
