namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupRecycle(ItemModel weapon) => Open<RecycleListItemUI>("PopupRecycle")?.ReccycleItem(weapon);
}
