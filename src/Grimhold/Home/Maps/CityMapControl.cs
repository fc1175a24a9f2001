namespace Grimhold;

/// <summary>
/// The roads of the cities, a page for each. A page is made when it is first needed, and is only on while it can be seen.
/// </summary>
public sealed class CityMapControl : Component
{
    public PageView _horizontalScrollSnap;
    public List<Node> listLevelCell;
    /// <summary>The template of a city's road.</summary>
    public MapController cityRoad;

    readonly Dictionary<int, MapController> roads = [];
    bool isJumping;

    public Zone ZoneInView => Road(_horizontalScrollSnap.CurrentPage).ZoneInView;

    public void GoTo(StagePlace stage)
    {
        isJumping = true; // past pages that nobody sees
        _horizontalScrollSnap.GoTo(stage.City, 0);
        isJumping = false;
        Show(stage.City, around: 0);
        Road(stage.City).SnapTo(stage);
    }

    public void OnSelectEventStartChange() => Show(_horizontalScrollSnap.CurrentPage, around: 1);
    public void OnSelectionChangeEventChange(int page) => Show(page, around: 1);
    public void OnSelectEventStartEnd(int page) => Show(page, around: 0);

    void Show(int page, int around)
    {
        if (isJumping) return;
        for (int city = 0; city < listLevelCell.Count; city++)
        {
            listLevelCell[city].IsOn = Math.Abs(city - page) <= around;
            if (listLevelCell[city].IsOn) Road(city);
        }
    }

    MapController Road(int city)
    {
        if (roads.TryGetValue(city, out var road)) return road;
        road = roads[city] = cityRoad.Copy(listLevelCell[city]);
        road.ShowCity(city);
        if (Node.IsActive) Run(PrepareNext());
        return road;
    }

    IEnumerator<Wait> PrepareNext()
    {
        do yield return Wait.FrameEnd;
        while (GameWindow.IsBusy);
        cityRoad.Node.CopyAhead();
    }
}
