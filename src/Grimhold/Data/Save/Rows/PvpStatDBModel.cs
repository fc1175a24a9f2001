using SQLite;

namespace Grimhold;

/// <summary>One row, with id 1.</summary>
public sealed class PvpStatDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int rank { get; set; }
    public int point { get; set; }
}
