using SQLite;

namespace Grimhold;

/// <summary>Recipes of one kind that the player holds.</summary>
public sealed class CraftDBModel
{
    /// <summary>The same as craftID.</summary>
    [PrimaryKey, Unique] public int id { get; set; }
    public int craftID { get; set; }
    public int craftNumb { get; set; }
}
