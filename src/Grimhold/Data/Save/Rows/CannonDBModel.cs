using SQLite;

namespace Grimhold;

/// <summary>An owned cannon.</summary>
public sealed class CannonDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
