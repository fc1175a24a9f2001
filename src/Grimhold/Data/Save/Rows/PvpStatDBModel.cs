using SQLite;

namespace Grimhold;

/// <summary>What the player has reached in duels, in a single row with id 1.</summary>
public sealed class PvpStatDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int rank { get; set; }
    public int point { get; set; }
}
