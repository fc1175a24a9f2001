namespace Grimhold;

public sealed partial class MainController
{
    const string GiftsOfAMonth = "PopupGiftList";

    public void ShowPopup7DayGift() => PopupManager.Open("Popup7dayGift");
    public void ShowPopupLoginCalendar() => PopupManager.Open("PopupSystemDailyGift");

    /// <summary>
    /// Opens the gifts of the day: a new player's first week, his calendar, and after its last day the list that never ends. They share the
    /// day's claim.
    /// </summary>
    [Opens(GiftsOfAMonth)]
    public void ShowPopupGifts()
    {
        if (Player.gift7day < LoginCalendar.FirstWeek) ShowPopup7DayGift();
        else if (!LoginCalendar.IsOver) ShowPopupLoginCalendar();
        else PopupManager.Open(GiftsOfAMonth);
    }
}
