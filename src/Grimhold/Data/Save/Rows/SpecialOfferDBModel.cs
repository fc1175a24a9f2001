using SQLite;

namespace Grimhold;

/// <summary>One row.</summary>
public sealed class SpecialOfferDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? timeCreate { get; set; }
    /// <summary>Item ids joined by "#".</summary>
    public string? listItem { get; set; }
}
