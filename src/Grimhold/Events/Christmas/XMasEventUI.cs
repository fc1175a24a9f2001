namespace Grimhold;

/// <summary>The page of Christmas: the tree, and the gifts below it.</summary>
public sealed class XMasEventUI : Component
{
    const int LightsFrom = 5;

    /// <summary>How much of the tree is still dark, by the gifts that are reached.</summary>
    static readonly float[] treeGiftVale = [1, 0.75f, 0.68f, 0.58f, 0.49f, 0.44f, 0.25f, 0];

    public Label lblTreePercent;
    public Image imgTreeCover;
    public Node ledLightObj, endObj;
    public List<XMasGiftUI> xmasGiftCell;
    public ProgressBar _slProgress;
    public Countdown timeLeft;

    protected override void OnCreated() => Watch(XMasEventManager.GetInstance().Changed, ReloadData);

    public void ReloadData()
    {
        var christmas = XMasEventManager.GetInstance();
        int curGif = christmas.Reached;
        ledLightObj.IsOn = curGif >= LightsFrom;
        imgTreeCover.Fill = treeGiftVale[curGif];
        lblTreePercent.Text = Texts.Format("xmas_tree", MathF.Round((1 - treeGiftVale[curGif]) * 100));
        _slProgress.Show(christmas.Deer, christmas.Goal, Texts.Format("xmas_deer", christmas.Deer, christmas.Goal));
        endObj.IsOn = !christmas.IsRunning;
        timeLeft.To(christmas.IsRunning ? christmas.Season.End : christmas.Removal);
        int first = Enumerable.Range(0, curGif).FirstOrDefault(christmas.CanClaim, -1);
        for (int i = 0; i < xmasGiftCell.Count; i++) xmasGiftCell[i].ReloadData(i, isPointedAt: i == first);
    }

    /// <summary>Claims a gift; one that is not due shows what is in it.</summary>
    public void ClaimPrize(int index)
    {
        if (XMasEventManager.GetInstance().Claim(index) is { } prize) Main.ShowPopupClaimItem(prize, CurrencySource.EventXmas);
        else ShowGift(index);
    }

    public void ShowNextGift() => ShowGift(XMasEventManager.GetInstance().Next);

    static void ShowGift(int index) =>
        SeasonPage.Open("PopupXMasGift", XMasEventManager.GetInstance()).Get<XMasGiftDetailUI>()!.Show(index);
}
