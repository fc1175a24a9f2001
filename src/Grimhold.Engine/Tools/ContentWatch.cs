using System.Diagnostics;

namespace Grimhold.Engine;

/// <summary>
/// Takes changed content over while the game runs from its repository. Templates, texts and data are read as they are;
/// pictures, clips, sounds and stages go through the content build first.
/// </summary>
public sealed class ContentWatch : IDisposable
{
    const int RestMilliseconds = 200; // editors write a file in several steps

    readonly string folder;
    readonly FileSystemWatcher watcher;
    readonly Timer timer;
    readonly HashSet<string> changed = [];

    /// <summary>
    /// Raised when content has changed, with the first folder of it: "texts", "data". Comes on the game's thread,
    /// after the engine has followed.
    /// </summary>
    public event Action<string>? Changed;

    /// <summary>Begins to watch the content folder; none in a published game.</summary>
    public static ContentWatch? Start() => ContentFiles.Source is { } source ? new(source) : null;

    public ContentWatch(string source)
    {
        folder = source;
        timer = new(_ => Take());
        watcher = new(folder) { IncludeSubdirectories = true, NotifyFilter = NotifyFilters.LastWrite | NotifyFilters.FileName };
        watcher.Changed += (_, e) => Note(e.FullPath);
        watcher.Created += (_, e) => Note(e.FullPath);
        watcher.Deleted += (_, e) => Note(e.FullPath);
        watcher.Renamed += (_, e) => Note(e.FullPath);
        watcher.EnableRaisingEvents = true;
    }

    void Note(string file)
    {
        if (Directory.Exists(file) || Path.GetFileName(file).StartsWith('.') || file.EndsWith('~')) return;
        lock (changed) changed.Add(Path.GetRelativePath(folder, file).Replace('\\', '/'));
        timer.Change(RestMilliseconds, Timeout.Infinite);
    }

    void Take()
    {
        string[] files;
        lock (changed)
        {
            files = [.. changed];
            changed.Clear();
        }
        bool isBuilt = files.Any(NeedsBuild) && Build();
        MainThread.Post(() => Follow(files, isBuilt));
    }

    static bool NeedsBuild(string file) =>
        !file.StartsWith("templates/") && (!ContentFiles.Exists(file) || !file.StartsWith("texts/") && !file.StartsWith("data/"));

    /// <summary>Builds the changed content with the same tool that runs inside the build; it renders only what changed.</summary>
    bool Build()
    {
        var project = Path.Combine(folder, "..", "src", "Grimhold.Content");
        var start = new ProcessStartInfo("dotnet",
            ["run", "--no-build", "--project", project, "--", "build", folder, Path.Combine(AppContext.BaseDirectory, "content.index")])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            using var tool = Process.Start(start)!;
            var told = tool.StandardError.ReadToEndAsync();
            var text = tool.StandardOutput.ReadToEnd() + told.Result;
            tool.WaitForExit();
            if (tool.ExitCode == 0) return true;
            Log.Warn($"the changed content can't be built:\n{text.Trim()}");
        }
        catch (System.ComponentModel.Win32Exception e) { Log.Warn($"the content tool does not start: {e.Message}"); }
        return false;
    }

    void Follow(string[] files, bool isBuilt)
    {
        if (isBuilt)
        {
            ContentFiles.Forget();
            Sprites.Renew();
            Palette.Forget();
            Rigs.Forget();
            Templates.Reload(""); // figures and colours are built into them
        }
        foreach (var file in files)
            if (file.StartsWith("templates/animations/")) Motions.Forget();
            else if (file.StartsWith("templates/")) Templates.Reload(Path.GetFileNameWithoutExtension(file));
        foreach (var top in files.Select(f => f.Split('/')[0]).Distinct())
            World.Guard($"changed {top}", Changed is null ? null : () => Changed(top));
        Log.Line($"took over {string.Join(", ", files)}");
    }

    public void Dispose()
    {
        watcher.Dispose();
        timer.Dispose();
    }
}
