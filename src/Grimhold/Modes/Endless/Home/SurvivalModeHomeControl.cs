namespace Grimhold;

/// <summary>The plate on the Fight tab that leads to the endless road, or says when it opens.</summary>
public sealed class SurvivalModeHomeControl : Component
{
    public Label lblNumbKm, lblRP, lblTimePlay, lblUnlock;
    public Node lockObj;
    /// <summary>The part with all that is told of the run.</summary>
    public Node timeEndless;
    /// <summary>The run's numbers, and the word in their place while prizes wait.</summary>
    public Node run, lblOver;
    /// <summary>The run's time and research points, of which there are none before the first step.</summary>
    public Node begun;
    public RoundClock roundClock;

    static int Needed => new StagePlace(Remote.endlessZoneID, Remote.endlessStageID).Index;
    static bool isUnlock => StagePlace.Cleared.Index >= Needed;

    protected override void OnCreated() => Watch(EndlessManager.GetInstance().Changed, ReloadUI);

    public void ReloadUI()
    {
        if (!Remote.endlessMode) Node.IsOn = false;
        (lockObj.IsOn, timeEndless.IsOn) = (!isUnlock, isUnlock);
        lblUnlock.Text = Texts.Format("level_unlock", Needed);
        if (!isUnlock) return;
        lblOver.IsOn = roundClock.CheckCounterTime();
        run.IsOn = !lblOver.IsOn;
        lblNumbKm.Text = Texts.Format("endless_km", EndlessManager.Row.lastKmGo);
        begun.IsOn = EndlessManager.Row.timePlay > 0;
        lblTimePlay.Text = OstrelHelper.ForMatTimeCounterPVPSeason(EndlessManager.Row.timePlay);
        lblRP.Text = OstrelHelper.FormatNumber(Math.Floor(EndlessManager.GetInstance().PrestigeValue));
    }

    public void SurvivalAction()
    {
        if (isUnlock) GamePopupController.instance?.ShowPopupNewEndless();
        else Main.ShowAlert("", lblUnlock.Text);
    }
}
