using SQLite;

namespace Grimhold;

/// <summary>The state of the shop's special offers, in a single row.</summary>
public sealed class SpecialOfferDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? timeCreate { get; set; }
    /// <summary>The ids of the offers, joined by "#".</summary>
    public string? listItem { get; set; }
}
