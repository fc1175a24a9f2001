namespace Grimhold;

/// <summary>The one way to ads. What becomes of an ad is told to whoever asked for it, and to nobody else.</summary>
public static class MaxMediationHelper
{
    const string Key = "ads_as_payment";

    static IAds Ads => Platform.Now.Ads;

    /// <summary>
    /// Tells whether the player has switched ads off: what a picture would pay comes without it, and none is shown between battles.
    /// </summary>
    public static bool PaysAtOnce
    {
        get => Prefs.GetInt(Key) == 1;
        set => Prefs.SetInt(Key, value ? 1 : 0);
    }

    // ---------------------------------------------------------------- for a reward

    public static void LoadRewardedAd() => Ads.Load(AdUnit.Rewarded);

    public static bool IsRewardedReady() => PaysAtOnce || Ads.IsReady(AdUnit.Rewarded);

    /// <summary>
    /// Calls exactly one of the two, once: reward when the ad was seen to its end, else missed. That there is no ad, or that it
    /// does not play, the player has been told by then. Counts the ad for the statistics and, if its place has a name there, the analytics.
    /// </summary>
    public static void ShowRewaredAd(AdsSource? source, Action reward, Action? missed = null)
    {
        if (PaysAtOnce) Pay(source, reward);
        else if (IsRewardedReady())
        {
            Analytics.Log("ads_show");
            Show(AdUnit.Rewarded, end =>
            {
                if (end == AdNotice.DisplayFailed) Main.ShowAlertVideoAds().ShowErrorLoadingAds();
                if (end == AdNotice.RewardReceived) Pay(source, reward);
                else missed?.Invoke();
            });
        }
        else
        {
            Analytics.Log("ads_not_available");
            Main.ShowAlertAutoHide(Texts.Get("ads_not_available"));
            missed?.Invoke();
        }
    }

    /// <summary>Tells whether ShowAnyAd has an ad to show.</summary>
    public static bool IsAnyReady() => IsRewardedReady() || Ads.IsReady(AdUnit.Interstitial);

    /// <summary>Shows an ad as ShowRewaredAd does; but where no rewarded ad is ready, one from between two screens pays, too.</summary>
    public static void ShowAnyAd(AdsSource source, Action reward, Action? missed = null)
    {
        if (IsRewardedReady() || !Ads.IsReady(AdUnit.Interstitial))
        {
            LoadInterstitialAd();
            ShowRewaredAd(source, reward, missed);
            return;
        }
        Show(AdUnit.Interstitial, end =>
        {
            LoadInterstitialAd();
            if (end != AdNotice.Hidden) missed?.Invoke();
            else
            {
                Analytics.Log("Inter_Ads_Successed");
                Pay(source, reward);
            }
        });
    }

    static void Pay(AdsSource? source, Action reward)
    {
        // Some screens ask for gems in place of ads when there were many today.
        if (Save._gameStatsDBModel is { } statistics)
        {
            statistics.todayAdsReward++;
            statistics.totalAdsReward++;
            Save.SaveGameStats();
        }
        if (source is { } place) FireBaseReportManager.GetInstance().AdsViewed(place);
        reward();
    }

    // ---------------------------------------------------------------- between two screens

    public static void LoadInterstitialAd() => Ads.Load(AdUnit.Interstitial);

    /// <summary>Shows an ad between two screens. False if there is none. MainController.ShowAds decides when it is time for one.</summary>
    public static bool ShowInterstitialAd()
    {
        if (PaysAtOnce) return false;
        bool isReady = Ads.IsReady(AdUnit.Interstitial);
        if (isReady) Show(AdUnit.Interstitial, _ => LoadInterstitialAd());
        else LoadInterstitialAd();
        return isReady;
    }

    /// <summary>Shows an ad, and reports the first thing that ends this showing.</summary>
    static void Show(AdUnit unit, Action<AdNotice> ended)
    {
        var ads = Ads;
        ads.Noticed += Hear;
        ads.Show(unit);

        void Hear(AdUnit of, AdNotice notice)
        {
            if (of != unit || notice is AdNotice.Loaded or AdNotice.LoadFailed) return;
            ads.Noticed -= Hear;
            ended(notice);
        }
    }

    // ---------------------------------------------------------------- the banner

    public static void LoadBannerAd() => Ads.Load(AdUnit.Banner);
    public static void ShowBanner() => Ads.Show(AdUnit.Banner);
}
