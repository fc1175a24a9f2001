namespace Grimhold;

/// <summary>
/// Makes room for the banner in a battle: if one may show, a strip along the upper edge, and the battle's controls move down.
/// </summary>
public abstract class BannerPlacement : Component
{
    const float After = 1;

    public Node _bannerObj;
    /// <summary>What stands in the strip until a banner has loaded.</summary>
    public CanvasGroup imgBanner;

    [NotCopied] public bool isShowBanner;

    IAds? ads;

    protected virtual bool MayShow => Player.removeAds == 0 && Remote.bannerAds && OstrelHelper.checkInternetAvail();

    protected override void OnStarted()
    {
        ads = Platform.Now.Ads;
        ads.Noticed += Hear;
        MaxMediationHelper.LoadBannerAd();
        CallLater(After, ShowAdsBanner);
    }

    protected override void OnDestroyed()
    {
        ads?.Noticed -= Hear;
        ads?.HideBanner();
    }

    void Hear(AdUnit unit, AdNotice notice)
    {
        if ((unit, notice) == (AdUnit.Banner, AdNotice.Loaded)) imgBanner.Alpha = 0;
    }

    void ShowAdsBanner()
    {
        if (!(_bannerObj.IsOn = isShowBanner = MayShow)) return;
        if (Hud?.Node.Box is { } hud)
        {
            float height = _bannerObj.Box!.Size.Y;
            hud.SizeDelta -= new Vector2(0, height);
            hud.Anchored -= new Vector2(0, height / 2);
        }
        MaxMediationHelper.ShowBanner();
    }
}
