using SQLite;

namespace Grimhold;

/// <summary>The row of a pet that the player owns for duels.</summary>
public sealed class PVPItemDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
