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
    readonly Lock taking = new();
    readonly Func<bool> build;

    /// <summary>
    /// Raised when content has changed, with the first folder of it: "texts", "data". Comes on the game's thread,
    /// after the engine has followed.
    /// </summary>
    public event Action<string>? Changed;

    /// <summary>Begins to watch the content folder; none in a published game.</summary>
    public static ContentWatch? Start() => ContentFiles.Source is { } source ? new(source) : null;

    /// <param name="build">Builds changed content and answers whether it could; usually the tool that runs inside the build.</param>
    public ContentWatch(string source, Func<bool>? build = null)
    {
        folder = source;
        this.build = build ?? Build;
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

    /// <summary>
    /// Takes over what has changed, one lot after the other: of two builds at once the older can end last, and bring back an old picture.
    /// </summary>
    void Take()
    {
        lock (taking)
        {
            string[] files;
            lock (changed)
            {
                files = [.. changed];
                changed.Clear();
            }
            if (files.Length == 0) return; // they came with the lot before
            bool isBuilt = files.Any(NeedsBuild) && build();
            MainThread.Post(() => Follow(files, isBuilt));
        }
    }

    /// <summary>
    /// Tells whether the build has to see to a file. Of texts and data only to new ones, and not to what an editor makes beside them and
    /// takes away again.
    /// </summary>
    bool NeedsBuild(string file)
    {
        if (file.StartsWith("templates/")) return false;
        bool isReadAsItIs = file.StartsWith("texts/") || file.StartsWith("data/");
        return !isReadAsItIs || !ContentFiles.Exists(file) && File.Exists(Path.Combine(folder, file));
    }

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
