using SQLite;

namespace Grimhold;

/// An owned cannon.
public sealed class CannonDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
