namespace Grimhold.Bench;

/// <summary>
/// How far the squads of the campaign's players get against hunted bosses and in the boss event, and what that pays them.
/// Heroes use their skills as soon as they are worth it; nobody taps, uses items or has done research.
/// </summary>
static class Bosses
{
    const int Tries = 3;
    const double Longest = 300;
    /// <summary>What a won hunt may pay, to the coins of the stage at which the player stands.</summary>
    const double LeastCoins = 0.3, MostCoins = 3;

    static BossHunterManager Hunt => BossHunterManager.GetInstance();

    static bool With(int stage, Func<Fights.Expected, bool> fight)
    {
        var squad = Fights.SquadAt(stage);
        bool holds = false;
        Campaign.Open(() =>
        {
            Fights.Muster(squad);
            holds = fight(squad);
        });
        return Campaign.WasSound() && holds;
    }

    static (GameStatus Status, double Seconds) Fight(string scene, Action? look = null) =>
        Campaign.Play(Scenes.Switch(scene)!, Longest, _ =>
        {
            Act();
            look?.Invoke();
        });

    static void Act()
    {
        if (Battle is { gameStatus: GameStatus.Play }) GamePopupInGameController.instance?.CloseAll();
        Campaign.UseSkills();
    }

    // ---------------------------------------------------------------- the hunt

    public static bool RunHunt(int[] stages)
    {
        Report.Head("stage", "highest star level of each open boss", "seconds of those wins", "the wall at worst", "his rage was met",
            "he used skills", "best coins, to the stage's");
        return stages.Count(stage => !With(stage, _ => Climb(stage))) == 0;
    }

    /// <summary>What a hunted boss has shown of himself before he fell.</summary>
    sealed class Shown
    {
        public bool Rage;
        public int Skills;
        public double Wall = 1;
        bool wasBanner;

        public void Look()
        {
            if (EndlessWaveManager.Instance is not { } waves) return;
            if (Castle is { blood: > 0 } castle) Wall = Math.Min(Wall, castle.curBlood / castle.blood);
            bool isBanner = waves.hud.banner.Node.IsOn;
            if (waves.bossAngry) Rage = true;
            if (isBanner && !wasBanner && waves.hud.banner.imgSkill.Sprite != waves.hud.rageSign) Skills++;
            wasBanner = isBanner;
        }
    }

    /// <summary>
    /// Finds the highest star level that the squad wins of each boss. Holds if every open boss can be beaten, some level is still too hard,
    /// the best win pays about a stage, and most of those who are still a match for the squad were seen in their rage.
    /// </summary>
    static bool Climb(int stage)
    {
        var open = Hunt.listBossModel.FindAll(BossHunterManager.IsOpen);
        var best = open.ConvertAll(Highest);
        double coins = open.Zip(best, (boss, win) => win.Stars > 0 ? HuntSpoils.CoinsOf(boss.listBossModel[win.Stars - 1]) : 0)
            .DefaultIfEmpty().Max() / StagePlace.At(stage).DayCoins;
        string OfEach(Func<(int Stars, double Seconds, Shown Shown), string> tell) => string.Join(", ", best.Select(tell));
        Report.Row($"{stage}", OfEach(win => $"{win.Stars}"), OfEach(win => $"{win.Seconds:0}"), OfEach(win => $"{win.Shown.Wall:0%}"),
            $"{best.Count(win => win.Shown.Rage)} of {best.Count}", OfEach(win => $"{win.Shown.Skills}"), $"{coins:0.0}");
        var even = best.FindAll(win => win.Stars < BossHunterManager.MostStars);
        return even.Count(win => win.Shown.Rage) * 2 > even.Count && best.TrueForAll(win => win.Stars > 0)
            && best.Exists(win => win.Stars < BossHunterManager.MostStars) && coins is >= LeastCoins and <= MostCoins;
    }

    static (int Stars, double Seconds, Shown Shown) Highest(BossHunterModel boss)
    {
        (int Stars, double Seconds, Shown Shown) best = (0, 0, new());
        Hunt.curBossHunter = boss;
        for (int losses = 0; losses < Tries && best.Stars < BossHunterManager.MostStars;)
        {
            boss.curLevel = best.Stars + 1;
            var shown = new Shown();
            if (Fight(BossHunterManager.BattleScene, shown.Look) is (GameStatus.Win, var seconds))
            {
                best = (boss.curLevel, seconds, shown);
                losses = 0;
            }
            else losses++;
        }
        return best;
    }

    // ---------------------------------------------------------------- the event

    public static bool RunEvent(int[] stages)
    {
        var tiers = Enumerable.Range(1, BossEventFight.Tiers.Count).ToList();
        Report.Head(["stage", .. tiers.Select(tier => $"tier {tier}: bosses (seconds)"), "most points", "in gems"]);
        return stages.Count(stage => !With(stage, _ => Race(stage, tiers))) == 0;
    }

    /// <summary>
    /// Fights a boss event in each tier. Holds if the first tier's first boss falls, the last tier is not easy, and no fight pays for its
    /// ticket.
    /// </summary>
    static bool Race(int stage, List<int> tiers)
    {
        const int Easy = 10;
        var fights = tiers.ConvertAll(tier =>
        {
            Game.bossTier = tier;
            Fight(BossEventFight.SceneName);
            return (BossWaveManager.Instance!.Fight, Seconds: GameConstant.bossPlayTime - BossWaveManager.Instance.curPlayTime);
        });
        var gems = BossExchange.Prizes.Find(prize => Reward.Of(prize.listbonusItem[0]).Kind == BonusItems.BonusItemType.Gem)!;
        double points = fights.Max(one => one.Fight.numbBossPoint),
            worth = points / gems.bossPoint * Reward.Of(gems.listbonusItem[0]).Amount;
        Report.Row([$"{stage}", .. fights.Select(one => $"{one.Fight.bossNumb} ({one.Seconds})"), $"{points:0}", $"{worth:0}"]);
        return fights[0].Fight.bossNumb > 0 && fights[^1].Fight.bossNumb < Easy && worth < BossTickets.OfOne.Amount;
    }

    // ---------------------------------------------------------------- the fullest fights

    /// <summary>Shows a hunt in a window: a boss with all skills who does not fall, before a wall that holds.</summary>
    public static void HuntInWindow(int minutes, Allocations? allocations) =>
        InWindow(BossHunterManager.BattleScene, minutes, allocations, () =>
    {
        var boss = Hunt.curBossHunter = Hunt.listBossModel[^1];
        boss.curLevel = BossHunterManager.MostStars;
        boss.Tier.blood = double.MaxValue;
    });

    /// <summary>Shows the boss event in a window: bosses who fall one after the other, on a clock that never runs out.</summary>
    public static void EventInWindow(int minutes, Allocations? allocations) =>
        InWindow(BossEventFight.SceneName, minutes, allocations, () =>
    {
        Game.bossTier = BossEventFight.Tiers.Count;
        BossEventFight.Tiers[^1].bloodFactor = 1;
        BossEventFight.Tiers[^1].bossDamage = 1;
    });

    static void InWindow(string scene, int minutes, Allocations? allocations, Action prepare)
    {
        const int Stage = 300, FramesToThink = 30;
        int frames = 0;
        CrowdWindow.RunGame(Begin, minutes, allocations, () =>
        {
            Castle?._imortalMode = true;
            BossWaveManager.Instance?.curPlayTime = GameConstant.bossPlayTime;
            if (frames++ % FramesToThink == 0) Act();
        });

        void Begin()
        {
            Rand.Seed(1);
            GameHost.Boot();
            Fights.Muster(Fights.SquadAt(Stage));
            prepare();
            Scenes.Switch(scene);
        }
    }
}
