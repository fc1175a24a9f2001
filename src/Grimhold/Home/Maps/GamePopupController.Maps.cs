namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupCampaignDetail() => Open<PopupController>("PopupSystemCampaignDetail");
    public void ShowCity(int city) => Open<CityMapDetailUI>("PopupCityMap")?.ShowMapDetail(city);
}
