using SQLite;

namespace Grimhold;

/// <summary>An owned PvP pet.</summary>
public sealed class PVPItemDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
