/*
 * Starts the game and turns the outcome into an exit code. Main reads the arguments, then hands
 * over to Play, which uses the player's own save, or to Drive, which runs a script in a temporary
 * data folder. Both go through OpenWindow, except that a headless script plays without it.
 * Whatever stops a run early goes through Refuse, which writes the reason to standard error and
 * gives 1.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Grimhold;

static class Program
{
    internal static int Main(string[] args)
    {
        // Set before the arguments are read, for this thread and for those without a culture of
        // their own, so numbers parse and print alike on every machine: 1.5 keeps its point.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CommandLine line;
        try { line = CommandLine.Read(args); }
        catch (FormatException wrong) { return Refuse(wrong.Message); }
        if (line.Help)
        {
            GameHost.Prepare(); // adds commands of its own
            Console.WriteLine(CommandLine.Usage);
            return 0;
        }
        Cheats.AreWanted = line.Cheats;
        return line.Script is null ? Play(line) : Drive(line);
    }

    static int Play(CommandLine line)
    {
        // Declared first and so disposed last: the claim on the save outlives both the log and the
        // watch.
        using var own = new OwnSave();
        if (own.IsTaken)
        {
            LastWord.Say("already_running");
            return Refuse($"Grimhold is already running on the save in {DataFolder.Root}");
        }
        using var log = new LogFile();
        Log.Line($"Grimhold {GameVersion.Number} on {RuntimeInformation.OSDescription}");
        if (Neighbours.Fault is { } fault)
        {
            Log.Line(fault);
            LastWord.Say("files_missing");
            return Refuse(fault);
        }
        if (log.LastWords.EndsWith(GameWindow.Opening))
        {
            Log.Warn("the last start ended while the window opened: the graphics driver may have ended the program");
            LastWord.Say("ended_while_opening");
        }
        AppDomain.CurrentDomain.UnhandledException += (_, e) =>
        {
            Log.Line($"the program ends: {e.ExceptionObject}");
            LastWord.Say("has_ended");
        };
        World.Restart(simulated: false);
        using var watch = GameHost.Watch();
        int code = OpenWindow(line, () => GameHost.Begin(line.Gallery), null);
        if (code != 0) LastWord.Say("no_window");
        return code;
    }

    static int Drive(CommandLine line)
    {
        if (Neighbours.Fault is { } fault) return Refuse(fault);
        string[] text;
        // Read before the temporary folder is made, so a script that can't be read leaves nothing
        // to delete.
        try { text = File.ReadAllLines(line.Script!); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return Refuse(e.Message); }
        // Unless the script names a save, it plays on a fresh one that is thrown away.
        var fresh = Directory.CreateTempSubdirectory("grimhold-script-");
        DataFolder.Root = fresh.FullName;
        try
        {
            World.Restart();
            GameWindow.FrameSeconds = 1 / 60.0;
            GameWindow.IsExact = true; // its pictures show the same moments on every machine
            var script = GameHost.Script(line.Script!, text, line.Pictures);
            // A headless run needs no display. With a window, a positive code returns at once,
            // though still through the finally block; zero leaves the verdict to the script.
            if (line.Headless) script.Play();
            else if (OpenWindow(line, script.BeforeFrame, script) is > 0 and var code) return code;
            // Closing the window early also ends with code 0, so an unfinished script has to be
            // told apart here.
            if (script.Fault is null && !script.IsOver) return Refuse($"{line.Script}: the window was closed before the script's end");
            return script.Fault is null ? 0 : Refuse(script.Fault);
        }
        finally
        {
            // Neither the save nor the preferences may write while the folder goes.
            World.Restart();
            Prefs.Finish();
            fresh.Delete(recursive: true);
        }
    }

    /// <summary>Plays until the window is closed, or the script is over.</summary>
    static int OpenWindow(CommandLine line, Action begin, Script? script)
    {
        if (!HasDisplay) return Refuse("Grimhold needs a display to open its window");
        // Loads on a pool thread while the window opens; nothing here waits for it.
        _ = Task.Run(Neighbours.LoadAll);
        return GameWindow.Run("Grimhold", () =>
        {
            GameWindow.Now!.Drawn += () =>
            {
                script?.BeforeFrame();
                // Adds steps to a drawn frame, by the faster of the two speeds: 3 gives two more,
                // 1 or less none. They stop while a picture is being saved or once the script is
                // over.
                for (int more = Math.Max(line.Speed, script?.Speed ?? 1); more > 1 && !GameWindow.Now.IsSaving
                    && script is not { IsOver: true }; more--)
                {
                    World.Now.Frame(1 / 60.0);
                    World.Now.EndFrame();
                    // The script gets its turn after each added step too, so speed doesn't make it
                    // miss one.
                    script?.BeforeFrame();
                }
                if (script is { IsOver: true }) GameWindow.Now.End();
            };
            begin();
        }, GameHost.FirstPictures);
    }

    /// <summary>Tells whether there is a display. Without one the library would play on unseen.</summary>
    static bool HasDisplay => !OperatingSystem.IsLinux()
        || new[] { "DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER" }.Any(n => Environment.GetEnvironmentVariable(n) is { Length: > 0 });

    static int Refuse(string why)
    {
        Console.Error.WriteLine(why);
        return 1;
    }
}
