/*
 * Fills a fixed set of lines from ItemStats.Of and switches off those left over.
 */
namespace Grimhold;

/// <summary>The list of an item's stats, a line each.</summary>
public sealed class GameItemDetail : Component
{
    public List<ItemLineUI> listItemLineUI;

    public void SetItemDetail(ItemModel item, ItemModel? itemCompare)
    {
        // A material gets no lines; with four lines and six stats, the last two are dropped.
        var stats = item.itemType == ItemType.Material ? [] : ItemStats.Of(item, itemCompare).Take(listItemLineUI.Count).ToList();
        for (int i = 0; i < listItemLineUI.Count; i++)
        {
            listItemLineUI[i].Node.IsOn = i < stats.Count;
            if (i < stats.Count) listItemLineUI[i].SetItemLineData(item, stats[i], itemCompare);
        }
    }
}
