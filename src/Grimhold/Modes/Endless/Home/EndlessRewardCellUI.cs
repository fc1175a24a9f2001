namespace Grimhold;

/// <summary>The cell of a rung of the endless ladder: its prizes, its kilometre, and the way to it from the rung before.</summary>
public sealed class EndlessRewardCellUI : Component
{
    /// <summary>The rank on whose colour gems and other money lie.</summary>
    const int RankOfMoney = 3;
    const float PrizeWidth = 144, Margin = 36;

    public Label lblLevel;
    public Image imgProgress;
    /// <summary>The cells of the prizes, at least one; the others are copies of it.</summary>
    public List<AirdopItemUI> listBonusItem;
    /// <summary>The marks that are shown once the rung is reached, beside the tick on each prize.</summary>
    public List<Node> isClaim;

    public void SetEndlessRewardData(StarRewardModel rung, StarRewardModel? previous, int numbKm)
    {
        lblLevel.Text = $"{rung.star}";
        var prizes = EndlessRounds.PrizesOf(rung).ToList();
        while (listBonusItem.Count < prizes.Count) listBonusItem.Add(listBonusItem[0].Copy(listBonusItem[0].Node.Parent));
        for (int i = 0; i < listBonusItem.Count; i++)
        {
            listBonusItem[i].Node.IsOn = i < prizes.Count;
            listBonusItem[i].Node.Find("tick")!.IsOn = numbKm >= rung.star;
            if (i < prizes.Count) Show(listBonusItem[i], prizes[i]);
        }
        Node.Box!.Size = new(Math.Max(1, prizes.Count) * PrizeWidth + Margin, Node.Box.Size.Y);
        int from = previous?.star ?? 0;
        imgProgress.Fill = Math.Clamp((float)(numbKm - from) / (rung.star - from), 0, 1);
        foreach (var mark in isClaim) mark.IsOn = numbKm >= rung.star;
    }

    static void Show(AirdopItemUI cell, LevelBonusItemModel prize)
    {
        cell.SetBonusLevelData(prize);
        var reward = Reward.Of(prize);
        bool isMoney = Reward.IsMoney(reward.Kind);
        cell.lblNumb.Text = isMoney ? OstrelHelper.FormatGameMoney(reward.Amount) : $"x{reward.Amount}";
        cell.Get<Image>()!.Sprite =
            GameAssetDataManager.instance.itemRankSpriteAssetData.GetRankSprite(isMoney ? RankOfMoney : reward.CellRank);
    }
}
