using SQLite;

namespace Grimhold;

/// The prize for reaching a league.
public sealed class PvpRankPrizeDBModel
{
    [PrimaryKey, Unique] public int rank { get; set; }
    /// 1 once it was given.
    public int status { get; set; }
}
