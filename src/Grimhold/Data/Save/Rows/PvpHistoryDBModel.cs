using SQLite;

namespace Grimhold;

/// <summary>The row of a duel that the player has fought.</summary>
public sealed class PvpHistoryDBModel
{
    /// <summary>How far a duel has come: answered is one that the server has counted, or refused.</summary>
    public const int Begun = 0, Ended = 1, Answered = 2;

    [PrimaryKey, Unique] public int id { get; set; }
    public string? matchID { get; set; }
    public string? time { get; set; }
    /// <summary>The number of the duellist who won, -1 while the fight runs.</summary>
    public int win { get; set; }
    /// <summary>The points that the duel has brought: -1 while the fight runs, 0 until the server answers.</summary>
    public int winPoint { get; set; }
    public string? opponentName { get; set; }
    public int opponentRank { get; set; }
    public int opponentID { get; set; }
    public int status { get; set; }
}
