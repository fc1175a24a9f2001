namespace Grimhold.Bench;

/// <summary>Tells how far squads get on the endless road, what it pays them, and whether the game lasts there.</summary>
static class Road
{
    const int Dawns = 3, Hours = 8, StagesOfACity = StagePlace.ZoneStages * StagePlace.CityZones;
    /// <summary>
    /// How long to look back, and the longest run, in minutes: a run is over when the last look has brought less than half of its mean
    /// pace.
    /// </summary>
    const int Look = 15, LongestRun = 720;
    /// <summary>The kilometres after which a new scene's pools are full.</summary>
    const int FullAgain = 10;

    static readonly int[] minutes = [15, 60, 120, 240, 360];

    /// <summary>Walks some runs, each until the road gets too hard, and ended by a new dawn whose points go into perks.</summary>
    public static bool Run(int[] stages)
    {
        bool holds = true;
        Report.Head(["stage", "run", "first km, s", .. minutes.Select(m => $"km at {m} min"), "ends at km", "after min", "falls",
            "research points", "an hour", "city tax an hour", "damage perk then"]);
        foreach (int stage in stages) holds &= With(stage, walker => Enumerable.Range(1, Dawns).All(run => Walk(walker, stage, run)));
        return holds;
    }

    static bool With(int stage, Func<Wayfarer, bool> walk)
    {
        var squad = Fights.SquadAt(stage);
        bool holds = false;
        Campaign.Open(() => holds = walk(new(squad)));
        return Campaign.WasSound() && holds;
    }

    /// <summary>Walks one run. Holds if the first kilometre is beaten, a new dawn is reached, and the road then gets too hard.</summary>
    static bool Walk(Wayfarer walker, int stage, int run)
    {
        double began = walker.Minutes;
        int falls = walker.Falls;
        walker.WalkUntil(() => Wayfarer.Row.numbKm == 0 && ZombieEndlessManager.Instance is { listEnemy.Count: > 0 });
        walker.WalkUntil(() => Wayfarer.Row.numbKm > 0 || walker.Minutes - began > Look);
        double first = (walker.Minutes - began) * 60;
        List<int> kms = [0];
        do
        {
            walker.WalkUntil(() => walker.Minutes - began >= kms.Count * Look);
            kms.Add(Wayfarer.Row.numbKm);
        }
        while (Took() < LongestRun && kms[^1] - kms[^2] >= kms[^1] / 2.0 / (kms.Count - 1));
        double points = walker.Prestige();
        double tax = Definitions.Get<CityTaxAssetData>().listCityTaxModel.Take(stage / StagesOfACity)
            .Sum(city => city.bonusResearchPoinPerMinutes * 60.0);
        Report.Row([$"{stage}", $"{run}", $"{first:0}", .. minutes.Select(m => m <= Took() ? $"{kms[m / Look]}" : ""), $"{kms[^1]}",
            $"{Took()}", $"{walker.Falls - falls}", OstrelHelper.FormatNumber(points), OstrelHelper.FormatNumber(points / Took() * 60),
            OstrelHelper.FormatNumber(tax), $"+{Wayfarer.Research()}%"]);
        return Took() < LongestRun && points > 0;

        int Took() => (kms.Count - 1) * Look;
    }

    // ---------------------------------------------------------------- lasting

    /// <summary>Walks for hours without leaving the road, then beyond kilometre 1,000.</summary>
    public static bool Last(int stage) => With(stage, walker =>
    {
        Report.Head("hour", "km", "MB", "of them live objects", "nodes");
        List<(double Memory, double Live, int Nodes)> hours = [];
        for (int hour = 1; hour <= Hours; hour++)
        {
            walker.WalkFor(60);
            // a scene that has just been loaded is nearly empty
            walker.WalkUntil(() => ZombieEndlessManager.Instance is { numbKmPass: >= FullAgain });
            double live = GC.GetTotalMemory(forceFullCollection: true) / 1e6;
            hours.Add((Environment.WorkingSet / 1e6, live, Scene.All<GamePlayController>().Sum(battle => Count(battle.Node))));
            Report.Row($"{hour}", $"{Wayfarer.Row.numbKm}", $"{hours[^1].Memory:0}", $"{live:0.0}", $"{hours[^1].Nodes}");
        }
        return hours[^1].Memory <= hours[0].Memory * 1.1 & hours[^1].Live <= hours[0].Live * 1.1 & hours[^1].Nodes <= hours[0].Nodes * 1.25
            & StaysFinite(walker);
    });

    static int Count(Node node)
    {
        int count = 1;
        foreach (var child in node.Children) count += Count(child);
        return count;
    }

    static bool StaysFinite(Wayfarer walker)
    {
        const int Km = 1000, Level = 1100;
        foreach (var hero in Profile.listMainHeroesDB.Values) hero.enlessLevel = Level;
        ZombieEndlessManager.Instance!.SkipToLevel(Km, isBought: false);
        walker.WalkFor(3);
        double[] numbers = [Player.token, Wayfarer.Row.totalToken, Castle!.heroDPS, EndlessManager.Tuning.GetLevelBlood(Km),
            EndlessManager.GetInstance().PrestigeValue];
        Console.WriteLine($"from km {Km} to {Wayfarer.Row.numbKm}: tokens, all tokens, damage a second, health of a km, new dawn: "
            + $"{string.Join(", ", numbers.Select(OstrelHelper.FormatNumber))}");
        return Wayfarer.Row.numbKm > Km && numbers.All(number => double.IsFinite(number) && number > 0);
    }

    // ---------------------------------------------------------------- the fullest fight

    /// <summary>Shows the road in a window, far down, with a boss in every wave that can have one and all boosters running.</summary>
    public static void InWindow(int minutes, Allocations? allocations = null)
    {
        const int Stage = 300, Km = 301, Level = 235;
        CrowdWindow.RunGame(Begin, minutes, allocations, () => GamePopupInGameController.instance?.CloseAll());

        void Begin()
        {
            Rand.Seed(1);
            GameHost.Boot();
            _ = new Wayfarer(Fights.SquadAt(Stage));
            foreach (var hero in Profile.listMainHeroesDB.Values) hero.enlessLevel = Level;
            Wayfarer.Row.numbKm = Km;
            EndlessManager.Tuning.endlessDataModel.bossPercentOnWave = 100;
            EndlessBooster.AddToAll(minutes * 60 * 2);
        }
    }
}
