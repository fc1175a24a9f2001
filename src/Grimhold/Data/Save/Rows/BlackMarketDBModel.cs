using SQLite;

namespace Grimhold;

/// One row.
public sealed class BlackMarketDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? openTime { get; set; }
    public int numbOpen { get; set; }
    public int slotExpand { get; set; }
    public int numbReset { get; set; }
    /// Item ids joined by "#".
    public string? listItemID { get; set; }
}
