using SQLite;

namespace Grimhold;

/// One row.
public sealed class SpecialOfferDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? timeCreate { get; set; }
    /// Item ids joined by "#".
    public string? listItem { get; set; }
}
