using SQLite;

namespace Grimhold;

/// <summary>The PvP team. One row, with id 1.</summary>
public sealed class PvpTeamDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    /// <summary>Entries of board slot, "_" and charID, joined by "#".</summary>
    public string? heroSlot { get; set; }
}
