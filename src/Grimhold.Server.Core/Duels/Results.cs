/*
 * Turns a reported winner into points, wins, losses and a handicap, and stores the outcome with
 * the match. Report enters the fighter, finds the match that Matching stored, lets Count change
 * the fighter in memory, and then writes both rows. A repeated report gets the stored outcome,
 * beside the player's present standing.
 */
using System.Text.Json;

namespace Grimhold.Server;

/// <summary>Counts the end of a match, once. The opponent was not there, so his points stay.</summary>
static class Results
{
    const int ForWin = 30, ForLoss = -10;

    // Three wins and two losses leave the handicap about where it was.
    const double AfterWin = 1.06, AfterLoss = 0.92, LeastHandicap = 0.3, MostHandicap = 3;

    public static async Task<object> Report(Visit visit)
    {
        var (id, winner) = (visit.Form["matchId"], visit.Form.Whole("win"));
        // Locks the player's row before the match is read: a second report sent at the same time
        // waits here, and then finds the result stored.
        var fighter = await Fighter.Enter(visit);
        var (opponent, result) = await visit.Sql.One<(int, string?)>(
            "select opponent, result from duel where id = @id and account = @Account and made >= @old",
            new { id, visit.Account, old = (visit.Now - Matching.Life).Ticks });
        // No row reads as opponent 0: the match is unknown, too old or another player's.
        Refusal.Unless(opponent > 0, Status.NothingThere);
        Refusal.Unless(winner == visit.Account || winner == opponent);
        if (result is null)
        {
            result = JsonSerializer.Serialize(Count(fighter, winner == visit.Account, opponent >= Rival.FirstId));
            await visit.Sql.Run("""
                update fighter set point = @Point, wins = @Wins, losses = @Losses, handicap = @Handicap where account = @Account;
                update duel set result = @result where id = @id
                """, new { fighter.Point, fighter.Wins, fighter.Losses, fighter.Handicap, fighter.Account, result, id });
        }
        return new { status = 0, result = JsonElement.Parse(result), pvpUser = await fighter.Standing(visit.Sql) };
    }

    static object Count(Fighter fighter, bool hasWon, bool wasRival)
    {
        int before = fighter.Point;
        fighter.Point = Math.Max(0, before + (hasWon ? ForWin : ForLoss));
        if (hasWon) fighter.Wins++;
        else fighter.Losses++;
        // Only rivals are made with the handicap, so only they move it: a win takes 0.9 to 0.954,
        // a loss to 0.828.
        if (wasRival) fighter.Handicap = Math.Clamp(fighter.Handicap * (hasWon ? AfterWin : AfterLoss), LeastHandicap, MostHandicap);

        // A win at 95 points leads to 125, so from league 1 to 2 and its prizes. A loss at 5
        // points stops at 0 and gives a winPoint of -5.
        int league = Seasons.LeagueOf(fighter.Point), rise = league - Seasons.LeagueOf(before);
        return new
        {
            increaseLeague = rise,
            currLeague = league,
            winPoint = fighter.Point - before,
            listbonusItem = rise > 0 ? Seasons.PrizeOf(league) : []
        };
    }
}
