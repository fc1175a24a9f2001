using System.Globalization;
using Grimhold.Bench;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// A measure runs in a process of its own and prints "name value" lines; without arguments all of them run and are compared.
switch (args)
{
    case ["crowd", var count]: CrowdWindow.Run(int.Parse(count), minutes: 5); return 0;
    case ["allocations", var count]: CrowdWindow.Run(int.Parse(count), minutes: 5, new Allocations()); return 0;
    case ["battle", var count]: BattleWindow.Run(int.Parse(count), minutes: 5); return 0;
    case ["battle", var count, "allocations"]: BattleWindow.Run(int.Parse(count), minutes: 5, new Allocations()); return 0;
    case ["plain", var sprites]: PlainWindow.Run(int.Parse(sprites)); return 0;
    case ["first-screen"]: FirstScreen.Run(); return 0;
    case ["empty-window"]: PlainWindow.RunEmpty(); return 0;
    case ["start"]: return Comparison.RunStart(5) ? 0 : 1;
    case ["start", "save"]: GameStart.MakeSave(); return 0;
    case ["start", "once"]: GameStart.Run(); return 0;
    case ["poses", var count]: Report.Value("ms", PoseTimes.Measure(int.Parse(count))); return 0;
    case ["home", .. var more]: Screens.Rest(minutes: 2, more is ["allocations"] ? new Allocations() : null); return 0;
    case ["screens"]: Screens.Run(); return 0;
    case ["collections"]: return Collections.Run() ? 0 : 1;
    case ["save"]: SaveTimes.Run(); return 0;
    case ["stages", .. var modes]: return AllStages.Run(modes.Length > 0 ? modes : [""]) ? 0 : 1;
    case ["fights"]: return Fights.RunAll() ? 0 : 1;
    case ["fights", "others"]: return OtherFights.Run() ? 0 : 1;
    case ["fights", var from, var to, .. var step]: return Fights.Run(from, to, step is [var every] ? int.Parse(every) : 1) ? 0 : 1;
    case ["road", "hours"]: return Road.Last(stage: 150) ? 0 : 1;
    case ["road", "fight", .. var more]: Road.InWindow(minutes: 5, more is ["allocations"] ? new Allocations() : null); return 0;
    case ["road", .. var stages]: return Road.Run(stages.Length > 0 ? [.. stages.Select(int.Parse)] : [35, 150, 300]) ? 0 : 1;
    case ["hunt", "fight", .. var more]: Bosses.HuntInWindow(minutes: 5, more is ["allocations"] ? new Allocations() : null); return 0;
    case ["hunt", .. var stages]:
        return Bosses.RunHunt(stages.Length > 0 ? [.. stages.Select(int.Parse)] : [20, 60, 90, 120, 150, 300]) ? 0 : 1;
    case ["event", "fight", .. var more]: Bosses.EventInWindow(minutes: 5, more is ["allocations"] ? new Allocations() : null); return 0;
    case ["event", .. var stages]: return Bosses.RunEvent(stages.Length > 0 ? [.. stages.Select(int.Parse)] : [60, 150, 300]) ? 0 : 1;
    case ["duels", .. var parts]: return Duels.Run(parts) ? 0 : 1;
    case ["duel"]: DuelWindow.Run(minutes: 5); return 0;
    case ["duel", "allocations"]: DuelWindow.Run(minutes: 5, new Allocations()); return 0;
    case ["year", .. var days]: return Year.Run(days is [var many] ? int.Parse(many) : 400) ? 0 : 1;
    case ["monkey", .. var more]:
        int hours = more.Length > 0 ? int.Parse(more[0]) : 100, seed = more.Length > 1 ? int.Parse(more[1]) : 1;
        return Monkey.Run(hours, seed) ? 0 : 1;
    case ["army"]: return Army.Run() ? 0 : 1;
    case ["hold", var fights, var guesses, .. var who]: Army.Hold(int.Parse(fights), guesses, who); return 0;
    case ["prices", .. var stages]:
        Prices.Run(stages.Length > 0 ? [.. stages.Select(int.Parse)] : [5, 15, 35, 60, 100, 150, 200, 250, 300, 330]); return 0;
    case ["waves", var zone, var stage]: Campaign.Open(() => Waves.Show(new(int.Parse(zone), int.Parse(stage)))); return 0;
    case ["content"]: ContentTimes.Run(); return 0;
    case ["campaign", "tune", .. var zones]: StageTuner.Run(zones.FirstOrDefault("2-33")); return 0;
    case ["weigh", var first, var last, var part]: Careers.Weigh(int.Parse(first), int.Parse(last), int.Parse(part)); return 0;
    case ["campaign", "write"]: Careers.WriteCurve(); return 0;
    case ["campaign", "report", .. var more]: return Careers.Tell("all", more.FirstOrDefault("1-11")) ? 0 : 1;
    case ["campaign", "strengths", .. var stages]: Careers.RunStrengths(stages); return 0;
    case ["campaign", .. var more]: return Careers.Run(more.FirstOrDefault("all"), more is [_, var cities] ? cities : "1-11") ? 0 : 1;
    case ["career", var player, var played]: return Careers.RunOne(player, played) ? 0 : 1;
    default: return Comparison.Run(args is ["quick"] ? 1 : 5) ? 0 : 1;
}
