namespace Grimhold;

/// Ads. On a desktop they are pictures of our own.
public static class MaxMediationHelper
{
    const string Picture = "PopupAdPicture";

    /// Between two battles.
    public static void ShowInterstitialAd() => PopupManager.Open(Picture);

    public static bool IsRewardedReady() => Templates.Exists(Picture);

    /// Pays the screen that asks, once, when the picture was seen to its end.
    public static void ShowRewaredAd(Action earned) => PopupManager.Open(Picture)?.Get<AdPictureController>()!.Pay(earned);
}
