using SQLite;

namespace Grimhold;

/// <summary>The row of an owned stack of items.</summary>
public sealed class ItemsDBModel
{
    [PrimaryKey, Unique] public int counterID { get; set; }
    /// <summary>
    /// The id of the item's definition: 1 to 200 weapons, 201 to 400 armour, 401 to 600 artifacts, 601 to 1000 materials.
    /// </summary>
    public int id { get; set; }
    public int level { get; set; }
    public int numb { get; set; }
    /// <summary>1 while a hero or ally wears the stack, else 0.</summary>
    public int equip { get; set; }
    public int evolutionLevel { get; set; }

    /// <summary>The item record that the profile made for this stack. It keeps its level, number and the like here.</summary>
    public ItemModel? _itemModel;

    static readonly FieldCopy<ItemsDBModel> fields = new(nameof(_itemModel));

    public void CopyFromOther(ItemsDBModel other) => fields.Copy(other, this);
}
