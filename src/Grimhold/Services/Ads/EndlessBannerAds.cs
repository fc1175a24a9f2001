namespace Grimhold;

/// <summary>The banner of the endless road, and of the battery saver that lies over it.</summary>
public sealed class EndlessBannerAds : BannerPlacement
{
    public static void ShowAdsOnSaveBattery()
    {
        if (!Remote.bannerAds || !OstrelHelper.checkInternetAvail()) return;
        MaxMediationHelper.LoadBannerAd();
        MaxMediationHelper.ShowBanner();
    }

    /// <summary>Hides the banner of the battery saver; the battle's own stays.</summary>
    public static void HideBannerAds()
    {
        if (!Scene.All<BannerPlacement>().Exists(place => place.isShowBanner)) Scene.Single<Platform>()?.Ads.HideBanner();
    }
}
