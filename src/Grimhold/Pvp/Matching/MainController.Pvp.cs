namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Seconds that the gate waits for the season.</summary>
    const float SeasonComes = 3;

    Routine? enteringPvp;

    /// <summary>Opens the duels. Every way to them leads through here: it wants progress, an account, a network and a season.</summary>
    [Opens(GameDataManager.PVPScene)]
    public void GoToPvp()
    {
        if (FeatureLockData.Of("Pvp") is { IsLocked: true } locked) ShowAlert("", locked.Condition);
        else if (!PvpAPIManager.HasAccount)
        {
            ShowPopupProfile();
            ShowAlert("", Texts.Get("sign_in_pvp"));
        }
        else if (!OstrelHelper.checkInternetAvail()) ShowAlert("", Texts.Get("pvp_offline_text"));
        else if (enteringPvp is not { IsRunning: true }) enteringPvp = Run(EnterSeason());
    }

    /// <summary>
    /// Enters the duels once the season is there. Who has only just signed in holds none yet, and should not have to tap twice.
    /// The server tells of no season but the one that runs: if that is over here, the player's clock is wrong.
    /// </summary>
    IEnumerator<Wait> EnterSeason()
    {
        var (standing, server) = (PvpManager.GetInstance(), PvpAPIManager.GetInstance());
        var known = standing.seasonInfoModel;
        standing.GetSessionData();
        if (!standing.HasSeason)
        {
            double limit = GameTime.Real + SeasonComes;
            ShowPopupLoading(true);
            yield return Wait.Until(() => !server.IsAskingForSeason || GameTime.Real > limit);
            ShowPopupLoading(false);
        }
        if (standing.HasSeason) goToScecen(GameDataManager.PVPScene);
        else ShowAlert("", Texts.Get(standing.Season.isEnd && standing.seasonInfoModel != known ? "pvp_wrong_clock" : "pvp_no_server"));
    }

    public void ShowPopupBuyPunch() => PopupManager.Open("PopupSystemPVPPunchPack");
}
