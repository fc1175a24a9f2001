namespace Grimhold;

/// <summary>The page of an event with a pass. Levels, tiers and candles are the anniversary's alone.</summary>
public sealed class EventPassUI : Component
{
    /// <summary>The step up to which the list is seen from its beginning.</summary>
    const int ScrollsFrom = 4;
    const float Refresh = 20;
    const string Stopped = "<color=red> OO:OO";

    public bool isLunar;

    public Label lblTitle, lblPoint, lblNumbEvent;
    public Countdown lblSeasonTime;
    public ProgressBar imgProgress;
    public PackButton btnBuyBattlePass;
    public Node btnActiveBattlePass, imgActive, endObj;
    public List<PassStepUI> listBattlePassCell;
    public Label? lblCurrentLevel;
    public Node? btnUpgradePass, btnShopCandle;

    /// <summary>The last step that was reached when the list was shown, and whether it had the button that takes the prizes.</summary>
    (int Step, bool CanClaim) shown = (-1, false);
    bool wasRunning;

    EventPass Pass => isLunar ? LunarNewYearEventManager.GetInstance() : EventDataManager.GetInstance();

    protected override void OnCreated()
    {
        Watch(Pass.Changed, LoadBattlePass);
        CallEveryReal(Refresh, ShowOffers, first: Refresh);
    }

    public void LoadBattlePass()
    {
        var pass = Pass;
        lblTitle.Term = pass.Term;
        lblPoint.Text = Texts.Format("event_points", pass.Points);
        lblNumbEvent.Text = $"x{pass.Tickets}";
        btnBuyBattlePass.Pack = pass.PackID;
        imgActive.IsOn = pass.IsGolden;
        ShowOffers();
        if (pass is EventDataManager anniversary) ShowLevel(anniversary);
        else imgProgress.Count(pass.Points, pass.Length);
        LoadSeasonTime();
        ShowSteps(pass);
    }

    /// <summary>What the pass can still bring grows less with the time, also while the page lies open.</summary>
    void ShowOffers()
    {
        bool sellsGold = Pass.SellsGold;
        btnBuyBattlePass.Node.IsOn = sellsGold;
        btnActiveBattlePass.IsOn = !sellsGold;
        if (Pass is not EventDataManager anniversary) return;
        btnUpgradePass!.IsOn = anniversary.SellsTiers;
        btnShopCandle!.IsOn = anniversary.SellsCandles;
    }

    void ShowLevel(EventDataManager anniversary)
    {
        var (level, points) = anniversary.Level;
        lblCurrentLevel!.Text = $"{level}";
        imgProgress.Count(points, EventDataManager.PointsALevel);
    }

    /// <summary>Shows how long the event runs. After its end the anniversary counts down to the day on which its page goes.</summary>
    void LoadSeasonTime()
    {
        endObj.IsOn = !Pass.IsRunning && !isLunar;
        if (Pass.IsRunning) lblSeasonTime.To(Pass.Season.End);
        else if (!isLunar && Pass.IsShown) lblSeasonTime.To(Pass.Removal);
        else lblSeasonTime.lblTime.Text = wasRunning ? Texts.Get("event_end") : Stopped;
        wasRunning |= Pass.IsRunning;
    }

    void ShowSteps(EventPass pass)
    {
        var rows = listBattlePassCell;
        int current = pass.CurrentStep;
        bool canClaim = pass.CheckCanOpenGift(current);
        while (rows.Count < pass.Steps.Count) rows.Add(rows[0].Copy(rows[0].Node.Parent));
        for (int i = 0; i < pass.Steps.Count; i++) rows[i].SetData(pass, i, canClaim && i == current);
        if (shown != (current, canClaim) && current >= ScrollsFrom) Run(ScrollToDayGift(rows[current - 1].Node));
        shown = (current, canClaim);
    }

    /// <summary>Scrolls to a row, once all have their places. Coming from the list's end, it stops at the upper edge.</summary>
    IEnumerator<Wait> ScrollToDayGift(Node target)
    {
        yield return Wait.Frame;
        var list = target.GetAbove<ScrollList>()!;
        list.Show(listBattlePassCell[^1].Node);
        list.Show(target);
    }

    public void ClaimListItem()
    {
        if (Pass.ClaimAll() is { Count: > 0 } prizes) Main.ShowPopupClaimItemNEW(prizes, CurrencySource.LunarNewYear);
    }

    public void ShowPopupBuyPass() => SeasonPage.Open("PopupBuyBattlePass", Pass);
    public void ShowCandleShop() => SeasonPage.Open("PopupCandleShop", Pass);
    public void ShowPopupPlay() => Main.ShowKnifeGame(Pass);
}
