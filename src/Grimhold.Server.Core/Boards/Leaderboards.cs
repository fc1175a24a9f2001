/*
 * Takes a player's value for one of three boards, or shows a board's first lines with his own
 * rank. Both requests choose the board by the form's type, which is also its key among the stored
 * scores. The boss rounds keep theirs in the same table from 101 on, so numbers here must stay
 * below that.
 */
using System.Globalization;

namespace Grimhold.Server;

/// <summary>Serves the three boards that never end: stars, level and combat power.</summary>
static class Leaderboards
{
    const int Stars = 1, Level = 2, CombatPower = 3, MostStarsOrLevels = 100_000;

    public static async Task<object> Post(Visit visit)
    {
        int type = TypeOf(visit.Form);
        long point = visit.Form.Whole("point", 0, type == CombatPower ? long.MaxValue : MostStarsOrLevels);
        await new Board(visit.Sql, type).Post(visit.Account, point, visit.Now);
        return Servlet.Done;
    }

    public static async Task<object> Show(Visit visit)
    {
        int type = TypeOf(visit.Form);
        var board = new Board(visit.Sql, type);
        // Without a valid session the account is null and the point 0, so the board still comes,
        // with "UnRank".
        var own = await board.Of((await Sessions.Find(visit.Sql, visit.Form["userId"]))?.Account);
        var rivals = Rival.Lines(visit, rival => type switch { Stars => rival.Stars, Level => rival.Level, _ => rival.CombatPower });
        return new
        {
            status = 0,
            list = (await board.Top(rivals)).Select(top => new
            {
                rank = top.Rank,
                point = top.Line.Point,
                userName = top.Line.Name,
                fbToken = Names.Portrait(top.Line.Hero),
                date = top.Line.At.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
                country = top.Line.Flag,
            }),
            yourRank = (await board.RankOf(own.Point, rivals))?.Text ?? "UnRank",
        };
    }

    /// <summary>
    /// Stars and CombatPower serve as the ends of the range.
    /// </summary>
    static int TypeOf(Form form) => (int)form.Whole("type", Stars, CombatPower);
}
