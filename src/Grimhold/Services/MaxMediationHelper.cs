namespace Grimhold;

/// Ads. On a desktop they are pictures of our own.
public static class MaxMediationHelper
{
    /// Between two battles.
    public static void ShowInterstitialAd() => PopupManager.Open("PopupAdPicture");
}
