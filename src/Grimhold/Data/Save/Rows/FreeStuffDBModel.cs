using SQLite;

namespace Grimhold;

/// <summary>The state of one step in the chain of free rewards.</summary>
public sealed class FreeStuffDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int step { get; set; }
    public string? lastTimeClaim { get; set; }
}
