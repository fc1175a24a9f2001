/*
 * Runs the real add-to-menu.sh in a scratch folder, reads the desktop entry it writes and starts
 * the game from it as a menu would. A small shell script plays the game and leaves a file behind
 * as proof.
 */
using System.Diagnostics;

namespace Grimhold.Tests.Developer;

/// <summary>What players of Linux get beside the game.</summary>
public class MenuEntryTests
{
    [Fact]
    public void TheMenuFindsTheGameInWhateverFolderItLies()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has other menus");
        // The folder name gathers characters that are special to desktop entries or the shell.
        string home = TestHome.Fresh(), folder = Path.Combine(home, "a=b 100%f \"c\" $d `e` \\f ü");
        Directory.CreateDirectory(folder);
        File.Copy(Path.Combine(ContentFiles.Source!, "../tools/release/add-to-menu.sh"), Path.Combine(folder, "add-to-menu.sh"));
        File.WriteAllText(Path.Combine(folder, "Grimhold"), "#!/bin/sh\ntouch started\n");
        Run(folder, "chmod", "+x", "Grimhold");
        // Started from another directory, so the script must find its own folder.
        Run(home, "sh", Path.Combine(folder, "add-to-menu.sh"));

        // Splitting at the first equals sign only keeps the one in the folder name.
        var entry = File.ReadLines(Path.Combine(home, "applications", "Grimhold.desktop")).Select(line => line.Split('=', 2))
            .Where(parts => parts.Length == 2).ToDictionary(parts => parts[0], parts => parts[1].Replace(@"\\", @"\"));
        Run(entry["Path"], [.. entry["Exec"].Split(' ')]);
        Assert.True(File.Exists(Path.Combine(folder, "started")));
        Assert.Equal(Path.Combine(folder, "Grimhold.png"), entry["Icon"]);

        void Run(string where, params string[] words)
        {
            var start = new ProcessStartInfo(words[0], words[1..]) { WorkingDirectory = where, RedirectStandardOutput = true };
            // Keeps the entry out of the real menu of whoever runs the tests.
            start.Environment["XDG_DATA_HOME"] = home;
            using var process = Process.Start(start)!;
            process.WaitForExit();
            Assert.Equal(0, process.ExitCode);
        }
    }
}
