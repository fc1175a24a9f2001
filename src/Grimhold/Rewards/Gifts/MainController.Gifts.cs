namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopup7DayGift() => PopupManager.Open("Popup7dayGift");
    public void ShowPopupLoginCalendar() => PopupManager.Open("PopupSystemDailyGift");
}
