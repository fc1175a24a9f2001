using SQLite;

namespace Grimhold;

/// <summary>The prize for reaching a league.</summary>
public sealed class PvpRankPrizeDBModel
{
    [PrimaryKey, Unique] public int rank { get; set; }
    /// <summary>1 once it was given.</summary>
    public int status { get; set; }
}
