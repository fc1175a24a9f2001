namespace Grimhold;

/// <summary>The popup that tells what something is which the player could get.</summary>
public sealed class PopupRewardDetail : Component
{
    public Label lblTitle;
    public DetailGameItemController detail;

    public void Show(Reward reward)
    {
        lblTitle.Term = reward.Kind switch
        {
            <= BonusItems.BonusItemType.Material => $"{Definitions.Item(reward.Id)?.itemType}",
            BonusItems.BonusItemType.Recipe => "Recipe",
            _ => "reward_detail"
        };
        detail.ShowGameItemDetail(reward);
    }
}
