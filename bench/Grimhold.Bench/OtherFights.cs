namespace Grimhold.Bench;

/// <summary>Tells how well the street can be read in all battles that are no stage of the campaign by day.</summary>
static class OtherFights
{
    const double Longest = 180;
    /// <summary>How many stages ahead a squad is that fights by night, where enemies have five times the health.</summary>
    public const int Ahead = 75;
    /// <summary>How many minutes before the first fall count, for the road is easy for hours, and how long a walk may last.</summary>
    const int LastMinutes = 15, LongestWalk = 480;

    static readonly int[] stages = [60, 150, 300];
    static readonly string[] nights = ["3-4", "9-7", "17-5"];

    static readonly List<StreetView> views = [];

    public static bool Run()
    {
        views.Clear();
        Console.WriteLine();
        Report.Head(["fight", "result", "seconds", .. StreetView.Columns]);
        Campaign.Open(() => Watch("opening battle", StageCommand.Start("0 1")!));
        Campaign.Open(() => Watch("trial battle", StageCommand.Start("0 2")!));
        foreach (string night in nights) Campaign.Open(() => Watch($"{night} by night", Fights.ByNight(night, Ahead)));
        foreach (int stage in stages)
        {
            var squad = Fights.SquadAt(stage);
            Campaign.Open(() => Walk(squad));
            Campaign.Open(() => Hunt(squad));
            Campaign.Open(() => Race(squad));
        }
        return Campaign.WasSound() & StreetView.AreReadable(views, areHordes: false);
    }

    static void Watch(string fight, SceneLoad load, bool isEndless = false)
    {
        var view = new StreetView(fight);
        var (status, seconds) = Campaign.Play(load, Longest, battle =>
        {
            if (battle.gameStatus == GameStatus.Play) GamePopupInGameController.instance?.CloseAll();
            Castle!._imortalMode = isEndless;
            Campaign.UseSkills();
            view.Look(battle);
        });
        Tell(view, $"{status}", seconds);
    }

    static void Tell(StreetView view, string result, double seconds)
    {
        views.Add(view);
        Report.Row([view.Name, result, $"{seconds:0}", .. view.Cells]);
    }

    static void Walk(Fights.Expected squad)
    {
        string name = $"road, stage {Number(squad)}";
        StreetView last = new(name), view = new(name);
        var walker = new Wayfarer(squad);
        double begun = 0;
        walker.WalkUntil(() =>
        {
            if (walker.Minutes - begun >= LastMinutes)
            {
                last = view;
                view = new(name);
                begun = walker.Minutes;
            }
            if (Battle is { gameStatus: GameStatus.Play } battle) view.Look(battle);
            return walker.Falls > 0 || walker.Minutes >= LongestWalk;
        });
        Tell(last, $"km {Wayfarer.Row.numbKm}", LastMinutes * 60);
    }

    /// <summary>Hunts a boss who does not fall, before a wall that holds: he calls all whom he can.</summary>
    static void Hunt(Fights.Expected squad)
    {
        Fights.Muster(squad);
        var hunt = BossHunterManager.GetInstance();
        var boss = hunt.curBossHunter = hunt.listBossModel.FindLast(BossHunterManager.IsOpen)!;
        boss.curLevel = 1;
        boss.Tier.blood = double.MaxValue;
        Watch($"hunt, stage {Number(squad)}", Scenes.Switch(BossHunterManager.BattleScene)!, isEndless: true);
    }

    static void Race(Fights.Expected squad)
    {
        Fights.Muster(squad);
        Game.bossTier = 1;
        Watch($"boss event, stage {Number(squad)}", Scenes.Switch(BossEventFight.SceneName)!);
    }

    static int Number(Fights.Expected squad) => new StagePlace(squad.zoneID, squad.id).Index;
}
