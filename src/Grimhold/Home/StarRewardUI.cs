namespace Grimhold;

/// <summary>Shows on the Fight tab how far the player's stars are on their way to the next reward.</summary>
public sealed class StarRewardUI : Component
{
    public ProgressBar imgProgress;
    public Badge notifiObj;
    /// <summary>The chest at the end of the bar, which shakes while something in it waits.</summary>
    public Animator chest;

    protected override void OnCreated()
    {
        notifiObj.Ask(HasReward);
        Watch(StarRewardManager.GetInstance().Claimed, ReloadData);
    }

    public void ReloadData()
    {
        var reward = StarRewardManager.GetInstance().GetCurrentStarReward();
        imgProgress.Count(GameStageManager.GetInstance().GetTotalStar(), reward.star);
        chest.IsOn = HasReward();
        if (!chest.IsOn) chest.Node.Rotation = 0;
    }

    static bool HasReward() => StarRewardManager.GetInstance().HasReward(GameStageManager.GetInstance().TotalStar);

    public void ShowPopupStarBonus() => Main.ShowPopupStarReward();
}
