namespace Grimhold;

/// <summary>The popup for a player whose hunts of the day are used up: gems bring them all back, an ad brings one.</summary>
public sealed class PopupBossHunterMaxDailyUI : Component
{
    public PriceUI btnReset;
    public Button btnAds;
    public Label lblAdsNotes;

    protected override void OnEnabled()
    {
        btnReset.Show(DailyHunts.ResetPrice);
        lblAdsNotes.Text = Texts.Format("ads_left_count", DailyHunts.AdsLeft);
        btnAds.IsInteractable = DailyHunts.AdsLeft > 0;
    }

    public void ResetDailyPlay() => Main.AskToPay(Reset, DailyHunts.ResetPrice);

    void Reset()
    {
        if (DailyHunts.BuyReset()) SetOut();
    }

    public void ShowAdsPlay()
    {
        if (!DailyHunts.AreUsedUp) SetOut(); // another day has begun
        else if (DailyHunts.AdsLeft > 0) MaxMediationHelper.ShowRewaredAd(null, AdsFinised);
    }

    void AdsFinised()
    {
        DailyHunts.CountAd();
        SetOut();
    }

    void SetOut()
    {
        if (!IsGone) this.CloseOwnPopup();
        BossSceneControl.instance?.PlayBossHunter();
    }

    public void BeComeVip()
    {
        this.CloseOwnPopup();
        Main.ShowPopupSubscribe();
    }
}
