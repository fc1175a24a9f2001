using SQLite;

namespace Grimhold;

/// <summary>The row of a reward for stars on the world map.</summary>
public sealed class StarRewardDBModel
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    public int starRewardID { get; set; }

    /// <summary>1 if it was taken before rewards had research points, <see cref="WithResearch"/> since.</summary>
    public int isClaim { get; set; }

    public const int WithResearch = 2;
}
