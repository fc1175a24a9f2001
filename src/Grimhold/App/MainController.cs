namespace Grimhold;

/// <summary>
/// The component that lives through all scenes: it opens the shared popups, changes scenes, and counts what time brings the player.
/// </summary>
public sealed partial class MainController : Component
{
    public const int MostStamina = 100;
    const float Round = 90;

    /// <summary>The seconds that were played today, counted in rounds.</summary>
    public int timeOnline { get => Property.TryGetInt("TimeOnline"); set => Property.TrySetInt("TimeOnline", value); }

    /// <summary>How many battles could have shown an ad since the program began.</summary>
    public int numbAds;
    public int numbPlay;

    public static MainController GetInstance() => Persistent.Get<MainController>();

    protected override void OnCreated()
    {
        CallEveryReal(Round, IncreaseStamina, Round);
        CallEveryReal(1, WatchDay, 1);
    }

    /// <summary>A day waits for the end of an ad, which pays for what the day before had to offer.</summary>
    static void WatchDay()
    {
        if (Scene.Single<PopupAdPicture>() is not { IsShowing: true }) Days.Known?.Watch();
    }

    void IncreaseStamina()
    {
        if (PlayerManager._instance is null) return; // the start was refused, and only the start may open the save
        timeOnline += (int)Round;
        PassedTime.Known?.Save();
        if (GameDataManager.Known?.playerData is not { } profile || profile.playerdata.stamina >= MostStamina) return;
        profile.playerdata.stamina++;
        profile.SavePlayerData();
    }

    /// <summary>
    /// Closes what lies in front. True also if something else has used up the back key, or if it has no effect at the moment.
    /// </summary>
    public bool CloseCurrentPopup()
    {
        if (IsChangingScene || loadingPopup.OrNull() is { IsOn: true }) return true;
        if (PopupManager.Instance.Top is not { closesInLessons: true } && GameDataManager.Known is { } state)
        {
            if (state.onTutorial) return true;
            if (!state.canDissmissPopup) return state.canDissmissPopup = true;
        }
        return PopupManager.Instance.CloseTop();
    }

    /// <summary>Shows an ad between two battles: after every third one, once the player has come far enough for his group.</summary>
    public bool ShowAds()
    {
        if (Player.removeAds == 1) return false;
        bool isTooEarly = GamePlayerRefUtil.getUserGroup() switch
        {
            1 => Player.zoneID <= 6,
            2 => Player.zoneID <= 1 && Player.stageID <= 2,
            _ => Player.zoneID <= 1 && Player.stageID < 1
        };
        return !isTooEarly && numbAds++ % 3 == 0 && MaxMediationHelper.ShowInterstitialAd();
    }
}
