using SQLite;

namespace Grimhold;

/// <summary>The state of the black market, in a single row.</summary>
public sealed class BlackMarketDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? openTime { get; set; }
    public int numbOpen { get; set; }
    public int slotExpand { get; set; }
    public int numbReset { get; set; }
    /// <summary>The ids of the items on offer, joined by "#".</summary>
    public string? listItemID { get; set; }
}
