using SQLite;

namespace Grimhold;

/// <summary>The row of the recipes of one kind that the player holds.</summary>
public sealed class CraftDBModel
{
    /// <summary>The key of the row, which is the same as craftID.</summary>
    [PrimaryKey, Unique] public int id { get; set; }
    public int craftID { get; set; }
    public int craftNumb { get; set; }
}
