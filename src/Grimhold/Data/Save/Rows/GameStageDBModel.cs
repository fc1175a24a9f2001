using SQLite;

namespace Grimhold;

/// <summary>An unlocked campaign stage.</summary>
public sealed class GameStageDBModel
{
    [PrimaryKey, AutoIncrement, Unique] public int id { get; set; }
    /// <summary>Within the zone, 1 to 10.</summary>
    public int stageID { get; set; }
    public int zoneID { get; set; }
    /// <summary>Best stars of any difficulty.</summary>
    public int numbStar { get; set; }
    public int dailyPlay { get; set; }
    public int easyMode { get; set; }
    public int normalMode { get; set; }
    public int hardMode { get; set; }
    public int totalPlay { get; set; }
    public int nightmareStar { get; set; }
}
