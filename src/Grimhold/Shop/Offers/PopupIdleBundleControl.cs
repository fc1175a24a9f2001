namespace Grimhold;

/// <summary>
/// The popup that sells double speed and tapping hands: more seconds for an ad, each once while it shows, or no end of them for money.
/// </summary>
public sealed class PopupIdleBundleControl : Component
{
    /// <summary>The row of one bank of time: what it holds, and what an ad adds.</summary>
    [Copied]
    public sealed class Offer
    {
        public Label lblTime;
        public Button btnAds;
    }

    const int SpeedSeconds = 180, TapSeconds = 120;

    public Offer speed, tapping;
    /// <summary>The button that sells the end of all counting.</summary>
    public Node bundle;

    protected override void OnEnabled()
    {
        ShowBanks();
        Promise(speed, Texts.Format("idle_speed_ad", SpeedSeconds));
        Promise(tapping, Texts.Format("idle_tap_ad", TapSeconds));

        void Promise(Offer offer, string text)
        {
            offer.btnAds.IsInteractable = bundle.IsOn && OstrelHelper.checkInternetAvail();
            offer.btnAds.Node.GetBelow<Label>()!.Text = text;
        }
    }

    public void X2SpeedAdsAction() => ShowAd(speed, () => IdleAidsRule.AddSpeed(SpeedSeconds));
    public void AutoTapAdsAction() => ShowAd(tapping, () => IdleAidsRule.AddTapping(TapSeconds));

    void ShowAd(Offer offer, Action pay) => MaxMediationHelper.ShowRewaredAd(AdsSource.Idle_Bundle, () =>
    {
        pay();
        if (this.OrNull() is null) return;
        offer.btnAds.IsInteractable = false;
        ShowBanks();
        offer.lblTime.Node.PunchScale(0.4f, 0.6f).Real();
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
    });

    void ShowBanks()
    {
        bundle.IsOn = !IAPStoreManager.GetInstance().CheckIAPPackage(IdleAidsRule.Bundle);
        Show(speed, X2SpeedDBAccess.instance?.numbTimeCounter ?? TimeBank.Read(GameConstant.X2SPEED_SAVE_KEY));
        Show(tapping, AutotapControl.instance?.numbTimeCounter ?? TimeBank.Read(GameConstant.AUTO_TAB));

        static void Show(Offer offer, int seconds) =>
            offer.lblTime.Text = seconds >= TimeBank.Unlimited ? Texts.Get("unlimited") : OstrelHelper.ForMatTimeCounterPVPSeason(seconds);
    }
}
