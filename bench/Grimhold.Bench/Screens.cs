using System.Diagnostics;
using System.Runtime;

namespace Grimhold.Bench;

/// <summary>
/// Opens every screen that a player with everything can reach, by pressing each widget of each tab and popup once, and every mode.
/// Tells in which frame each screen took longest to open, and whether a second round leaves more in memory than the first.
/// </summary>
static class Screens
{
    const int MostVisits = 10, FramesToOpen = 40, FramesToClose = 30, FramesToSettle = 120, FramesToFight = 1200,
        FramesOfStart = 7000, SecondsToSettle = 3, Told = 25;

    /// <summary>What a player has who can try everything.</summary>
    public const string Squad = "1:120:3:1:1 2:120:3:6:2 4:120:3:2:3 5:120:3:8:4 ally1:10 ally2:10:2 cannon1 cannon2",
        Purse = "Gem 50000, Coins 1000000000000, Scrap 10000000, ResearchPoint 1000000, HolyBalm 200, PVPPoint 2000";

    /// <summary>What is left alone: it ends the run, brings another save, or changes what all others show.</summary>
    static readonly string[] left = ["btnQuit", "btnReset", "btnClose", "btnChange", "linkAccountObj", "btnLogin"];

    /// <summary>
    /// What the game thread has had of the processor, how much of it went to collections and compiling, and each generation's collections.
    /// </summary>
    readonly record struct Frame(double Time, double Collecting, double Compiling, int Youngest, int Younger, int All)
    {
        public static Frame Now =>
            new(CrowdWindow.OwnTime(), GC.GetTotalPauseDuration().TotalMilliseconds,
                JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds,
            GC.CollectionCount(0), GC.CollectionCount(1), GC.CollectionCount(2));

        public static Frame operator -(Frame now, Frame then) =>
            new(now.Time - then.Time, now.Collecting - then.Collecting, now.Compiling - then.Compiling,
            now.Youngest - then.Youngest, now.Younger - then.Younger, now.All - then.All);
    }

    static readonly Dictionary<string, Frame> slowest = [];
    static readonly HashSet<string> pressed = [], screens = [], modes = [];
    static double longestWait, mostTextures;

    /// <summary>Comes home with all stages won, the roster complete, and thousands of things in the bag.</summary>
    public static SceneLoad Arrive()
    {
        Rand.Seed(1);
        GameHost.Boot();
        ProgressCommand.Make($"33 10 {Squad} ally6:10 ally7:10 cannon3 cannon4 cannon5 cannon6");
        Collections.Own(isHoard: true);
        foreach (var reward in Purse.Split(", ").Select(word => word.Split(' ')))
            GameItemManager.GetInstance().Grant(new(Enum.Parse<BonusItems.BonusItemType>(reward[0]), 0, long.Parse(reward[1])),
                CurrencySource.Other);
        return Scenes.Switch(GameDataManager.HomeScene)!;
    }

    /// <summary>Stays on the home screen with nothing to do.</summary>
    public static void Rest(int minutes, Allocations? allocations) =>
        CrowdWindow.RunGame(() => Arrive(), minutes, allocations, LetOthersWork);

    /// <summary>
    /// Slows the first frames down. Then the save goes to the game server, beside the game: frames that follow at once would leave it no
    /// time, and its garbage would count as theirs.
    /// </summary>
    static void LetOthersWork()
    {
        if (GameTime.Frame < FramesOfStart) Thread.Sleep(1);
    }

    public static void Run()
    {
        List<double> memory = [];
        OwnSave.Show(Visit(memory));
        Console.WriteLine($"{pressed.Count} widgets opened {screens.Count} popups and led to {string.Join(", ", modes.Order())}\n");
        Report.Head($"the slowest of {slowest.Count} presses", "ms", "collecting", "compiling", "collections of generation 0, 1, 2");
        foreach (var (press, frame) in slowest.OrderByDescending(one => one.Value.Time).Take(Told))
            Report.Row(press, $"{frame.Time:0.0}", $"{frame.Collecting:0.0}", $"{frame.Compiling:0.0}",
                $"{frame.Youngest - frame.Younger}, {frame.Younger - frame.All}, {frame.All}");
        Report.Value("slowest", slowest.Values.Max(frame => frame.Time));
        Report.Value("waited", longestWait);
        Report.Value("once", memory[0]);
        Report.Value("twice", memory[1]);
    }

    static IEnumerable<int> Visit(List<double> memory)
    {
        for (var load = Arrive(); !load.IsDone;) yield return 0;
        foreach (int frame in Wait(FramesToSettle)) yield return frame;
        for (int round = 0; round < 2; round++)
        {
            pressed.Clear();
            mostTextures = 0;
            foreach (var tab in Enum.GetValues<GameTabbar.Tabbar>())
            {
                HomeController.instance!.ShowTab(tab);
                foreach (int frame in Time(tab.ToString())) yield return frame;
                foreach (int frame in PressAll(tab)) yield return frame;
            }
            foreach (int frame in Return(GameTabbar.Tabbar.Fight)) yield return frame; // each round ends with the same on the screen
            // Pictures come beside the game, and frames that follow at once leave them no time.
            for (long home = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(home).TotalSeconds < SecondsToSettle;) yield return 0;
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive); // what the collector keeps for later is not held by anybody
            double textures = GameWindow.Now!.TextureBytes / 1e6; // this driver makes none
            Console.WriteLine($"round {round + 1}: {Environment.WorkingSet / 1e6:0} MB, and {textures:0} MB of textures, at most "
                + $"{mostTextures:0}");
            memory.Add(Environment.WorkingSet / 1e6 + textures);
        }
    }

    /// <summary>
    /// Presses everything in a tab and in the popups above it. A popup that closes before all of it was pressed is opened again.
    /// </summary>
    static IEnumerable<int> PressAll(GameTabbar.Tabbar tab)
    {
        Dictionary<string, (string Widget, int Visits)> doors = [];
        bool isQuiet = false;
        while (true)
        {
            var top = Top;
            if (Next() is not { } widget)
            {
                if (top is null && isQuiet) yield break;
                isQuiet = top is null; // a tab may still be on its way
                top?.ClosePopup();
                foreach (int frame in Wait(FramesToClose)) yield return frame;
                if (top is null || !ReferenceEquals(Top, top)) continue;
                foreach (int frame in Return(tab)) yield return frame; // this one can't be closed
                continue;
            }
            isQuiet = false;
            string path = PathOf(widget);
            pressed.Add(path);
            bool hasMore = Next() is not null;
            Pointer.Tap(widget);
            foreach (int frame in Time($"{top?.Node.Name ?? tab.ToString()}/{widget.Name}")) yield return frame;
            if (Scenes.Current != GameDataManager.HomeScene || Main.IsChangingScene)
            {
                while (Main.IsChangingScene) yield return 0; // loading takes its time, however fast the frames come
                foreach (int frame in Wait(FramesToFight)) yield return frame;
                modes.Add(Scenes.Current);
                foreach (int frame in Return(tab)) yield return frame;
            }
            if (top is not null && !top.IsOpen && hasMore && doors.TryGetValue(top.Node.Name, out var door) && door.Visits < MostVisits)
                pressed.Remove(door.Widget);
            if (Top is { } opened && !ReferenceEquals(opened, top))
            {
                screens.Add(opened.Node.Name);
                doors[opened.Node.Name] = (path, doors.GetValueOrDefault(opened.Node.Name).Visits + 1);
            }
            if (Top is null) HomeController.instance!.ShowTab(tab);
        }
    }

    /// <summary>Comes home anew, with nothing open.</summary>
    static IEnumerable<int> Return(GameTabbar.Tabbar tab)
    {
        do
        {
            PopupManager.Instance.CloseAll();
            SceneLoad? load;
            while ((load = Scenes.Switch(GameDataManager.HomeScene)) is null) yield return 0;
            while (!load.IsDone) yield return 0;
            foreach (int frame in Wait(FramesToSettle)) yield return frame;
        }
        while (HomeController.instance is null);
        HomeController.instance!.ShowTab(tab);
        foreach (int frame in Wait(FramesToSettle)) yield return frame;
    }

    static PopupController? Top => PopupManager.Instance.Top ?? GamePopupController.instance?.Top;

    /// <summary>
    /// The name under which a widget counts as pressed. Of the cells of a list the first stands for all; of other widgets with one name
    /// each counts.
    /// </summary>
    static string PathOf(Node widget) => widget.GetAbove<ScrollList>() is not null ? widget.Path : Numbered(widget);

    static string Numbered(Node node) => node.Parent is not { } parent ? node.Name
        : $"{Numbered(parent)}/{node.Name}#"
            + $"{parent.Children.TakeWhile(other => !ReferenceEquals(other, node)).Count(other => other.Name == node.Name)}";

    static Node? Next()
    {
        foreach (var control in Scene.All<Control>())
            if (!left.Contains(control.Node.Name) && !pressed.Contains(PathOf(control.Node)) && control.Node.GetAbove<GameTabbar>() is null
                && Script.IsFree(control.Node)) return control.Node;
        return null;
    }

    static IEnumerable<int> Wait(int frames)
    {
        for (int i = 0; i < frames; i++) yield return 0;
    }

    static bool IsWaiting => Scene.All<AppearsWhole>().Any(screen => screen.IsWaiting);

    /// <summary>
    /// Waits for what a press opens, and notes its slowest frame. It may come some frames later, or when its pictures are there. The change
    /// of a scene lies behind a cover and does not count.
    /// </summary>
    static IEnumerable<int> Time(string name)
    {
        Frame most = default;
        long press = Stopwatch.GetTimestamp();
        for (int i = 0; i < FramesToOpen || IsWaiting; i++)
        {
            if (IsWaiting) longestWait = Math.Max(longestWait, Stopwatch.GetElapsedTime(press).TotalMilliseconds);
            var began = Frame.Now;
            yield return 0;
            if (Scenes.Current != GameDataManager.HomeScene || Main.IsChangingScene) yield break;
            var frame = Frame.Now - began;
            if (frame.Time > most.Time) most = frame;
            mostTextures = Math.Max(mostTextures, GameWindow.Now!.TextureBytes / 1e6);
        }
        if (most.Time > slowest.GetValueOrDefault(name).Time) slowest[name] = most;
    }
}
