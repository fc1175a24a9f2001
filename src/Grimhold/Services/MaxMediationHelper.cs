namespace Grimhold;

/// <summary>Ads. On a desktop they are pictures of our own, which pay whoever asked for one.</summary>
public static class MaxMediationHelper
{
    const string Key = "ads_as_payment";

    /// <summary>The player's wish: what a picture would pay comes without it, and none is shown between battles.</summary>
    public static bool PaysAtOnce
    {
        get => Prefs.GetInt(Key) == 1;
        set => Prefs.SetInt(Key, value ? 1 : 0);
    }

    /// <summary>One at a time.</summary>
    public static bool IsRewardedReady() => Scene.Single<PopupAdPicture>() is null;

    /// <summary>The reward comes once, when the picture was seen to its end.</summary>
    public static void ShowRewaredAd(Action reward)
    {
        if (PaysAtOnce) Pay();
        else if (IsRewardedReady()) PopupManager.Open("PopupAdPicture")?.Get<PopupAdPicture>()!.Promise(Pay);

        void Pay()
        {
            Count();
            reward();
        }
    }

    /// <summary>Some screens ask for gems in place of ads when there were many today.</summary>
    static void Count()
    {
        if (Save._gameStatsDBModel is not { } statistics) return;
        statistics.todayAdsReward++;
        statistics.totalAdsReward++;
        Save.SaveGameStats();
    }

    /// <summary>Between two battles.</summary>
    public static void ShowInterstitialAd()
    {
        if (!PaysAtOnce && IsRewardedReady()) PopupManager.Open("PopupAdPicture");
    }
}
