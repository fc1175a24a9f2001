namespace Grimhold;

/// <summary>On the Fight tab: the player's stars on their way to the next reward.</summary>
public sealed class StarRewardUI : Component
{
    public ProgressBar imgProgress;
    public Badge notifiObj;

    protected override void OnCreated() => notifiObj.Ask(HasReward);
    protected override void OnEnabled() => ReloadData();

    public void ReloadData()
    {
        var reward = StarRewardManager.GetInstance().GetCurrentStarReward();
        int stars = GameStageManager.GetInstance().GetTotalStar();
        imgProgress.Show(stars, reward.star, $"{stars}/{reward.star}");
    }

    static bool HasReward()
    {
        var reward = StarRewardManager.GetInstance().GetCurrentStarReward();
        int stars = GameStageManager.GetInstance().TotalStar;
        return BonusStarUI.CanClaim(stars) || stars >= reward.star && !StarRewardManager.GetInstance().IsClaimed(reward.id);
    }

    public void ShowPopupStarBonus() => MainController.GetInstance().ShowPopupStarReward();
}
