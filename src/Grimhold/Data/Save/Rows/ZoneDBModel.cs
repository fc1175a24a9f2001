using SQLite;

namespace Grimhold;

/// <summary>A zone as the cloud save carries it. The local save has no such table.</summary>
public sealed class ZoneDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int stageID { get; set; }
    public int zoneID { get; set; }
    public int numbStage { get; set; }
    /// <summary>How many star chests of the zone were claimed.</summary>
    public int treasureClaim { get; set; }
}
