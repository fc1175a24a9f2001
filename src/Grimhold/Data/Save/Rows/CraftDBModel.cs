using SQLite;

namespace Grimhold;

/// Recipes of one kind that the player holds.
public sealed class CraftDBModel
{
    /// The same as craftID.
    [PrimaryKey, Unique] public int id { get; set; }
    public int craftID { get; set; }
    public int craftNumb { get; set; }
}
