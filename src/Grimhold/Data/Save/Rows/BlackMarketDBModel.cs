using SQLite;

namespace Grimhold;

/// <summary>One row.</summary>
public sealed class BlackMarketDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? openTime { get; set; }
    public int numbOpen { get; set; }
    public int slotExpand { get; set; }
    public int numbReset { get; set; }
    /// <summary>Item ids joined by "#".</summary>
    public string? listItemID { get; set; }
}
