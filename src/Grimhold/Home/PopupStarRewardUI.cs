/*
 * Shows the current reward of the star ladder with its progress, items and claim button. It
 * watches the claims, so taking a reward brings up the next one, and ClaimAction looks up the
 * current reward itself instead of relying on what was drawn.
 */
namespace Grimhold;

/// <summary>The popup of the next milestone alone: the first reward of the ladder that the player has not taken.</summary>
public sealed class PopupStarRewardUI : Component
{
    public ProgressBar imgProgress;
    public List<AirdopItemUI> listCurItem;
    public Label lblNeed;
    public Button btnClaim;

    protected override void OnCreated() => Watch(StarRewardManager.GetInstance().Claimed, Show);

    void Show()
    {
        var rewards = StarRewardManager.GetInstance();
        var reward = rewards.GetCurrentStarReward();
        int stars = GameStageManager.GetInstance().GetTotalStar();
        imgProgress.Count(stars, reward.star);
        // With 40 stars and a reward at 50 the text names the 10 that are missing; from 50 on it
        // names the 50.
        lblNeed.Text = stars < reward.star ? Texts.Format("star_need", reward.star - stars) : Texts.Format("star_reward_row", reward.star);
        btnClaim.IsInteractable = rewards.CanClaim(reward, stars);
        ShowListBonus(reward.listbonusItem);
    }

    void ShowListBonus(List<LevelBonusItemModel> items)
    {
        // Spare slots are hidden, and items beyond the number of slots are not shown.
        for (int i = 0; i < listCurItem.Count; i++)
        {
            listCurItem[i].Node.IsOn = i < items.Count;
            if (i < items.Count) listCurItem[i].SetBonusLevelData(items[i]);
        }
    }

    public void ClaimAction()
    {
        var rewards = StarRewardManager.GetInstance();
        var reward = rewards.GetCurrentStarReward();
        if (rewards.CanClaim(reward, GameStageManager.GetInstance().GetTotalStar()) && rewards.ClaimStarReward(reward.id))
            Main.ShowPopupClaimStarReward(reward, CurrencySource.StarReward);
    }
}
