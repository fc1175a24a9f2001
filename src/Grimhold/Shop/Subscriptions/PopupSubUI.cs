namespace Grimhold;

/// <summary>The popup with three pages: VIP, the week and the month. Subscriptions need a connection.</summary>
public sealed class PopupSubUI : Component
{
    public PageView horizontalScroll;
    public List<Toggle> tgPage;
    public Node buttonPage, popupSub1, popupSub2;

    [NotCopied] public int curPage;

    /// <summary>It opens on the page of the VIPs, unless its opener goes on to another.</summary>
    protected override void OnCreated() => Begin(0);

    /// <summary>Opens a page; 0 draws one of the first two, unless the VIP's gems wait on the first.</summary>
    public void ShowPopupVip(int page) => Begin(page == 0 && !VipMembership.GetInstance().AreGemsWaiting ? Rand.Range(0, 2) : page);

    void Begin(int page)
    {
        bool isOnline = OstrelHelper.checkInternetAvail();
        buttonPage.IsOn = popupSub1.IsOn = popupSub2.IsOn = horizontalScroll.IsOn = isOnline;
        if (!isOnline) return;
        horizontalScroll.GoTo(page, seconds: 0);
        OnPageChange(page);
    }

    public void NextPageAction() => ShowPage((curPage + 1) % tgPage.Count, true);
    public void PrevAction() => ShowPage((curPage + tgPage.Count - 1) % tgPage.Count, true);

    public void ShowPage(int page, bool on)
    {
        if (!on || page == curPage) return;
        OnPageChange(page);
        horizontalScroll.GoTo(page);
    }

    public void OnPageChange(int page) => tgPage[curPage = page].Value = true;
}
