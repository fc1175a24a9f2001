using SQLite;

namespace Grimhold;

/// An owned stack of items.
public sealed class ItemsDBModel
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    /// The item's definition: 1 to 200 weapons, 201 to 400 armour, 401 to 600 artifacts, 601 to 1000 materials.
    public int id { get; set; }
    public int level { get; set; }
    public int numb { get; set; }
    /// 1 while a hero or ally wears it.
    public int equip { get; set; }
    public int evolutionLevel { get; set; }

    /// The item record that the profile made for this stack.
    public ItemModel? _itemModel;
}
