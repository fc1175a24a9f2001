namespace Grimhold;

/// <summary>What both ways to fuse share: the altar, the look ahead at the stats, and the result in place of the list.</summary>
public abstract class FusionScreen : Component
{
    /// <summary>The stats that a higher rank can raise.</summary>
    static readonly GameStatType[] raised = [GameStatType.Damage, GameStatType.FirRate, GameStatType.CritDamage];

    public FusionAltar altar;
    /// <summary>The cells on the altar: the item that is raised, then two that are used up.</summary>
    public List<ItemUI> slots;
    public List<FusionStatUI> listStat;
    public CellList listItemsCell;
    public Node listItemObj, resultObj;
    public Button btnFusion;
    public ItemDetailUIController _newItemFusion;

    protected abstract void LoadListItem();

    /// <summary>Goes back from the result to the list.</summary>
    public virtual void Begin()
    {
        altar.Rest();
        listItemObj.IsOn = true;
        resultObj.IsOn = false;
        listItemObj.Get<CanvasGroup>()!.IsInteractable = true;
        listItemObj.Get<CanvasGroup>()!.Alpha = 1;
        LoadListItem();
    }

    protected void ShowSlot(int slot, ItemModel? item)
    {
        slots[slot].Node.IsOn = item is not null;
        if (item is null) return;
        slots[slot].SetItemData(item);
        slots[slot].imgNews.IsOn = false;
    }

    /// <summary>Shows what the item would be at an evolution, with what it takes in; nothing without one.</summary>
    protected void ShowStats(ItemModel? item, IEnumerable<ItemModel> copies, int evolution)
    {
        var after = item is null ? null
            : ItemStats.Preview(item, Fusion.LevelOf(item, copies), Math.Min(evolution, item.evolutionList.Count));
        var stats = after is null ? [] : Array.FindAll(raised, stat => ItemStats.Value(after, stat) > 0);
        for (int i = 0; i < listStat.Count; i++)
        {
            listStat[i].Node.IsOn = i < stats.Length;
            if (i < stats.Length) listStat[i].SetItemFusion(item!, stats[i], after!);
        }
    }

    protected void Fuse(ItemModel item, IReadOnlyList<ItemModel> copies, int evolution)
    {
        if (!Fusion.Fuse(item, copies, evolution)) return;
        var list = listItemObj.Get<CanvasGroup>()!;
        list.IsInteractable = false;
        list.Alpha = 0.45f;
        altar.Play(item.sprItem, copies.Select(copy => copy.sprItem), () =>
        {
            listItemObj.IsOn = false;
            resultObj.IsOn = true;
            ShowSlot(0, item);
            _newItemFusion.SetItemDetail(item, null);
        });
    }
}
