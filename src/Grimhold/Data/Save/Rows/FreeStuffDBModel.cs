using SQLite;

namespace Grimhold;

/// <summary>A step of the free-stuff reward chain.</summary>
public sealed class FreeStuffDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int step { get; set; }
    public string? lastTimeClaim { get; set; }
}
