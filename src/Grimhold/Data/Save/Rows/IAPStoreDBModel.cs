using SQLite;

namespace Grimhold;

/// <summary>The row of a purchase that was granted.</summary>
public sealed class IAPStoreDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int packID { get; set; }
    public string? transactionID { get; set; }
    public string? timeBuy { get; set; }
    public string? price { get; set; }
}
