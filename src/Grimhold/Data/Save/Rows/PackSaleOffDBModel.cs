using SQLite;

namespace Grimhold;

/// A store pack on sale.
public sealed class PackSaleOffDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int packID { get; set; }
    public int buy { get; set; }
    /// A day.
    public string? dateCreate { get; set; }
    public int finish { get; set; }
    /// The player segment that the offer was made for.
    public int userType { get; set; }
}
