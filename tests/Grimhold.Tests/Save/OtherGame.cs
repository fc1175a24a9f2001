using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Grimhold.Tests;

/// <summary>
/// A second process that plays with a save, for tests that kill it. It is this program again, told by its environment what to do.
/// </summary>
sealed class OtherGame : IDisposable
{
    const string Part = "GRIMHOLD_TEST_PART";

    readonly Process process;
    readonly List<string?> errors = [];

    /// <summary>Starts the process, which runs the part, a static method, with the folder as its data folder.</summary>
    public OtherGame(Action part, string home)
    {
        var program = Path.ChangeExtension(typeof(OtherGame).Assembly.Location, OperatingSystem.IsWindows() ? "exe" : null);
        process = Process.Start(new ProcessStartInfo(program)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                [Part] = $"{part.Method.DeclaringType!.FullName}.{part.Method.Name}",
                ["GRIMHOLD_HOME"] = home,
                ["TMPDIR"] = Directory.CreateDirectory(Path.Combine(home, "temporary")).FullName
            }
        })!;
        process.ErrorDataReceived += (_, line) => errors.Add(line.Data);
        process.BeginErrorReadLine();
    }

    /// <summary>Waits for the next line that the part says.</summary>
    public string Read()
    {
        if (process.StandardOutput.ReadLine() is { } line) return line;
        process.WaitForExit();
        throw new EndOfStreamException($"the other game has ended:\n{string.Join('\n', errors)}");
    }

    /// <summary>What it had still said when it was killed.</summary>
    public IEnumerable<string> Rest()
    {
        while (process.StandardOutput.ReadLine() is { } line) yield return line;
    }

    /// <summary>Ends it at once, as the task manager would.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited) Kill();
        process.Dispose();
    }

    [ModuleInitializer]
    internal static void PlayInstead()
    {
        if (Environment.GetEnvironmentVariable(Part) is not { } part) return;
        DataFolder.Root = Environment.GetEnvironmentVariable("GRIMHOLD_HOME")!;
        int dot = part.LastIndexOf('.');
        var method = typeof(OtherGame).Assembly.GetType(part[..dot])!.GetMethod(part[(dot + 1)..],
            BindingFlags.Static | BindingFlags.NonPublic)!;
        method.CreateDelegate<Action>()();
        Environment.Exit(0);
    }
}
