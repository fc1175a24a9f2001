using SQLite;

namespace Grimhold;

/// <summary>The row of the prize for reaching a league.</summary>
public sealed class PvpRankPrizeDBModel
{
    [PrimaryKey, Unique] public int rank { get; set; }
    /// <summary>1 once the prize was given, else 0.</summary>
    public int status { get; set; }
}
