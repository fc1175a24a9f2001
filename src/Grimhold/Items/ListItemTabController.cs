namespace Grimhold;

/// <summary>The page with all that the player owns, a tab for each kind. Kinds appear with their first item.</summary>
public sealed class ListItemTabController : Component
{
    const float TabWidth = 240, AllWidth = 96;

    static readonly string[] sortNames = ["sort_power", "sort_level", "sort_rank", "sort_type"];

    public ListItemUIController list;
    /// <summary>The tabs of weapons, armour, artifacts and materials.</summary>
    public List<Toggle> tabs;
    /// <summary>The tab with all kinds in one list, which is there once there is more than one.</summary>
    public Node tabAll;
    public Label lblSort;

    protected override void OnEnabled()
    {
        for (int i = 0; i < tabs.Count; i++) tabs[i].Node.IsOn = i == 0 || GameItemManager.ListOf(ItemType.Weapon + i).Count > 0;
        var row = tabs[0].Node.Parent!.Box!;
        int kinds = tabs.Count(tab => tab.Node.IsOn);
        tabAll.IsOn = kinds > 1;
        row.Size = new(kinds * TabWidth + (tabAll.IsOn ? AllWidth : 0), row.Size.Y);
        lblSort.Term = sortNames[(int)list.itemSortType];
    }

    public void ShowKind(int kind, bool on)
    {
        if (!on) return;
        list.itemType = (ItemType)kind;
        list.LoadListItem();
    }

    public void ShowAll(bool on) => ShowKind((int)ItemType.All, on);

    public void SortAction()
    {
        list.ReloadItem((ItemSortType)(((int)list.itemSortType + 1) % sortNames.Length));
        lblSort.Term = sortNames[(int)list.itemSortType];
    }

    public void SellAllItem() => GamePopupController.instance?.ShowPopupSell();

    public void ShowItem(ItemUI cell) => ItemDetailUIController.Open(cell.curItems!);
}
