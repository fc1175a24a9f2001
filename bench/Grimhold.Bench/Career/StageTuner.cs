using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Grimhold.Bench;

/// <summary>Sets the blood factors in `content/stages/stages.json` by what players find who have come to each city: see <see cref="Gauge"/>.</summary>
static partial class StageTuner
{
    const int Players = 3, AtOnce = 4, Digits = 3;
    const string Found = "found.json";

    static string FolderOf(int player, int city) => Path.Combine(Careers.Folder, "tune", $"{player}-{city}");

    /// <summary>Every player and city has a process of its own, which begins with the save that the last campaign has left.</summary>
    public static void Run(string cities)
    {
        string[] range = cities.Split('-');
        int first = int.Parse(range[0]), last = int.Parse(range[^1]);
        var jobs = Enumerable.Range(first, last - first + 1).SelectMany(city => Enumerable.Range(1, Players).Select(player => (player, city))).ToList();
        Parallel.ForEach(jobs, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, job =>
        {
            using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["gauge", $"{job.player}", $"{job.city}"]))!;
            process.WaitForExit();
        });
        Write(jobs.SelectMany(job => JsonSerializer.Deserialize<Dictionary<int, double>>(File.ReadAllText(Path.Combine(FolderOf(job.player, job.city), Found)))!)
            .GroupBy(found => found.Key).ToDictionary(stage => stage.Key, stage => Math.Exp(stage.Average(found => Math.Log(found.Value)))));
    }

    public static void RunOne(int player, int city)
    {
        string folder = FolderOf(player, city);
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        if (city > 1) Career.Copy(Career.Kept(Careers.FolderOf(player), city - 1), Career.Kept(folder, city - 1));
        var gauge = new Gauge();
        new Career(player, folder, gauge).Run(city, city, stage => Console.WriteLine($"player {player}: {stage.Name} blood {gauge.Found[stage.Number]:0.###}, {stage.Tries} tries, wall {stage.Wall:0%}"));
        File.WriteAllText(Path.Combine(folder, Found), JsonSerializer.Serialize(gauge.Found));
    }

    static void Write(Dictionary<int, double> blood)
    {
        string file = Path.Combine(ContentFiles.Source!, "stages/stages.json");
        File.WriteAllText(file, ZoneBlood().Replace(File.ReadAllText(file), zone =>
        {
            int first = (int.Parse(zone.Groups["zone"].Value) - 1) * StagePlace.ZoneStages + 1;
            var old = zone.Groups["blood"].Value.Split(',');
            return zone.Groups["before"].Value + string.Join(',', old.Select((value, i) => blood.TryGetValue(first + i, out double found) ? Text(found) : value));
        }));

        static string Text(double value) => ((decimal)value).ToString($"G{Digits}") is var text ? $"{decimal.Parse(text, System.Globalization.NumberStyles.Float)}" : "";
    }

    [GeneratedRegex("""(?<before>"zoneId":(?<zone>[1-9]\d*),"LevelDescription".*?"levelBloodFactor":\[)(?<blood>[^\]]*)""")]
    private static partial Regex ZoneBlood();
}
