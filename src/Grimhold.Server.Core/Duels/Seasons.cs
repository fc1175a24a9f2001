/*
 * Reads the calendar, the energy figures and the prizes of duels from one content file, and turns
 * times and points into seasons and leagues. Fighter.Enter asks At for the season to bring a
 * player into, and Results uses LeagueOf and PrizeOf to reward a rise. Show answers the game with
 * the season and the player's standing.
 */
namespace Grimhold.Server;

/// <summary>Knows the seasons of duels, and the leagues that points lead through.</summary>
static class Seasons
{
    const int PointsOfLeague = 100, LastLeague = 36;

    static readonly SeasonFile file = Content.Read<SeasonFile>("SeasonInfoModel");
    /// <summary>
    /// Must stay below file, since static fields are set in the order in which they are written.
    /// </summary>
    static readonly Rounds rounds = Rounds.From(file.StartDate, file.SeasonDays);

    public static int At(DateTime time) => rounds.At(time);

    /// <summary>
    /// 0 to 99 points are league 1, 100 points begin league 2, and from 3500 on it stays 36.
    /// </summary>
    public static int LeagueOf(int point) => Math.Min(LastLeague, 1 + point / PointsOfLeague);

    /// <summary>The prizes of a league. The game reads all five keys, also those that the file leaves to their defaults.</summary>
    public static IEnumerable<object> PrizeOf(int league) =>
        file.ListLeaguePrize.Where(prize => prize.Id == league).SelectMany(prize => prize.ListbonusItem)
        .Select(item => new
        {
            id = item.Id,
            itemRank = item.ItemRank,
            bonusValue = item.BonusValue,
            numbBonus = item.NumbBonus,
            bonusItemTypes = item.BonusItemTypes
        });

    public static async Task<object> Show(Visit visit)
    {
        int id = At(visit.Now);
        // Showing the season can write too: on a player's first request in a new one, Enter halves
        // his points, say from 250 to 125, which takes him from league 3 to 2.
        var fighter = await Fighter.Enter(visit);
        return new
        {
            status = 0,
            season = new
            {
                id,
                name = file.Name,
                startDate = rounds.StartOf(id, Rounds.DayFormat),
                endDate = rounds.StartOf(id + 1, Rounds.DayFormat),
                dmgFactor = file.DmgFactor,
                energyLose = file.EnergyLose,
                energyWin = file.EnergyWin,
                pvpPunchLose = file.PvpPunchLose,
                pvpPunchWin = file.PvpPunchWin,
                maxHeroPVP = file.MaxHeroPVP,
            },
            pvpUser = await fighter.Standing(visit.Sql),
        };
    }

    sealed record SeasonFile(string Name, string StartDate, int SeasonDays, double DmgFactor, int EnergyWin, int EnergyLose,
        int PvpPunchWin, int PvpPunchLose, int MaxHeroPVP, Prize[] ListLeaguePrize);
    sealed record Prize(int Id, Reward[] ListbonusItem);
    sealed record Reward(int Id, string BonusItemTypes, long BonusValue, long NumbBonus, int ItemRank = 1);
}
