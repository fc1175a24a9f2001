using SQLite;

namespace Grimhold;

/// The PvP team. One row, with id 1.
public sealed class PvpTeamDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    /// Entries of board slot, "_" and charID, joined by "#".
    public string? heroSlot { get; set; }
}
