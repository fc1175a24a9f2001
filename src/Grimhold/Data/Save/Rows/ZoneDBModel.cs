using SQLite;

namespace Grimhold;

/// A zone as the cloud save carries it. The local save has no such table.
public sealed class ZoneDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int stageID { get; set; }
    public int zoneID { get; set; }
    public int numbStage { get; set; }
    /// Star chests of the zone already claimed.
    public int treasureClaim { get; set; }
}
