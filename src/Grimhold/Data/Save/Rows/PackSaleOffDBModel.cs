using SQLite;

namespace Grimhold;

/// <summary>A store pack on sale.</summary>
public sealed class PackSaleOffDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int packID { get; set; }
    public int buy { get; set; }
    /// <summary>A day.</summary>
    public string? dateCreate { get; set; }
    public int finish { get; set; }
    /// <summary>The player segment that the offer was made for.</summary>
    public int userType { get; set; }
}
