/*
 * Opens the popup of the daily tasks by its name.
 */
namespace Grimhold;

public sealed partial class MainController
{
    const string DailyEvents = "PopupEvent";

    [Opens(DailyEvents)]
    public void ShowPopupEvent() => PopupManager.Open(DailyEvents);
}
