using SQLite;

namespace Grimhold;

/// A PvP match.
public sealed class PvpHistoryDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? matchID { get; set; }
    public string? time { get; set; }
    /// The winner's PvP user, -1 while the fight runs.
    public int win { get; set; }
    /// -1 while the fight runs, 0 until the server answers.
    public int winPoint { get; set; }
    public string? opponentName { get; set; }
    public int opponentRank { get; set; }
    public int opponentID { get; set; }
    /// 0 begun, 1 ended and reported, 2 answered or reported again.
    public int status { get; set; }
}
