namespace Grimhold;

/// <summary>The shop's page of chests: the first ones of the list, as many as it has rows.</summary>
public sealed class ShopLootBoxController : Component
{
    public List<LootBoxItemUI> listLootboxItemUI;

    protected override void OnStarted()
    {
        var boxes = LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel;
        for (int i = 0; i < listLootboxItemUI.Count; i++)
        {
            listLootboxItemUI[i].Node.IsOn = i < boxes.Count;
            if (i < boxes.Count) listLootboxItemUI[i].SetLootBoxData(boxes[i]);
        }
    }
}
