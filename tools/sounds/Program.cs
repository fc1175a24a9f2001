/*
 * Renders the chosen music and effect recipes and prints measurements for each. Arguments select
 * the files, Review renders and measures one of them, and Line formats one take. With a folder,
 * Review also writes a WAV file and a picture per take. No arguments or no match end with 1.
 */
using System.Globalization;
using Grimhold.Content;
using Grimhold.Tools;

// The default culture covers the worker threads too, so numbers keep their decimal point there.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
if (args.Length == 0)
{
    Console.WriteLine("""
        dotnet run --project tools/sounds -- all|NAME... [OUT]     measures sounds and music
          With a folder (a name with "/") it also writes each sound as a WAV file and draws it.
        """);
    return 1;
}
var audio = Path.Combine(Workshop.Folder, "audio");
var band = new Band(Path.Combine(audio, "instruments.txt"));
var folder = args.FirstOrDefault(a => a.Contains('/'));
if (folder != null) Directory.CreateDirectory(folder);
// Music comes before effects, each sorted by path. "all" counts only as the first argument.
var files = Directory.GetFiles(Path.Combine(audio, "music")).Order().Concat(Directory.GetFiles(Path.Combine(audio, "effects")).Order())
    .Where(f => args[0] == "all" || args.Contains(Path.GetFileNameWithoutExtension(f))).ToList();
if (files.Count == 0)
{
    Console.Error.WriteLine("there is no such recipe");
    return 1;
}

Console.WriteLine($"{"name",-32}{"sec",6}{"LUFS",7}{"peak",6}{"attack",7}{"centre",7}  sub low mid high air   end/seam");
// Reviews run in parallel and share band; AsOrdered keeps the order of files, and NotBuffered
// passes reports on without collecting them first.
foreach (var report in files.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(Review))
    Console.WriteLine(report);
return 0;

string Review(string file)
{
    var name = Path.GetFileNameWithoutExtension(file);
    try
    {
        var song = Path.GetFileName(Path.GetDirectoryName(file)) == "music" ? new Song(file) : null;
        var takes = (song != null ? [song.Render(band)] : Recipe.Render(file, band)).Select(SoundFile.Heard).ToArray();
        var lines = takes.Select((take, i) => Line(i == 0 ? name : $"  ~{i + 1}", take, song != null)).ToList();
        if (song != null) lines.AddRange([$"  {song.Levels(band, takes[0])}", .. song.Doubts().Select(d => "  ? " + d)]);
        for (int i = 0; i < takes.Length && folder != null; i++)
        {
            var to = Path.Combine(folder, i == 0 ? name : $"{name}~{i + 1}");
            File.WriteAllBytes(to + ".wav", Wave.File(takes[i]));
            SoundPicture.Draw(to + ".png", takes[i], song != null ? 1800 : 900);
        }
        return string.Join('\n', lines);
    }
    catch (Fault fault)
    {
        // A Fault becomes this recipe's report, so the others still run.
        return fault.For("GH002");
    }
}

static string Line(string name, Sound s, bool music)
{
    var (share, centre) = Measure.Balance(s);
    // a loop: the jump from the last sample to the first, against the usual jump; an effect: its last sample
    double usual = Enumerable.Range(1, s.Length - 1).Average(i => Math.Abs(s.L[i] - s.L[i - 1]));
    string end = s.Loops ? $"{Math.Abs(s.L[0] - s.L[^1]) / usual:0.0}x" : $"{Math.Abs(s.L[^1]):0.0000}";
    return $"{name,-32}{(double)s.Length / Sound.Rate,6:0.00}{(music ? Measure.Whole(s) : Measure.Moment(s)),7:0.0}{Measure.Peak(s),6:0.0}"
        + $"{Measure.Attack(s),6:0}ms{centre,7}  {string.Join(' ', share.Select(v => $"{v,3}"))}   {end}";
}
