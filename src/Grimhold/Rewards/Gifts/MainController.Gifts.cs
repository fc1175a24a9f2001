namespace Grimhold;

public sealed partial class MainController
{
    const string LoginCalendar = "PopupSystemDailyGift";

    [Opens(LoginCalendar)]
    public void ShowPopupLoginCalendar() => PopupManager.OpenKept(LoginCalendar);

    public void ShowPopup7DayGift() => PopupManager.OpenKept("Popup7dayGift");
}
