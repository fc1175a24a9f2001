using SQLite;

namespace Grimhold;

/// <summary>How often a loot box was opened, in total and since its last rare prizes.</summary>
public sealed class LootBoxDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int numbOpen { get; set; }
    public int numbMediumOpen { get; set; }
    public int numbHardOpen { get; set; }
    public int numbSuperHardOpen { get; set; }
}
