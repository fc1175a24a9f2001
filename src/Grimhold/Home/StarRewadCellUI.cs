namespace Grimhold;

/// <summary>The cell of a reward for stars.</summary>
public sealed class StarRewadCellUI : Component
{
    /// <summary>The bar fills with so many last stars before the reward.</summary>
    const int LastStars = 5;

    /// <summary>A reward for a multiple of so many stars counts as a great one; there are few of these.</summary>
    const int Great = 25;

    public Image imgRow;
    public Sprite sprOpen, sprReady, sprDone;
    public Label lblLevel;
    public ProgressBar imgProgress;
    public Node btnClaim, isClaim, gradient2;
    public List<AirdopItemUI> listBonusItem;

    [NotCopied] public StarRewardModel _starRewardModel = null!;

    public bool canClaim { get; private set; }

    public void SetStarRewardData(StarRewardModel reward)
    {
        _starRewardModel = reward;
        lblLevel.Text = $"{reward.star}";
        gradient2.IsOn = reward.star % Great == 0;
        while (listBonusItem.Count < reward.listbonusItem.Count) listBonusItem.Add(listBonusItem[0].Copy(listBonusItem[0].Node.Parent));
        for (int i = 0; i < listBonusItem.Count; i++)
        {
            listBonusItem[i].Node.IsOn = i < reward.listbonusItem.Count;
            if (i < reward.listbonusItem.Count) listBonusItem[i].SetBonusLevelData(reward.listbonusItem[i]);
        }
        Refresh();
    }

    void Refresh()
    {
        bool isTaken = StarRewardManager.GetInstance().IsClaimed(_starRewardModel.id);
        imgProgress.Fill =
            Math.Clamp((GameStageManager.GetInstance().GetTotalStar() - _starRewardModel.star + LastStars) / (float)LastStars, 0, 1);
        canClaim = imgProgress.Fill >= 1 && !isTaken;
        btnClaim.IsOn = canClaim;
        isClaim.IsOn = isTaken;
        if (isTaken) imgRow.Sprite = sprDone;
        else if (canClaim) imgRow.Sprite = sprReady;
        else imgRow.Sprite = sprOpen;
    }

    /// <summary>Marks it as taken; whoever asks for it gives it to the player. None if there is nothing to take.</summary>
    public StarRewardModel? TakeReward()
    {
        bool takes = canClaim && StarRewardManager.GetInstance().ClaimStarReward(_starRewardModel.id);
        Refresh();
        return takes ? _starRewardModel : null;
    }

    public void ClaimAction()
    {
        if (TakeReward() is { } reward) Main.ShowPopupClaimStarReward(reward, CurrencySource.StarReward);
    }
}
