namespace Grimhold;

/// <summary>The way into the campaign on the Fight tab: the city, the stage that comes next, and how far the city is freed.</summary>
public sealed class GameModeCampaignHomeControl : Component
{
    public Label lblCityName, lblZone, lblStage, lblCityProgress;
    public ProgressBar imgCityProgress;
    public Node nightMareObj;

    protected override void OnEnabled()
    {
        ReloadUI();
        CallEvery(2, ShowMode, first: 2);
    }

    protected override void OnDisabled() => CancelCalls();

    void ReloadUI()
    {
        ShowMode();
        var next = StagePlace.Next;
        int inCity = next.Index - next.City * StagePlace.CityStages;
        lblCityName.Text = next.CityName;
        lblZone.Text = next.ZoneName;
        lblStage.Text = Texts.Format("stage_number", next.Index);
        lblCityProgress.Text = Texts.Format("city_progress", inCity, StagePlace.CityStages);
        imgCityProgress.Fill = inCity / (float)StagePlace.CityStages;
    }

    /// <summary>Shows by day or by night, after the map has changed it.</summary>
    void ShowMode() => nightMareObj.IsOn = Game.campaignPlayMode == CampaignPlayMode.Nightmare;

    /// <summary>Opens the map, or the first stage: who has not won anything yet has no use for a map.</summary>
    public void CampaignAction()
    {
        if (StagePlace.Cleared.Index == 0) QuickPlayAction();
        else GamePopupController.instance?.ShowPopupCampaignDetail();
    }

    public void QuickPlayAction() => StagePlace.Next.Open();
}
