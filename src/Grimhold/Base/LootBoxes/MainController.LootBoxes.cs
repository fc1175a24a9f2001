namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Opens chests that were won, or paid for elsewhere: draws and grants at once, then shows them burst.</summary>
    public void OpenLootBox(TreaSureModel box, int count) => CaseOpeningUI.Show(box, LootBoxes.Open(box, count));

    /// <summary>Shows what may be in a chest, and what it costs.</summary>
    public void ShowPopupLootBoxInfo(TreaSureModel box) => Open<PopupLootBoxInfo>("PopupLootBoxInfo").SetLootBoxData(box);
}
