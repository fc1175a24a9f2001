/*
 * Lets the player pick the items for a fusion by hand. ShowKindOf sets the kind before Begin lists
 * it. Each tap changes choice and redraws everything through LoadListItem, until FusionAction
 * hands the complete choice to Fuse.
 */
namespace Grimhold;

/// <summary>The screen on which the player lays three equal items on the altar.</summary>
public sealed class ListItemFusionUI : FusionScreen
{
    public Node lblHint;

    readonly FusionChoice choice = new();
    List<ItemModel> listItemModel = [];
    ItemType itemType;

    public void ShowKindOf(ItemModel item)
    {
        itemType = item.itemType;
        Begin();
        listItemsCell.ScrollTo(listItemModel.IndexOf(item));
    }

    public override void Begin()
    {
        choice.Clear();
        // Equal items end up side by side, the highest level first, and those with none left are
        // skipped.
        listItemModel = [.. GameItemManager.ListOf(itemType).Where(item => item.numb > 0)
            .OrderBy(item => item.itemID).ThenBy(item => item.bulletModel.bulletType).ThenByDescending(item => item.level)];
        base.Begin();
    }

    protected override void LoadListItem()
    {
        listItemsCell.Show(listItemModel, (ItemUI cell, ItemModel item) =>
        {
            cell.SetItemData(item);
            cell.imgNews.IsOn = false;
            cell.Get<ItemFusionUI>()!.Show(choice.Holds(item), isLocked: !choice.Holds(item) && !choice.Suits(item));
        });
        for (int i = 0; i < slots.Count; i++) ShowSlot(i, choice[i]);
        // An item at evolution 2 is previewed at 3; without a first item ShowStats hides its
        // lines.
        ShowStats(choice[0], choice.Copies, (choice[0]?.evolutionLevel ?? 0) + 1);
        lblHint.IsOn = choice[0] is null;
        btnFusion.IsInteractable = choice.IsComplete;
    }

    public void SelectITem(ItemUI cell)
    {
        choice.Add(cell.curItems!);
        LoadListItem();
    }

    public void RemoveItem(ItemUI slot)
    {
        // While the result is shown, the first slot holds the fused item, so a tap must not change
        // the choice.
        if (resultObj.IsOn) return;
        choice.Empty(slots.IndexOf(slot));
        LoadListItem();
    }

    public void FusionAction()
    {
        if (choice.IsComplete) Fuse(choice[0]!, [choice[1]!, choice[2]!], choice[0]!.evolutionLevel + 1);
    }
}
