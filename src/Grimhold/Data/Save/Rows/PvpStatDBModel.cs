using SQLite;

namespace Grimhold;

/// One row, with id 1.
public sealed class PvpStatDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int rank { get; set; }
    public int point { get; set; }
}
