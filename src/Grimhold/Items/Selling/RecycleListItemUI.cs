/*
 * Keeps the picked weapons in one list and redraws the whole screen from it after each change.
 * ReccycleItem starts the list anew with one weapon, taps on cells add or remove others, and
 * LoadUI derives both lists, the total and the button from it. RecycleAction hands the picks to
 * Recycling, which does the exchange.
 */
namespace Grimhold;

/// <summary>The screen on which the player heaps up weapons and sees what scrap they make.</summary>
public sealed class RecycleListItemUI : Component
{
    public PriceUI lblScrap;
    public CellList listItemRecycle, listAllItem;
    public Node empty;
    public Button btnRecycle;

    readonly List<ItemModel> listItemRecycleModel = [];

    public void ReccycleItem(ItemModel weapon)
    {
        listItemRecycleModel.Clear();
        listItemRecycleModel.Add(weapon);
        LoadUI();
        listAllItem.ScrollTo(0);
    }

    public void AddItemRecycle(ItemUI cell)
    {
        // A weapon counts once, however often its cell is tapped; a second entry would count its
        // scrap twice.
        if (listItemRecycleModel.Contains(cell.curItems!)) return;
        listItemRecycleModel.Add(cell.curItems!);
        LoadUI();
        listItemRecycle.ScrollTo(listItemRecycleModel.Count - 1);
    }

    public void RemoveItemRecycle(ItemUI cell)
    {
        listItemRecycleModel.Remove(cell.curItems!);
        LoadUI();
    }

    void LoadUI()
    {
        var others = GameItemManager.ListOf(ItemType.Weapon).Where(GameItemManager.IsSpare).Except(listItemRecycleModel)
            .OrderByDescending(weapon => weapon.GetItemCP()).ToList();
        listItemRecycle.Show<ItemModel, ItemUI>(listItemRecycleModel, Fill);
        listAllItem.Show<ItemModel, ItemUI>(others, Fill);
        empty.IsOn = others.Count == 0 && listItemRecycleModel.Count == 0; // those that were picked lie above
        // The sum is truncated, not each weapon, to match the cast in Recycling.Recycle: 10.6 and
        // 10.6 give 21, not 20.
        lblScrap.ShowGain(Price.Scrap(Math.Truncate(listItemRecycleModel.Sum(Recycling.ScrapFor))));
        btnRecycle.IsInteractable = listItemRecycleModel.Count > 0;

        static void Fill(ItemUI cell, ItemModel weapon) => cell.SetItemData(weapon);
    }

    public void RecycleAction()
    {
        this.CloseOwnPopup();
        // Recycle reads the list before it returns, so the list may be cleared only afterwards.
        Recycling.Recycle(listItemRecycleModel);
        listItemRecycleModel.Clear();
    }
}
