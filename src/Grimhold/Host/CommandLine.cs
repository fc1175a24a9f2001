/*
 * Turns the program's arguments into an immutable record and writes the help text. Read starts
 * from the defaults and replaces the record option by option, so a repeated option takes its last
 * value. Whatever is wrong ends in a FormatException with a message for the user.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>The options with which the program was started.</summary>
sealed record CommandLine(string? Script = null, bool Headless = false, bool Gallery = false, int Speed = 1,
    string Pictures = "artifacts/pictures", bool Help = false, bool Cheats = false)
{
    /// <summary>
    /// Serves only to suggest a near name for a mistyped option; the switch in Read decides what is
    /// accepted, so a new option belongs in both and in Usage.
    /// </summary>
    static readonly string[] options = ["--gallery", "--drive", "--headless", "--speed", "--pictures", "--cheats", "--help"];

    public static string Usage => $"""
        Grimhold {GameVersion.Number}. Without options the game begins.

          --gallery          browse every template and figure alone
          --drive FILE       play a script, a command a line; ends with 1 at the first thing that does not hold
          --headless         play the script without a window, faster than real time
          --speed N          play N times as fast
          --pictures DIR     where the script saves its pictures, else artifacts/pictures
          --cheats           tools for developers: hold the badge at home or the pause button; F1 to F3 in the knife game
          --help

        Saves, preferences and logs lie in {DataFolder.Root}; GRIMHOLD_HOME names another folder.

        Commands of scripts:
        {string.Join('\n', Engine.Script.Commands.Select(Describe))}
        """;

    static string Describe(KeyValuePair<string, string> command)
    {
        var (name, text) = command;
        // Two spaces part a command's arguments from its explanation. Name and arguments are
        // padded to 24 characters, so that the explanations line up.
        int gap = text.IndexOf("  ", StringComparison.Ordinal);
        return gap < 0 ? $"  {name} {text}" : $"  {name + " " + text[..gap],-24} {text[gap..].Trim()}";
    }

    /// <summary>Reads the options. Throws a FormatException that says what is wrong.</summary>
    public static CommandLine Read(string[] args)
    {
        var line = new CommandLine();
        for (int i = 0; i < args.Length; i++)
        {
            // Moves the loop's own index, so the value isn't read as an option afterwards. If
            // "--drive" comes last, the index has already passed it, hence args[i - 1] in the
            // message.
            string Next(string what) => ++i < args.Length ? args[i] : throw new FormatException($"{args[i - 1]} wants {what}");
            line = args[i] switch
            {
                "--gallery" => line with { Gallery = true },
                "--drive" => line with { Script = Next("a file") },
                "--headless" => line with { Headless = true },
                "--speed" => line with
                {
                    Speed = int.TryParse(Next("a number"), NumberStyles.None, CultureInfo.InvariantCulture, out int n)
                    && n is > 0 and <= 100 ? n : throw new FormatException("--speed is a number from 1 to 100")
                },
                "--pictures" => line with { Pictures = Next("a folder") },
                "--cheats" => line with { Cheats = true },
                "--help" => line with { Help = true },
                var other => throw new FormatException($"there is no option {other}{Nearest.Hint(other, options)}; --help lists them all"),
            };
        }
        // Checked after the loop, since --drive may follow --headless; --help lifts the demand.
        if (line is { Headless: true, Script: null, Help: false }) throw new FormatException("--headless plays a script: add --drive FILE");
        return line;
    }
}
