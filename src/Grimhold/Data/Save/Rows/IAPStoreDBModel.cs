using SQLite;

namespace Grimhold;

/// A purchase that was granted.
public sealed class IAPStoreDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int packID { get; set; }
    public string? transactionID { get; set; }
    public string? timeBuy { get; set; }
    public string? price { get; set; }
}
