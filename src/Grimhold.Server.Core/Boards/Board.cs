namespace Grimhold.Server;

/// <summary>
/// A list of each player's best value of one kind. Rivals are never stored; they are put among the
/// players when the board is looked at.
/// </summary>
sealed class Board(Sql sql, int board)
{
    const int Listed = 50;

    /// <summary>
    /// Posts a player's value. The highest point stays, with its time, and the first dps. Whom the operator has just deleted or barred does
    /// not come back by this.
    /// </summary>
    public Task Post(int account, long point, DateTime now, long dps = 0) => sql.Run("""
        insert into score (board, account, point, at, dps)
        select @board, id, @point, @at, @dps from account where id = @account and barred = 0
        on conflict (board, account) do update set
            point = case when excluded.point > score.point then excluded.point else score.point end,
            at = case when excluded.point > score.point then excluded.at else score.at end,
            dps = case when score.dps = 0 then excluded.dps else score.dps end
        where excluded.point > score.point or score.dps = 0 and excluded.dps > 0
        """, new { board, account, point, at = now.Ticks, dps });

    /// <summary>The values that an account has on the board; zeros for who has posted nothing, or is nobody.</summary>
    public async Task<(long Point, long Dps)> Of(int? account) => account is null ? default
        : await sql.One<(long, long)>("select point, dps from score where board = @board and account = @account", new { board, account });

    /// <summary>The rank that a point has among players and rivals; none for a point of 0.</summary>
    public async Task<Rank?> RankOf(long point, IReadOnlyList<BoardLine> rivals)
    {
        if (point == 0) return null;
        int players = await sql.One<int>($"""
            select count(*) from (
                select 1 from score where board = @board and point > @point order by point desc limit {Rank.Counted}
            ) as ahead
            """, new { board, point });
        return new Rank(players + rivals.Count(rival => rival.Point > point));
    }

    /// <summary>
    /// The first lines of the board with their ranks. Equals share a rank; the earlier stands first, and rivals were always there.
    /// </summary>
    public async Task<IEnumerable<(int Rank, BoardLine Line)>> Top(IReadOnlyList<BoardLine> rivals)
    {
        var players = await sql.All<(long Point, long At, string Name, int Hero)>($"""
            select best.point, best.at, account.name, account.hero
            from (select account, point, at from score where board = @board and point > 0 order by point desc, at limit {Listed}) as best
            join account on account.id = best.account order by best.point desc, best.at
            """, new { board });
        var lines = rivals.Where(rival => rival.Point > 0)
            .Concat(players.Select(p => new BoardLine(p.Point, new(p.At), p.Name, p.Hero, "")))
            .OrderByDescending(line => line.Point).Take(Listed).ToList();
        return lines.Select(line => (1 + lines.FindIndex(first => first.Point == line.Point), line));
    }
}
