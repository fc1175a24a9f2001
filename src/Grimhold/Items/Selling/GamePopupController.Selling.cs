/*
 * Opens the sell popup, or the recycle popup with a first weapon already picked.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupSell() => Open<SellItemController>("PopupSell");

    public void ShowPopupRecycle(ItemModel weapon) => Open<RecycleListItemUI>("PopupRecycle")?.ReccycleItem(weapon);
}
