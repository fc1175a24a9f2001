namespace Grimhold;

/// <summary>On the cell of a reward: a tap explains it.</summary>
public sealed class RewardInfo : Component
{
    public void ShowItemInfo() => DetailGameItemController.Open(Get<ItemBonusPackUI>()!.Shown);
}
