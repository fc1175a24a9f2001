/*
 * Renders pictures, sounds and stages into the store, checks texts, data and clips, and writes one
 * index over it all. Run turns the files into jobs, renders in parallel those whose key the store
 * lacks, then runs the checks. Only without faults does it merge all results, add the compositions
 * and write the index. Guard turns exceptions from jobs and checks into lines in faults, which all
 * steps share, so one run can report many of them.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;
using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Brings the content folder into the form that the game loads, doing only what is not done yet.</summary>
sealed partial class ContentBuild(string content, Store store)
{
    readonly ArtFolder art = new(Path.Combine(content, "art"));
    /// <summary>
    /// Jobs add to this from several threads. It has no dependable order, so Run sorts it before
    /// printing.
    /// </summary>
    readonly ConcurrentBag<string> faults = [];

    /// <summary>Builds the content. True if everything is sound; otherwise the faults have been printed and there is no index.</summary>
    public bool Run(string indexFile)
    {
        var clock = Stopwatch.StartNew();
        var stamp = new Stamp(content, indexFile);
        // Nothing is rendered or checked on this path.
        if (stamp.Holds(store)) return true;
        var files = Directory.GetFiles(content, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
        // Holds the finished jobs too, because Merge needs the results of all. The array also
        // makes sure that the lazy queries, which read files and can add faults, run only once.
        var jobs = Pictures(files).Concat(Sounds(files)).Append(Job.Stages(content)).ToArray();
        var missing = jobs.Where(j => !store.Has(j.Key)).OrderByDescending(j => j.Cost).ToArray();
        // The load-balancing partitioner hands jobs out on demand in the order of the array. Fixed
        // ranges would give one thread all the dear jobs at the start.
        Parallel.ForEach(Partitioner.Create(missing, loadBalance: true), job => Guard(job.Code, job.File, () => job.In(store)));
        CheckTexts(files);
        // "is var" always matches and only names the result. Faults are looked at twice because
        // Merge can add some itself.
        if (faults.IsEmpty && Merge(jobs, files) is var index && faults.IsEmpty)
        {
            Compositions.Add(index);
            using (var stream = File.Create(indexFile)) index.Write(stream);
            // Comes after the index is written, so a build that fails before that sets no stamp.
            stamp.Set(jobs.Select(j => j.Key));
            store.Clear(jobs.Select(j => store.FileOf(j.Key)));
        }
        foreach (var fault in faults.Order()) Console.WriteLine(fault);
        if (missing.Length > 0)
            Console.WriteLine($"content: {missing.Length} of {jobs.Length} rendered in {clock.Elapsed.TotalSeconds:0.0} s");
        return faults.IsEmpty;
    }

    /// <summary>
    /// "ui/icon.svg" under the art folder becomes "ui/icon", with forward slashes on every system.
    /// The kit is no picture of its own; its text goes into the key of each picture job, so
    /// changing it renders them all anew.
    /// </summary>
    IEnumerable<Job> Pictures(string[] files) => files.Where(f => f.StartsWith(art.Root) && f.EndsWith(".svg"))
        .Select(f => Path.GetRelativePath(art.Root, f)[..^4].Replace('\\', '/')).Where(name => name != "kit")
        .Concat(Recoloured(files)).Select(name => Job.Picture(art, name));

    /// <summary>The names of pictures that templates and data want in other colours: "ui/icon_info?#fff3d0=#3a9df5".</summary>
    static IEnumerable<string> Recoloured(string[] files) => files.Where(f => f.EndsWith(".xml") || f.EndsWith(".json"))
        .SelectMany(f => Colours().Matches(File.ReadAllText(f))).Select(m => m.Value).Distinct();

    [GeneratedRegex("[a-z0-9_/]+\\?#[0-9a-f]{6}=#[0-9a-f]{6}(,#[0-9a-f]{6}=#[0-9a-f]{6})*")]
    private static partial Regex Colours();

    IEnumerable<Job> Sounds(string[] files)
    {
        string audio = Path.Combine(content, "audio"), instruments = Path.Combine(audio, "instruments.txt"),
            tones = File.ReadAllText(instruments);
        // Shared by all sound jobs and made when the first of them renders. If the store has every
        // sound, it is never made.
        var band = new Lazy<Band>(() => new(instruments));
        foreach (var file in files.Where(f => f.StartsWith(audio) && f != instruments && f.EndsWith(".txt")))
        {
            Job? job = null;
            // C# allows no yield return in a try block with a catch, so the job is passed out
            // through a variable. It stays null if the recipe can't be read, and that file is
            // skipped.
            Guard("GH002", file, () => job = Job.Sound(file, band, tones));
            if (job != null) yield return job;
        }
    }

    void CheckTexts(string[] files)
    {
        var texts = Path.Combine(content, "texts");
        var check = new TextCheck(texts);
        foreach (var fault in check.Faults) faults.Add(fault.For("GH005"));
        // Open translations are only printed and don't fail the build.
        if (check.Missing is [var first, ..] missing)
            Console.WriteLine($"content: {missing.Count} translations are open, the first in {Path.GetRelativePath(content, first.File)}: "
                + first.Message);
        var clips = new ClipCheck(Path.Combine(art.Root, "clips"));
        // The texts are left out here because TextCheck has already read them.
        foreach (var file in files)
            if (file.EndsWith(".json") && !file.StartsWith(texts)) Guard("GH006", file, () => JsonText.Check(file));
            else if (file.EndsWith(".txt") && Path.GetFileName(Path.GetDirectoryName(file)) == "clips")
                Guard("GH007", file, () => clips.Read(Path.GetFileNameWithoutExtension(file)));
    }

    void Guard(string code, string file, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            // A Fault may be wrapped in another exception, so the innermost one is tried too.
            // Anything else becomes a fault at 0,0, which For writes as 1,1.
            var fault = e as Fault ?? e.GetBaseException() as Fault ?? new(file, 0, 0, e.GetBaseException().Message);
            // A Fault thrown without a file gets the one being worked on.
            if (fault.File == "") fault.File = file;
            faults.Add(fault.For(code));
        }
    }

    /// <summary>Makes one index over everything: what was rendered lies in the store, the rest is read where it stands.</summary>
    ContentIndex Merge(Job[] jobs, string[] files)
    {
        var index = new ContentIndex { Source = content };
        // Results are read in parallel but added one after another in the order of the jobs, so
        // the index doesn't depend on timing.
        foreach (var part in jobs.AsParallel().AsOrdered().Select(Read)) index.Add(part);
        foreach (var file in files)
        {
            var path = Path.GetRelativePath(content, file).Replace('\\', '/');
            if (path.EndsWith(".svg") || path.EndsWith(".webp") || path.EndsWith(".md") || path.StartsWith("audio/")
                || path.StartsWith("stages/")) continue;
            // The path is taken if a job has already made a file of that name.
            if (!index.Files.TryAdd(path, FilePart.Whole(file)))
                faults.Add(new Fault(file, 1, 1, "the build makes this file itself").For("GH004"));
        }
        return index;
    }

    /// <summary>Reads a result, and renders one anew that a power cut or a full disk has damaged.</summary>
    ContentIndex Read(Job job)
    {
        try
        {
            return ContentIndex.Read(job.In(store));
        }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException)
        {
            // Must go first: Job.In returns a file that exists without looking into it. A second
            // failure is not caught here.
            File.Delete(store.FileOf(job.Key));
            return ContentIndex.Read(job.In(store));
        }
    }
}
