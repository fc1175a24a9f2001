using SQLite;

namespace Grimhold;

/// <summary>The row of a store pack that is on sale.</summary>
public sealed class PackSaleOffDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int packID { get; set; }
    public int buy { get; set; }
    /// <summary>The day on which the sale began.</summary>
    public string? dateCreate { get; set; }
    public int finish { get; set; }
    /// <summary>The group of players for whom the offer was made.</summary>
    public int userType { get; set; }
}
