using SQLite;

namespace Grimhold;

/// <summary>A star reward of the world map.</summary>
public sealed class StarRewardDBModel
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    public int starRewardID { get; set; }
    public int isClaim { get; set; }
}
