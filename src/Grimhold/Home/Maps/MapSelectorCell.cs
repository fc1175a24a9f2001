namespace Grimhold;

/// <summary>The card of a zone: a part of its map, its name, and how far the player has come in it.</summary>
public sealed class MapSelectorCell : Component
{
    /// <summary>How far apart the parts of a city's map lie that its zones show.</summary>
    const float PartsApart = 260;

    public Node _imgBG, lockObj;
    public Image imgMap;
    public Label lblName, lblStage, lblTotalStar;
    public Signal<MapSelectorCell> Selected { get; set; } = new();

    public Zone Zone { get; private set; }

    public void Show(Zone zone)
    {
        Zone = zone;
        imgMap.Sprite = zone.Map;
        imgMap.IsGrey = !zone.IsReached;
        lockObj.IsOn = !zone.IsReached;
        imgMap.Node.Y = (2 - zone.Stage(1).Page) * PartsApart;
        lblName.Text = zone.Name;
        lblStage.Text = $"{zone.StagesWon}/{StagePlace.ZoneStages}";
        lblTotalStar.Text = $"{(zone.IsReached ? zone.Stars : 0)}/{Zone.MostStars}";
    }

    public void SetScale(float scale) => _imgBG.Scale = new(scale);

    public void SelectZone()
    {
        if (Zone.IsReached) Selected.Raise(this);
    }
}
