namespace Grimhold;

public enum ItemSortType { DPS, LEVEL, RANK, TYPE }

/// <summary>The list of the player's items of one kind, in cells that scroll.</summary>
public sealed class ListItemUIController : Component
{
    public ItemType itemType = ItemType.Weapon;
    public ItemSortType itemSortType;

    /// <summary>Set it to leave out what somebody wears.</summary>
    public bool hidEQuip;

    /// <summary>Set it if the screen loads the list; else the list does so itself, whenever it is shown and items change.</summary>
    public bool isLoadListItem;

    public CellList listItemsCell;
    public Node empty;

    /// <summary>The hero for whom the list is: it holds only what he could put on, ordered by what it does for him.</summary>
    [NotCopied] public CharacterModel? hero;

    /// <summary>Raised when a cell holds another item: a screen adds its own marks.</summary>
    public Signal<ItemUI> Filled { get; set; } = new();

    /// <summary>The items, in the order in which they are shown.</summary>
    [NotCopied] public List<ItemModel> listItemModel = [];

    ItemModel? marked;

    public IEnumerable<ItemModel> GetListItem(ItemPower? scale = null)
    {
        var itemExcept = hero is null ? null : Equipment.WornBy(hero, itemType);
        var shown = GameItemManager.ListOf(itemType)
            .Where(item => item.numb > 0 && item != itemExcept && !(hidEQuip && item.equip == 1)
                && (hero is null || Equipment.CanWear(hero, item)));
        return itemSortType switch
        {
            ItemSortType.LEVEL => shown.OrderByDescending(item => item.level),
            ItemSortType.RANK => shown.OrderByDescending(item => item.evolutionLevel),
            ItemSortType.TYPE => shown.OrderByDescending(item => item.itemID).ThenByDescending(item => item.evolutionLevel),
            _ => shown.OrderByDescending((scale ?? new(hero)).Of)
        };
    }

    protected override void OnCreated()
    {
        if (!isLoadListItem) Watch(ItemUpgrade.Changed, LoadListItem);
    }

    public void LoadListItem()
    {
        var scale = new ItemPower(hero);
        listItemModel = [.. GetListItem(scale)];
        listItemsCell.Show(listItemModel, (ItemUI cell, ItemModel item) =>
        {
            cell.SetItemData(item);
            cell.ShowPower(scale);
            cell.selectObj.IsOn = item == marked;
            Filled.Raise(cell);
        });
        empty.IsOn = listItemModel.Count == 0;
    }

    /// <summary>Frames the cell of this item, and no other.</summary>
    public void Mark(ItemModel? item)
    {
        marked = item;
        foreach (var cell in listItemsCell.Node.GetAllBelow<ItemUI>(inactive: true)) cell.selectObj.IsOn = cell.curItems == item;
    }

    public void ReloadItem(ItemSortType sort)
    {
        if (sort == itemSortType) return;
        itemSortType = sort;
        LoadListItem();
    }
}
