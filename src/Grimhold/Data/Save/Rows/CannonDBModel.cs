using SQLite;

namespace Grimhold;

/// <summary>The row of an owned gun, trap or barrier.</summary>
public sealed class CannonDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
