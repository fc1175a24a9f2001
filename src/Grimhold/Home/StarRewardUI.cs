namespace Grimhold;

/// <summary>On the Fight tab: the player's stars on their way to the next reward.</summary>
public sealed class StarRewardUI : Component
{
    public ProgressBar imgProgress;
    public Badge notifiObj;

    protected override void OnCreated()
    {
        notifiObj.Ask(HasReward);
        Watch(StarRewardManager.GetInstance().Claimed, ReloadData);
    }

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
        return StarBonus.CanClaim(stars) || StarRewardManager.GetInstance().CanClaim(reward, stars);
    }

    public void ShowPopupStarBonus() => Main.ShowPopupStarReward();
}
