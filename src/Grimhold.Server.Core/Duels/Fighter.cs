namespace Grimhold.Server;

/// <summary>A player's row in the table of the duels.</summary>
sealed class Fighter
{
    const double FirstHandicap = 0.9;

    public int Account { get; init; }
    public int Season { get; init; }
    public int Point { get; set; }
    public int Wins { get; set; }
    public int Losses { get; set; }
    /// <summary>The player's team as he sent it last; none before his first match.</summary>
    public string? Team { get; init; }
    public double Dps { get; init; }
    public double Hp { get; init; }
    /// <summary>How strong rivals are made, as a share of the player's own strength.</summary>
    public double Handicap { get; set; }
    /// <summary>The number of the player's last opponent.</summary>
    public int Foe { get; init; }

    /// <summary>
    /// Brings the player into the present season and locks his row, so that his requests take turns. Seasons only go forward:
    /// instances whose clocks differ would else halve his points again and again.
    /// </summary>
    public static async Task<Fighter> Enter(Visit visit) => (await visit.Sql.One<Fighter>("""
        insert into fighter (account, season, point, wins, losses, handicap, foe) values (@account, @season, 0, 0, 0, @FirstHandicap, 0)
        on conflict (account) do update set
            point = case when fighter.season < excluded.season then fighter.point / 2 else fighter.point end,
            wins = case when fighter.season < excluded.season then 0 else fighter.wins end,
            losses = case when fighter.season < excluded.season then 0 else fighter.losses end,
            season = case when fighter.season < excluded.season then excluded.season else fighter.season end
        returning account, season, point, wins, losses, team, coalesce(dps, 0.0) as dps, coalesce(hp, 0.0) as hp, handicap, foe
        """, new { account = visit.Account, season = Seasons.At(visit.Now), FirstHandicap }))!;

    /// <summary>The player's standing, which is the "pvpUser" of replies.</summary>
    public async Task<object> Standing(Sql sql)
    {
        var (name, hero, ahead) = await sql.One<(string, int, int)>($"""
            select name, hero, (select count(*) from (select 1 from fighter where season = @Season and point > @Point order by point desc limit {Rank.Counted}) as ahead)
            from account where id = @Account
            """, new { Account, Season, Point });
        return new
        {
            id = Account,
            league = Seasons.LeagueOf(Point),
            rank = new Rank(ahead).Number,
            win = Wins,
            lose = Losses,
            point = Point,
            name,
            avatar = Names.Portrait(hero),
            locale = "",
        };
    }
}
