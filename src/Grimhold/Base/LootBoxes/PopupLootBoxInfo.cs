namespace Grimhold;

/// <summary>
/// The popup of a chest from close by: what may be in it and how likely that is. It stays below the opening, for one more.
/// </summary>
public sealed class PopupLootBoxInfo : Component
{
    public Label lblName, lblDescription;
    public Image imgLootBox;
    public DetailCaseUI tiers;
    public Node btnOpen;
    public PriceUI btnX1, btnX5;

    TreaSureModel curLootBox;

    public void SetLootBoxData(TreaSureModel box)
    {
        curLootBox = box;
        lblName.Term = box.name;
        lblDescription.Term = box.description;
        imgLootBox.Sprite = GamePrefabsManager.instance.listImgLootBox[(int)box.treasureType];
        tiers.SetCaseData(box);
        btnOpen.IsOn = LootBoxes.IsOnSale(box);
        btnX1.Show(LootBoxes.PriceOf(box, 1));
        btnX5.Show(LootBoxes.PriceOf(box, LootBoxes.Bundle));
    }

    public void OpenLootBox(int numb) => LootBoxes.Ask(curLootBox, numb, () =>
    {
        CaseOpeningUI.Show(curLootBox, LootBoxes.Buy(curLootBox, numb));
        tiers.ReloadListItem();
    });
}
