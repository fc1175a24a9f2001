/*
 * Opens the lunar event's popup directly by its template name.
 */
namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupLunarEventDetail() => PopupManager.Open("PopupSystemLunarEventDetail");
}
