/*
 * Picks the measure that the command line names, runs it and turns its outcome into the exit code.
 * The switch matches the words by their number and order, and the small functions at the end read
 * the optional words that are left over, or fall back to usual values. Measures that judge
 * something set holds, which gives 0 or 1; those that only print or show leave it true. Words that
 * match no pattern give 2, so a mistyped call differs from a missed goal.
 */
using System.Globalization;
using Grimhold.Bench;

// Numbers are printed and parsed with a decimal point whatever the system's language, on this
// thread and on those started later.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// A measure runs in a process of its own and prints "name value" lines; without arguments all of them run and are compared.
bool holds = true;
// The first matching pattern wins, so special words must stand above the patterns that would take
// them as values: "fights draw folder" would otherwise be a range from "draw" to "folder".
switch (args)
{
    case []: holds = Comparison.Run(rounds: 5); break;
    case ["quick"]: holds = Comparison.Run(rounds: 1); break;
    case ["crowd", var count, .. var more]: CrowdWindow.Run(int.Parse(count), minutes: 5, Counter(more)); break;
    case ["battle", var count, .. var more]: BattleWindow.Run(int.Parse(count), minutes: 5, Counter(more)); break;
    case ["plain", var sprites]: PlainWindow.Run(int.Parse(sprites)); break;
    case ["first-screen"]: FirstScreen.Run(); break;
    case ["empty-window"]: PlainWindow.RunEmpty(); break;
    case ["start"]: holds = Comparison.RunStart(rounds: 5); break;
    case ["start", "save"]: GameStart.MakeSave(); break;
    case ["start", "once"]: GameStart.Run(); break;
    case ["poses", var count]: Report.Value("ms", PoseTimes.Measure(int.Parse(count))); break;
    case ["home", .. var more]: Screens.Rest(minutes: 2, Counter(more)); break;
    case ["screens"]: Screens.Run(); break;
    case ["collections"]: holds = Collections.Run(); break;
    case ["save"]: SaveTimes.Run(); break;
    // Without modes there is still one run, whose mode is the empty string.
    case ["stages", .. var modes]: holds = AllStages.Run(modes.Length > 0 ? modes : [""]); break;
    case ["fights"]: holds = Fights.RunAll(); break;
    case ["fights", "others"]: holds = OtherFights.Run(); break;
    case ["fights", "draw", var folder, .. var stages]: Strip.Run(folder, stages, isWhole: true); break;
    // Needs both ends of the range; a third word is the step, else 1. With a single stage no
    // pattern matches and the call ends in the default.
    case ["fights", var from, var to, .. var step]: holds = Fights.Run(from, to, Number(step, 1)); break;
    case ["leaders"]: holds = Leaders.Run("1-1", "33-10"); break;
    case ["leaders", "night"]: holds = Leaders.Run("1-1", "33-10", ahead: OtherFights.Ahead); break;
    case ["leaders", "draw", var folder, .. var stages]: Strip.Run(folder, stages, isWhole: false); break;
    case ["leaders", var from, var to]: holds = Leaders.Run(from, to); break;
    case ["road", "hours"]: holds = Road.Last(stage: 150); break;
    case ["road", "fight", .. var more]: Road.InWindow(minutes: 5, Counter(more)); break;
    // Whatever follows here must be whole numbers, since "hours" and "fight" have been taken
    // above.
    case ["road", .. var stages]: holds = Road.Run(Numbers(stages, 35, 150, 300)); break;
    case ["hunt", "fight", .. var more]: Bosses.HuntInWindow(minutes: 5, Counter(more)); break;
    case ["hunt", .. var stages]: holds = Bosses.RunHunt(Numbers(stages, 20, 60, 90, 120, 150, 300, 330)); break;
    case ["event", "fight", .. var more]: Bosses.EventInWindow(minutes: 5, Counter(more)); break;
    case ["event", .. var stages]: holds = Bosses.RunEvent(Numbers(stages, 60, 150, 300)); break;
    case ["duels", .. var parts]: holds = Duels.Run(parts); break;
    case ["duel", .. var more]: DuelWindow.Run(minutes: 5, Counter(more)); break;
    case ["year", "feasts"]: holds = Feasts.Run(); break;
    case ["year", "feasts", var begin]: holds = Feasts.Run(int.Parse(begin)); break;
    // Without a number of days the year is run for 400 and the feasts follow, but only if the year
    // holds; "year 30" runs no feasts.
    case ["year", .. var days]: holds = Year.Run(Number(days, 400)) && (days.Length > 0 || Feasts.Run()); break;
    // The first number is the hours and the second the seed: "monkey 10 7" plays 10 hours with
    // seed 7, and "monkey" alone 100 hours with seed 1.
    case ["monkey", .. var more]: holds = Monkey.Run(hours: Number(more, 100), seed: Number([.. more.Skip(1)], 1)); break;
    case ["army"]: holds = Army.Run(); break;
    case ["hold", var fights, var guesses, .. var who]: Army.Hold(int.Parse(fights), guesses, who); break;
    case ["prices", .. var stages]: Prices.Run(Numbers(stages, 5, 15, 35, 60, 100, 150, 200, 250, 300, 330)); break;
    case ["waves", var zone, var stage]: Campaign.Open(() => Waves.Show(new(int.Parse(zone), int.Parse(stage)))); break;
    case ["content"]: ContentTimes.Run(); break;
    case ["campaign", "level"]: Careers.Level(); break;
    case ["campaign", "mend", var city]: holds = Careers.Mend(int.Parse(city)); break;
    case ["campaign", "write"]: Careers.WriteCurve(); break;
    case ["campaign", "report", .. var more]: holds = Careers.Tell("all", more.FirstOrDefault("1-11")); break;
    case ["campaign", "strengths", .. var stages]: Careers.RunStrengths(stages); break;
    // Takes what the campaign patterns above have left, so "campaign mend" without its city comes
    // here, with "mend" as the first argument.
    case ["campaign", .. var more]: holds = Careers.Run(more.FirstOrDefault("all"), more.ElementAtOrDefault(1) ?? "1-11"); break;
    case ["career", var player, var played]: holds = Careers.RunOne(player, played); break;
    default:
        Console.Error.WriteLine($"There is no measure \"{string.Join(' ', args)}\": bench/README.md lists them.");
        return 2;
}
return holds ? 0 : 1;

// Counts only if "allocations" is the sole word left; anything else gives null without an error.
static Allocations? Counter(string[] more) => more is ["allocations"] ? new() : null;
// Reads the first word only and ignores the rest; a word that is no whole number throws.
static int Number(string[] more, int usual) => more is [var number, ..] ? int.Parse(number) : usual;
// Given numbers replace the usual ones as a whole: "road 60" measures stage 60 alone, not 35, 150
// and 300.
static int[] Numbers(string[] more, params int[] usual) => more.Length > 0 ? [.. more.Select(int.Parse)] : usual;
