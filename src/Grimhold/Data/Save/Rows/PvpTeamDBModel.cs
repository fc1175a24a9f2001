using SQLite;

namespace Grimhold;

/// <summary>The player's team for duels, in a single row with id 1.</summary>
public sealed class PvpTeamDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    /// <summary>The places of the heroes: entries of board slot, "_" and charID, joined by "#".</summary>
    public string? heroSlot { get; set; }
}
