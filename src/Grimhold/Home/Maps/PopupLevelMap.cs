namespace Grimhold;

/// <summary>The campaign as it is drawn, in two views: the road through a city, and a card for each zone that leads to its map.</summary>
public sealed class PopupLevelMap : Component
{
    public Label lblTitle, lblZone;
    public Toggle tgRoad;
    public CityMapControl road;
    public MapListUI zones;
    public Button btnPrev, btnNext;

    Zone titled;

    PageView Pages => road.Node.IsOn ? road._horizontalScrollSnap : zones._worldScroll;

    protected override void OnEnabled()
    {
        titled = default;
        ShowZone(StagePlace.Next);
    }

    public void ShowRoad(bool on) => (road.Node.IsOn, zones.Node.IsOn) = (on, !on);

    public void ShowZone(StagePlace stage)
    {
        tgRoad.Value = true;
        road.GoTo(stage);
    }

    public void SelectZone(MapSelectorCell card) => ShowZone(card.Zone.Id == StagePlace.Next.zoneID ? StagePlace.Next : card.Zone.Stage(1));

    public void PrevAction() => Pages.Previous();
    public void NextAction() => Pages.Next();

    /// <summary>Writes on the ribbon the city, and the zone, that lie in the middle.</summary>
    protected override void OnLateFrame()
    {
        btnPrev.IsInteractable = Pages.CurrentPage > 0;
        btnNext.IsInteractable = Pages.CurrentPage < Pages.PageCount - 1;
        var now = road.Node.IsOn ? road.ZoneInView : new Zone(Pages.CurrentPage + 1);
        if (now == titled) return;
        titled = now;
        lblTitle.Text = now.Stage(1).CityName;
        lblZone.Text = now.Name;
    }
}
