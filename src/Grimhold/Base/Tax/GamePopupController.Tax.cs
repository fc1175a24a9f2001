/*
 * Opens the two tax popups by name, each as a plain PopupController.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    const string CityTax = "PopupCityTax";

    [Opens(CityTax)]
    public void ShowPopupCityTax() => Open<PopupController>(CityTax);

    public void ShowPopupTotalTax() => Open<PopupController>("PopupTotalTax");
}
