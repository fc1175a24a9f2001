namespace Grimhold;

public enum ItemSortType { DPS, LEVEL, RANK, TYPE }

/// <summary>The player's items of one kind in cells that scroll.</summary>
public sealed class ListItemUIController : Component
{
    public ItemType itemType = ItemType.Weapon;
    public ItemSortType itemSortType;

    /// <summary>Leaves out what somebody wears.</summary>
    public bool hidEQuip;

    public CellList listItemsCell;
    public Node empty;

    /// <summary>Only what suits this hero.</summary>
    [NotCopied] public CharacterModel? hero;

    ItemModel? marked;

    public IEnumerable<ItemModel> GetListItem()
    {
        var shown = GameItemManager.ListOf(itemType).Where(item => item.numb > 0 && !(hidEQuip && item.equip == 1) && (hero is null || Equipment.Fits(item, hero)));
        return itemSortType switch
        {
            ItemSortType.LEVEL => shown.OrderByDescending(item => item.level),
            ItemSortType.RANK => shown.OrderByDescending(item => item.evolutionLevel),
            ItemSortType.TYPE => shown.OrderByDescending(item => item.itemID).ThenByDescending(item => item.evolutionLevel),
            _ => shown.OrderByDescending(item => item.GetItemCP())
        };
    }

    protected override void OnCreated() => Watch(ItemUpgrade.Changed, LoadListItem);

    public void LoadListItem()
    {
        var items = GetListItem().ToList();
        listItemsCell.Show(items, (ItemUI cell, ItemModel item) =>
        {
            cell.SetItemData(item);
            cell.selectObj.IsOn = item == marked;
        });
        empty.IsOn = items.Count == 0;
    }

    /// <summary>Frames the cell of this item, and no other.</summary>
    public void Mark(ItemModel? item)
    {
        marked = item;
        listItemsCell.Refresh();
    }

    public void ReloadItem(ItemSortType sort)
    {
        if (sort == itemSortType) return;
        itemSortType = sort;
        LoadListItem();
    }
}
