/*
 * Opens the map popups by name, handing over the zone or city only when Open returns a component.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupLevelMap() => Open<PopupController>("PopupLevelMap");
    public void ShowPopupZoneLevels(int zone) => Open<LevelController>("PopupZoneLevels")?.SetZoneID(zone);
    public void ShowCity(int city) => Open<CityMapDetailUI>("PopupCityMap")?.ShowMapDetail(city);
}
