/*
 * Picks an opponent, notes the match in the duel table and gives a reply that builds the
 * opponent's record later. Both ways in bring the seeker into the season through Fighter.Enter,
 * which locks his row, and meet in the private Find. That tries DrawPlayer first and falls back on
 * DrawRival. The row it adds to duel is what Results looks up when the match ends.
 */
namespace Grimhold.Server;

/// <summary>Finds somebody of about the seeker's strength: a player if there is one, else a rival.</summary>
static class Matching
{
    /// <summary>The time for which the result of a match can be reported.</summary>
    public static readonly TimeSpan Life = TimeSpan.FromDays(30);

    /// <summary>
    /// Bounds the product of damage and HP, not each of them: a team of strength 1000 meets players
    /// from about 714 to 1400.
    /// </summary>
    const double WidestGap = 1.4;
    const int Neighbours = 10, RivalsPointsOff = 60;

    public static async Task<object> Find(Visit visit)
    {
        // Read before Enter, so that a malformed team is refused before the seeker's row is locked
        // or written.
        var team = Team.Read(visit.Form["team"], visit.Form.Total("team_dps"), visit.Form.Total("team_hp"));
        return await Find(visit, await Fighter.Enter(visit), team);
    }

    /// <summary>Finds an opponent for the team that the player sent last, as a message on a socket names none.</summary>
    public static async Task<Match> FindForLastTeam(Visit visit)
    {
        var seeker = await Fighter.Enter(visit);
        Refusal.Unless(seeker.Team is not null, Status.NothingThere);
        return await Find(visit, seeker, Team.Read(seeker.Team, seeker.Dps, seeker.Hp));
    }

    static async Task<Match> Find(Visit visit, Fighter seeker, Team team)
    {
        var dice = visit.Rules.Dice();
        // seeker.Foe still holds the opponent of the match before, whom both draws leave out; the
        // update below replaces him in the table.
        var foe = await DrawPlayer(visit.Sql, seeker, team.Strength, dice) ?? DrawRival(seeker, team, dice);
        string matchId = Digests.Draw();
        // With one bound only, PostgreSQL expects a third of all matches to be old, and reads the whole table.
        await visit.Sql.Run("""
            update fighter set team = @Text, dps = @Dps, hp = @Hp, strength = @Strength, foe = @foe where account = @Account;
            insert into duel (id, account, opponent, made) values (@matchId, @Account, @foe, @now);
            delete from duel where made > 0 and made < @old
            """, new
        {
            team.Text,
            team.Dps,
            team.Hp,
            team.Strength,
            foe = foe.Id,
            seeker.Account,
            matchId,
            now = visit.Now.Ticks,
            old = (visit.Now - Life).Ticks
        });
        // The function runs after the transaction, so it must live on what it captures here and
        // not use visit.Sql.
        return new(matchId, () => Record(foe, new FittedTeam(foe.Team, dice), matchId));
    }

    static async Task<Opponent?> DrawPlayer(Sql sql, Fighter seeker, double strength, Random dice)
    {
        // Takes up to ten of the nearest on each side. Equal strength belongs to the stronger side
        // only, so nobody is listed twice.
        var near = await sql.All<int>($"""
            select account from (select account from fighter where season = @Season and strength >= @strength and strength <= @most
                and account <> @Account and account <> @Foe order by strength limit {Neighbours}) as stronger
            union all
            select account from (select account from fighter where season = @Season and strength < @strength and strength >= @least
                and account <> @Account and account <> @Foe order by strength desc limit {Neighbours}) as weaker
            """, new { seeker.Season, seeker.Account, seeker.Foe, strength, most = strength * WidestGap, least = strength / WidestGap });
        if (near.Count == 0) return null;
        int id = near[dice.Next(near.Count)];
        var (name, hero, point, team, dps, hp) = await sql.One<(string, int, int, string?, double, double)>(
            "select name, hero, point, team, dps, hp from fighter join account on account.id = fighter.account where fighter.account = @id",
            new { id });
        return team is null ? null /* he was deleted */ : new(id, name, hero, "", point, Team.Read(team, dps, hp));
    }

    static Opponent DrawRival(Fighter seeker, Team team, Random dice)
    {
        var others = Rival.All.Where(rival => rival.Id != seeker.Foe).ToList();
        var rival = others[dice.Next(others.Count)];
        // The upper bound of Next is exclusive, hence the + 1: a seeker with 20 points meets a
        // rival with 0 to 80.
        int point = Math.Max(0, seeker.Point + dice.Next(-RivalsPointsOff, RivalsPointsOff + 1));
        // The handicap is spread by a tenth either way: 0.9 gives 0.81 to 0.99 of the seeker's
        // strength. Mirrored puts the square root of that on damage and on HP, so that their
        // product comes out right.
        return new(rival.Id, rival.Name, rival.Hero, rival.Flag, point,
            team.Mirrored(seeker.Handicap * (0.9 + 0.2 * dice.NextDouble()), dice));
    }

    /// <summary>
    /// Zip relies on FittedTeam adding its arms in the order of its heroes. A hero's itemEquipID
    /// names the itemID of his weapon in listItemModel.
    /// </summary>
    static object Record(Opponent foe, FittedTeam fitted, string matchId) => new
    {
        id = foe.Id,
        matchId,
        name = foe.Name,
        rank = Seasons.LeagueOf(foe.Point),
        rankPlace = 0, // no screen shows it, and counting it would cost more than the match
        point = foe.Point,
        listHeroPlace = foe.Team.Places.Select(place => new { place = place.Slot, heroId = place.Hero }),
        listHeroModel = fitted.Heroes.Zip(fitted.Arms, (hero, arm) =>
            new { heroId = hero.CharID, level = fitted.Level, evolutionLevel = hero.EvolutionFor(fitted.Level), itemEquipID = arm.Weapon }),
        listItemModel = fitted.Arms.Select(arm => new { itemID = arm.Weapon, level = arm.Level, evolutionLevel = arm.Evolution }),
        listResearchModel = new[] { new { itemID = Perk.BaseDamage.SkillID, level = fitted.PerkLevel } },
        avatar = Names.Portrait(foe.Hero),
        locale = foe.Flag,
    };

    sealed record Opponent(int Id, string Name, int Hero, string Flag, int Point, Team Team);
}
