namespace Grimhold;

/// <summary>More seconds of double speed or of tapping hands for an ad: each once while it shows.</summary>
public sealed class PopupIdleBundleControl : Component
{
    /// <summary>One bank: what it holds, and what an ad adds.</summary>
    [Copied]
    public sealed class Offer
    {
        public Label lblTime;
        public Button btnAds;
    }

    const int SpeedSeconds = 180, TapSeconds = 120;

    public Offer speed, tapping;

    protected override void OnEnabled()
    {
        Promise(speed, Texts.Get("idle_speed_ad"), SpeedSeconds);
        Promise(tapping, Texts.Get("idle_tap_ad"), TapSeconds);
        ShowBanks();

        static void Promise(Offer offer, string text, int seconds)
        {
            offer.btnAds.IsInteractable = true;
            offer.btnAds.Node.GetBelow<Label>()!.Text = string.Format(text, seconds);
        }
    }

    public void X2SpeedAdsAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.Idle_Bundle, () =>
    {
        if (X2SpeedDBAccess.instance is { } bank) bank.AddX2Time(SpeedSeconds);
        else TimeBank.AddToSave(GameConstant.X2SPEED_SAVE_KEY, SpeedSeconds);
        ShowPaid(speed);
    });

    public void AutoTapAdsAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.Idle_Bundle, () =>
    {
        if (AutotapControl.instance is { } bank) bank.AddTabTime(TapSeconds);
        else TimeBank.AddToSave(GameConstant.AUTO_TAB, TapSeconds);
        ShowPaid(tapping);
    });

    void ShowPaid(Offer offer)
    {
        offer.btnAds.IsInteractable = false;
        ShowBanks();
        offer.lblTime.Node.PunchScale(0.4f, 0.6f).Real();
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
    }

    void ShowBanks()
    {
        Show(speed, X2SpeedDBAccess.instance?.numbTimeCounter ?? TimeBank.Read(GameConstant.X2SPEED_SAVE_KEY));
        Show(tapping, AutotapControl.instance?.numbTimeCounter ?? TimeBank.Read(GameConstant.AUTO_TAB));

        static void Show(Offer offer, int seconds) => offer.lblTime.Text = OstrelHelper.ForMatTimeCounter(seconds);
    }
}
