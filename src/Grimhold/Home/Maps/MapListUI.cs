namespace Grimhold;

/// <summary>A card for each zone, side by side. It comes back at the card that was in the middle, or whose zone was played last.</summary>
public sealed class MapListUI : Component
{
    const float Far = 0.7f;

    public Carousel _worldScroll;
    public List<MapSelectorCell> mapCell;

    protected override void OnEnabled()
    {
        for (int i = 0; i < mapCell.Count; i++) mapCell[i].Show(new(i + 1));
        _worldScroll.GoTo(GameStageManager.GetInstance().curZonePlay - 1, 0);
        UpdateCellScale();
    }

    /// <summary>Switches cards on near the middle and off far from it, so that pictures are not loaded which nobody sees.</summary>
    public void UpdateCellScale()
    {
        for (int i = 0; i < mapCell.Count; i++)
        {
            mapCell[i].Node.IsOn = Math.Abs(i - _worldScroll.CurrentPage) <= 2;
            mapCell[i].SetScale(_worldScroll.ScaleOf(i, Far));
        }
    }

    public void OnScollSnappedToItem(int card) => GameStageManager.GetInstance().curZonePlay = card + 1;
}
