namespace Grimhold;

/// <summary>The page of Christmas: the tree, and the gifts below it.</summary>
public sealed class XMasEventUI : Component
{
    const int LightsFrom = 5;

    /// <summary>How much of the tree is still dark, by the gifts that are reached.</summary>
    static readonly float[] treeGiftVale = [1, 0.75f, 0.68f, 0.58f, 0.49f, 0.44f, 0.25f, 0];

    public Label lblTreePercent;
    public Image imgTreeCover;
    public Node ledLightObj;
    public List<XMasGiftUI> xmasGiftCell;
    public ProgressBar _slProgress;
    public Countdown timeLeft;

    static XMasEventManager Christmas => XMasEventManager.GetInstance();

    protected override void OnCreated() => Watch(Christmas.Changed, ReloadData);

    public void ReloadData()
    {
        int curGif = Christmas.Reached;
        ledLightObj.IsOn = curGif >= LightsFrom;
        imgTreeCover.Fill = treeGiftVale[curGif];
        lblTreePercent.Text = Texts.Format("xmas_tree", MathF.Round((1 - treeGiftVale[curGif]) * 100));
        _slProgress.Show(Christmas.Deer, Christmas.Goal, Texts.Format("xmas_deer", Christmas.Deer, Christmas.Goal));
        timeLeft.To(Christmas.Season.End, OstrelHelper.ForMatTimeCounterPVPSeason);
        int first = Enumerable.Range(0, curGif).FirstOrDefault(Christmas.CanClaim, -1);
        for (int i = 0; i < xmasGiftCell.Count; i++) xmasGiftCell[i].ReloadData(i, isPointedAt: i == first);
    }

    /// <summary>A gift that is not due shows what is in it.</summary>
    public void ClaimPrize(int index)
    {
        if (Christmas.Claim(index) is { } prize) MainController.GetInstance().ShowPopupClaimItem(prize, CurrencySource.EventXmas);
        else ShowGift(index);
    }

    public void ShowNextGift() => ShowGift(Christmas.Next);

    static void ShowGift(int index) => SeasonPage.Open("PopupXMasGift", Christmas).Get<XMasGiftDetailUI>()!.Show(index);
}
