namespace Grimhold;

/// <summary>The road through a city: the maps of its zones, one above the other.</summary>
public sealed class MapController : Component
{
    public ScrollList scrollRect;
    /// <summary>The maps of the city's zones, from the bottom up.</summary>
    public List<MapZoneUI> listStageMap;

    public Zone ZoneInView =>
        listStageMap[Math.Clamp((int)MathF.Round(scrollRect.VerticalPosition * (listStageMap.Count - 1)), 0, listStageMap.Count - 1)].Zone;

    public void ShowCity(int city)
    {
        for (int i = 0; i < listStageMap.Count; i++) listStageMap[i].UpgradeMapDataWithZone(new(city * StagePlace.CityZones + i + 1));
        SnapTo(StagePlace.Next.City == city ? StagePlace.Next : listStageMap[0].Zone.Stage(1));
    }

    /// <summary>Moves the road to a stage. A zone's map is as high as the view: it is shown whole, and the stage with it.</summary>
    public void SnapTo(StagePlace stage) => scrollRect.VerticalPosition = (stage.Page - 1f) / (listStageMap.Count - 1);
}
