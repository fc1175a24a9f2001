namespace Grimhold;

public enum ItemSortType { DPS, LEVEL, RANK, TYPE }

/// <summary>The player's items of one kind in cells that scroll.</summary>
public sealed class ListItemUIController : Component
{
    public ItemType itemType = ItemType.Weapon;
    public ItemSortType itemSortType;

    /// <summary>Leaves out what somebody wears.</summary>
    public bool hidEQuip;

    /// <summary>The cells grow by copies of the first.</summary>
    public List<ItemUI> listItemsCell;
    public Node empty;

    /// <summary>Only what suits this hero.</summary>
    [NotCopied] public CharacterModel? hero;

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

    protected override void OnEnabled()
    {
        ItemUpgrade.Changed += LoadListItem;
        LoadListItem();
    }

    protected override void OnDisabled() => ItemUpgrade.Changed -= LoadListItem;

    public void LoadListItem()
    {
        var items = GetListItem().ToList();
        while (listItemsCell.Count < items.Count) listItemsCell.Add(listItemsCell[0].Copy(listItemsCell[0].Node.Parent));
        for (int i = 0; i < listItemsCell.Count; i++)
        {
            listItemsCell[i].Node.IsOn = i < items.Count;
            if (i < items.Count) listItemsCell[i].SetItemData(items[i]);
        }
        empty.IsOn = items.Count == 0;
    }

    public void ReloadItem(ItemSortType sort)
    {
        if (sort == itemSortType) return;
        itemSortType = sort;
        LoadListItem();
    }
}
