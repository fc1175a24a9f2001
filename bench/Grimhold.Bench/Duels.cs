namespace Grimhold.Bench;

/// <summary>
/// Fights duels without a window, through the real scene and the game's own server, and fails if they are not fair. The goals are in
/// bench/README.md.
/// </summary>
static class Duels
{
    const double Frame = 1 / 30.0;
    const int Longest = 900, Mirrors = 200, Uneven = 100, Matches = 100, Mixed = 330;

    static readonly List<int> lengths = [];
    static bool allGood = true;

    /// <summary>Runs any of "mirror", "stronger", "rivals", "heroes" and "places"; all of them if none is named.</summary>
    public static bool Run(string[] parts)
    {
        bool Wants(string part) => parts.Length == 0 || parts.Contains(part);
        if (Wants("mirror")) Mirror();
        if (Wants("stronger")) Stronger();
        if (Wants("rivals")) Rivals();
        if (Wants("heroes")) Heroes();
        if (Wants("places")) Places();
        lengths.Sort();
        Console.WriteLine($"{lengths.Count} fights of {lengths[0]} to {lengths[^1]} s, the median {lengths[lengths.Count / 2]} s");
        Goal("fights of one to five minutes", Share(lengths, seconds => seconds is >= 60 and <= 300), 0.8, 1);
        Goal("fights that end", Share(lengths, seconds => seconds < Longest), 1, 1);
        return Campaign.WasSound() && allGood;
    }

    static void Mirror()
    {
        var dice = new Random(1);
        Goal("any team against its mirror image: the left wins",
            Share(Mirrors, seed => AgainstItself(DuelTeam.Draw(dice), 1, seed)), 0.4, 0.6);
        foreach (var team in DuelTeam.Usual)
            Goal($"  the squad of {team.Stage.Replace(' ', '-')}",
                Share(Mirrors, seed => AgainstItself(team with { SkillLevel = 1 }, 1, seed)), 0.4, 0.6);
    }

    /// <summary>Asks how often the stronger side wins. Strength is damage times HP, as the server counts it.</summary>
    static void Stronger()
    {
        var dice = new Random(2);
        Goal("a third stronger, on the left: wins", Share(Uneven, seed => AgainstItself(DuelTeam.Draw(dice), 4 / 3.0, seed)), 0.8, 1);
        Goal("a third stronger, on the right: wins", Share(Uneven, seed => !AgainstItself(DuelTeam.Draw(dice), 3 / 4.0, seed)), 0.8, 1);
    }

    static void Rivals()
    {
        foreach (var team in DuelTeam.Usual)
            Campaign.Open(() =>
            {
                team.Own();
                Goal($"the player of {team.Stage.Replace(' ', '-')} against rivals: wins",
                    Share(Matches, _ => Fight(OpenBoard(), null)), 0.5, 0.7);
            });
    }

    /// <summary>
    /// Asks how often a side wins that has a certain hero, against one that has not. Rivals have any heroes, fitted to the same strength.
    /// </summary>
    static void Heroes()
    {
        var dice = new Random(3);
        List<(int Hero, bool Won)> outcomes = [];
        for (int seed = 1; seed <= Mixed; seed++)
            Campaign.Open(() =>
            {
                DuelTeam.Draw(dice).Own();
                var duel = OpenBoard();
                bool leftWins = Fight(duel, null);
                int[] left = HeroesOf(duel.dictHeroTeam), right = HeroesOf(duel.dictOpponentTeam);
                outcomes.AddRange([.. left.Except(right).Select(hero => (hero, leftWins)),
                    .. right.Except(left).Select(hero => (hero, !leftWins))]);
            }, seed);
        foreach (var hero in outcomes.GroupBy(outcome => outcome.Hero).OrderBy(group => group.Key))
            Goal($"a side with hero {hero.Key} wins", Share([.. hero], outcome => outcome.Won), 0.25, 0.75);

        static int[] HeroesOf(Dictionary<int, HeroPvpInGameControl> team) => [.. team.Values.Select(fighter => fighter.CurHero!.charID)];
    }

    /// <summary>
    /// Asks what the order of a file is worth, for who stands in front draws the fire: the same team fights itself on the same slots in
    /// opposite order.
    /// </summary>
    static void Places()
    {
        var dice = new Random(4);
        Goal("the best weapon at the back, not in front: wins", Share(Uneven, seed =>
        {
            var (team, wins) = (DuelTeam.Draw(dice), false);
            Campaign.Open(() =>
            {
                team.InFile(bestInFront: false).Own();
                wins = Fight(OpenBoard(), team.InFile(bestInFront: true).AsOpponent());
            }, seed);
            return wins;
        }), 0.6, 1);
    }

    // ---------------------------------------------------------------- one fight

    static bool AgainstItself(DuelTeam team, double strength, int seed)
    {
        bool wins = false;
        Campaign.Open(() =>
        {
            team.Own();
            var duel = OpenBoard();
            foreach (var fighter in duel.dictHeroTeam.Values)
            {
                fighter._heroData.dmgBuffPercent = fighter._heroData.hpBuffPercent = (float)(Math.Sqrt(strength) * 100 - 100);
                fighter._heroDataModel.GetHeroData(fighter._heroData);
                fighter.startBlood = fighter.curBlood = fighter._heroDataModel.blood;
            }
            wins = Fight(duel, team.AsOpponent());
        }, seed);
        return wins;
    }

    static PvpGamePlayControl OpenBoard()
    {
        Until(DuelsCommand.SignIn());
        var load = Scenes.Switch(GameDataManager.PVPScene)!;
        Until(() => load.IsDone && PvpManager.GetInstance().HasSeason && PvpGamePlayControl.instance is { dictHeroTeam.Count: > 0 });
        return PvpGamePlayControl.instance!;
    }

    /// <summary>Fights to the end; true if the left side has won. Without an opponent the server finds one.</summary>
    static bool Fight(PvpGamePlayControl duel, PvpOpponentDataModel? opponent)
    {
        Player.pvpEnergy = PvpEnergy.Full;
        duel.StartBattle();
        if (opponent is not null) duel.OnRevDataMatching(opponent);
        Until(() => duel._timePlay >= Longest || duel.IsOver && (opponent is not null || duel.endMatchData is not null));
        PopupManager.Instance.CloseTop();
        lengths.Add(duel._timePlay);
        return duel.gameStatus == GameStatus.Win;
    }

    static void Until(Func<bool> holds)
    {
        for (int frames = 0; !holds(); frames++)
        {
            if (frames * Frame > 2 * Longest) throw new InvalidOperationException($"the duel is stuck. {Campaign.Errors.FirstOrDefault()}");
            World.Now.Frame(Frame);
            World.Now.EndFrame();
        }
    }

    // ---------------------------------------------------------------- the table

    static double Share(int count, Func<int, bool> holds) => Share([.. Enumerable.Range(1, count)], holds);
    static double Share<T>(List<T> all, Func<T, bool> holds) => all.Count(holds) / (double)all.Count;

    static void Goal(string what, double share, double least, double most)
    {
        bool isMet = share >= least && share <= most;
        allGood &= isMet;
        Console.WriteLine($"{what,-52}{share,6:0%}{$"{least * 100:0} to {most:0%}",14}{(isMet ? "" : "  missed")}");
    }
}
