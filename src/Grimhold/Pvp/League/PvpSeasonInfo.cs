namespace Grimhold;

/// <summary>Shows the season's name and what is left of it. When it is over, the server is asked for the next.</summary>
public sealed class PvpSeasonInfo : Component
{
    const float AsksAgainAfter = 30;

    public Label lblSeasonName;
    public Countdown lblSeasonTime;
    public Color over = Color.White;

    protected override void OnStarted()
    {
        var standing = PvpManager.GetInstance();
        Watch(standing.Changed, Show);
        CallEveryReal(AsksAgainAfter, () => standing.GetSessionData()); // also at once: the season may have ended during a fight
    }

    void Show()
    {
        if (PvpManager.GetInstance().seasonInfoModel is not { } season) return;
        lblSeasonName.Term = season.name;
        var time = lblSeasonTime.lblTime;
        if (season.isEnd)
        {
            time.Text = Texts.Get("event_end");
            time.Tint = over;
        }
        else
        {
            time.Tint = Color.White;
            lblSeasonTime.To(season.End, seconds => Texts.Format("pvp_season_ends", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));
        }
    }

    public void SeasonEnded()
    {
        Show();
        PvpGamePlayControl.instance?.CheckSeason();
        PvpManager.GetInstance().GetSessionData();
    }
}
