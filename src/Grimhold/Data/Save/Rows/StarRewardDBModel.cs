using SQLite;

namespace Grimhold;

/// A star reward of the world map.
public sealed class StarRewardDBModel
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    public int starRewardID { get; set; }
    public int isClaim { get; set; }
}
