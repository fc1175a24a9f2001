using SQLite;

namespace Grimhold;

/// An unlocked campaign stage.
public sealed class GameStageDBModel
{
    [PrimaryKey, AutoIncrement, Unique] public int id { get; set; }
    /// Within the zone, 1 to 10.
    public int stageID { get; set; }
    public int zoneID { get; set; }
    /// Best stars of any difficulty.
    public int numbStar { get; set; }
    public int dailyPlay { get; set; }
    public int easyMode { get; set; }
    public int normalMode { get; set; }
    public int hardMode { get; set; }
    public int totalPlay { get; set; }
    public int nightmareStar { get; set; }
}
