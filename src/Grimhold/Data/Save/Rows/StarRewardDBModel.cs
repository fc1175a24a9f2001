using SQLite;

namespace Grimhold;

/// <summary>The row of a reward for stars on the world map.</summary>
public sealed class StarRewardDBModel
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    public int starRewardID { get; set; }
    public int isClaim { get; set; }
}
