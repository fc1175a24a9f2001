/*
 * Runs the content tool twice as a process of its own and reports the seconds of each run. Both
 * runs share a cache folder that starts out empty, so the first has to build everything and the
 * second meets what the first left. The folder is deleted even when a build fails.
 */
using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>How long the content takes to build: all of it, and when nothing has changed.</summary>
static class ContentTimes
{
    public static void Run()
    {
        if (ContentFiles.Source is not { } content) throw new InvalidOperationException("a published game has no content to build");
        var tool = Path.GetFullPath(Path.Combine(content, "../src/Grimhold.Content/bin/Release/net10.0/Grimhold.Content.dll"));
        var cache = Directory.CreateTempSubdirectory("grimhold-content-times-").FullName;
        try
        {
            // The order matters: "unchanged" means something only after "all" has filled the
            // cache.
            foreach (var what in (string[])["all", "unchanged"])
            {
                long began = Stopwatch.GetTimestamp();
                var start = new ProcessStartInfo("dotnet", [tool, "build", content, Path.Combine(cache, "content.index")]);
                start.Environment["GRIMHOLD_CACHE"] = cache;
                using var build = Process.Start(start)!;
                build.WaitForExit();
                if (build.ExitCode != 0) throw new InvalidOperationException("the content does not build");
                Report.Value(what, Stopwatch.GetElapsedTime(began).TotalSeconds);
            }
        }
        finally { Directory.Delete(cache, recursive: true); }
    }
}
