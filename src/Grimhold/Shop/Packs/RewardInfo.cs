namespace Grimhold;

/// <summary>Lets a tap on the cell of a reward explain it.</summary>
public sealed class RewardInfo : Component
{
    public void ShowItemInfo() => DetailGameItemController.Open(Get<ItemBonusPackUI>()!.Shown);
}
