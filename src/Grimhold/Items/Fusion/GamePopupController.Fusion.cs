namespace Grimhold;

public sealed partial class GamePopupController
{
    /// <summary>Opens the fusion, with all items of this one's kind.</summary>
    public void ShowPopupFusion(ItemModel item) => Open<ListItemFusionUI>("PopupFusion")?.ShowKindOf(item);

    public void ShowPopupQuickFusion(ItemModel item)
    {
        if (Fusion.IsTop(item)) Main.ShowAlert("", Texts.Get("alert_max_level_upgrade"));
        else Open<QuickFusionItemUI>("PopupQuickFusion")?.SetFusionITem(item);
    }
}
