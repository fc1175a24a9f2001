using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;
using Grimhold.Engine;

namespace Grimhold.Content;

/// Brings the content folder into the form that the game loads, doing only what is not done yet.
sealed partial class ContentBuild(string content, Store store)
{
    readonly ArtFolder art = new(Path.Combine(content, "art"));
    readonly ConcurrentBag<string> faults = [];

    /// One thing to render: key names the result in the store; cost is a guess, for the dearest have to start first.
    record Job(string Key, string Code, string File, double Cost, Action<PackWriter> Render);

    /// True if everything is sound; otherwise the faults have been printed and there is no index.
    public bool Run(string indexFile)
    {
        var clock = Stopwatch.StartNew();
        var stamp = new Stamp(content, indexFile);
        if (stamp.Holds(store)) return true;
        var files = Directory.GetFiles(content, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
        var jobs = Pictures(files).Concat(Sounds(files)).Append(Stages()).ToArray();
        var missing = jobs.Where(j => !store.Has(j.Key)).OrderByDescending(j => j.Cost).ToArray();
        Parallel.ForEach(Partitioner.Create(missing, loadBalance: true), job => Guard(job.Code, job.File, () =>
        {
            using var pack = new PackWriter(store.FileOf(job.Key));
            job.Render(pack);
            pack.Finish();
        }));
        CheckTexts(files);
        if (faults.IsEmpty && Merge(jobs.Select(j => store.FileOf(j.Key)), files) is var index && faults.IsEmpty)
        {
            Compositions.Add(index);
            using (var stream = File.Create(indexFile)) index.Write(stream);
            stamp.Set(jobs.Select(j => j.Key));
            store.Clear(jobs.Select(j => store.FileOf(j.Key)));
        }
        foreach (var fault in faults.Order()) Console.WriteLine(fault);
        if (missing.Length > 0) Console.WriteLine($"content: {missing.Length} of {jobs.Length} rendered in {clock.Elapsed.TotalSeconds:0.0} s");
        return faults.IsEmpty;
    }

    void CheckTexts(string[] files)
    {
        foreach (var fault in new TextCheck(Path.Combine(content, "texts")).Faults) faults.Add(fault.For("GH005"));
        var clips = new ClipCheck(Path.Combine(art.Root, "clips"));
        foreach (var file in files)
            if (file.EndsWith(".json") && !file.StartsWith(Path.Combine(content, "texts"))) Guard("GH006", file, () => JsonText.Check(file));
            else if (file.EndsWith(".txt") && Path.GetFileName(Path.GetDirectoryName(file)) == "clips") Guard("GH007", file, () => clips.Read(Path.GetFileNameWithoutExtension(file)));
    }

    void Guard(string code, string file, Action action)
    {
        try
        {
            action();
        }
        catch (AggregateException e) when (e.GetBaseException() is Fault f)
        {
            Report(f);
        }
        catch (Fault f)
        {
            Report(f);
        }
        catch (Exception e)
        {
            Report(new(file, 0, 0, e.GetBaseException().Message));
        }

        void Report(Fault f)
        {
            if (f.File == "") f.File = file;
            faults.Add(f.For(code));
        }
    }

    IEnumerable<Job> Pictures(string[] files)
    {
        var kit = File.ReadAllText(art.FileOf("kit"));
        var version = $"{typeof(SkiaSharp.SKCanvas).Assembly.GetName().Version} {typeof(Svg.Skia.SKSvg).Assembly.GetName().Version}";
        var names = files.Where(f => f.StartsWith(art.Root) && f.EndsWith(".svg")).Select(f => Path.GetRelativePath(art.Root, f)[..^4].Replace('\\', '/')).Where(n => n != "kit");
        return names.Concat(Recoloured(files)).Select(name =>
        {
            var file = art.FileOf(name);
            var text = File.ReadAllText(file);
            double cost = text.Length + (text.Contains("data-kind=\"boss\"") ? 1e6 : text.Contains("data-kind") ? 5e5 : 0);
            return new Job(Store.Key("Pictures/", version, kit, name, text), "GH001", file, cost, pack => new PictureRenderer(art, name, pack).Render());
        });
    }

    IEnumerable<Job> Sounds(string[] files)
    {
        string audio = Path.Combine(content, "audio"), instruments = Path.Combine(audio, "instruments.txt"), tones = File.ReadAllText(instruments);
        var band = new Lazy<Band>(() => new(instruments));
        foreach (var file in files.Where(f => f.StartsWith(audio) && f != instruments && f.EndsWith(".txt")))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            bool music = Path.GetFileName(Path.GetDirectoryName(file)) == "music";
            string source = "";
            Guard("GH002", file, () => source = Recipe.Source(file));
            yield return new(Store.Key("Sounds/", name, source, music || source.Contains("play ") ? tones : ""), "GH002", file, music ? 1e7 : 1e5, pack =>
            {
                var takes = music ? [new Song(file).Render(band.Value)] : Recipe.Render(file, band.Value);
                for (int i = 0; i < takes.Length; i++) pack.Index.Files[$"sounds/{name}{(i == 0 ? "" : $"~{i + 1}")}.wav"] = pack.Add(Wave.File(takes[i]));
            });
        }
    }

    Job Stages()
    {
        string Data(string name) => Path.Combine(content, "data", name + ".json");
        string recipe = Path.Combine(content, "stages", "stages.json"), enemies = Data("gameEnemies");
        string[] encoded = [Data("ListSkill"), Data("ListAllBoss"), Data("MiniWave_1_0")];
        return new(Store.Key("Stages/", [.. encoded.Append(recipe).Append(enemies).Select(File.ReadAllText)]), "GH003", recipe, 0, pack => StageFiles.Write(pack, recipe, enemies, encoded));
    }

    /// Pictures that templates and data want in other colours: "ui/icon_check?#fff3d0=#55c63c".
    static IEnumerable<string> Recoloured(string[] files) => files.Where(f => f.EndsWith(".xml") || f.EndsWith(".json"))
        .SelectMany(f => Colours().Matches(File.ReadAllText(f))).Select(m => m.Value).Distinct();

    [GeneratedRegex("[a-z0-9_/]+\\?#[0-9a-f]{6}=#[0-9a-f]{6}(,#[0-9a-f]{6}=#[0-9a-f]{6})*")]
    private static partial Regex Colours();

    /// One index over everything: what was rendered lies in the store, the rest is read where it stands.
    ContentIndex Merge(IEnumerable<string> rendered, string[] files)
    {
        var index = new ContentIndex { Source = content };
        foreach (var part in rendered.AsParallel().AsOrdered().Select(ContentIndex.Read))
        {
            foreach (var (path, stored) in part.Files) index.Files.Add(path, stored);
            foreach (var (name, picture) in part.Pictures) index.Pictures.Add(name, picture);
            foreach (var (name, rig) in part.Rigs) index.Rigs.Add(name, rig);
        }
        foreach (var file in files)
        {
            var path = Path.GetRelativePath(content, file).Replace('\\', '/');
            if (path.EndsWith(".svg") || path.EndsWith(".md") || path.StartsWith("audio/") || path.StartsWith("stages/")) continue;
            if (!index.Files.TryAdd(path, Stored.Whole(file))) faults.Add(new Fault(file, 1, 1, "the build makes this file itself").For("GH004"));
        }
        return index;
    }
}
