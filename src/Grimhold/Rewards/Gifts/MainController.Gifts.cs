namespace Grimhold;

public sealed partial class MainController
{
    const string GiftsOfAMonth = "PopupGiftList";

    public void ShowPopup7DayGift() => PopupManager.Open("Popup7dayGift");
    public void ShowPopupLoginCalendar() => PopupManager.Open("PopupSystemDailyGift");

    /// <summary>
    /// Opens the gifts of the day: a new player's first week, his calendar, and after its last day the list that never ends. They share the
    /// day's claim. Whoever has just seen them finds them by himself, so they no longer come on their own.
    /// </summary>
    [Opens(GiftsOfAMonth)]
    public void ShowPopupGifts()
    {
        Prefs.SetInt("GameStartOver", 0);
        if (Player.gift7day < LoginCalendar.FirstWeek) ShowPopup7DayGift();
        else if (!LoginCalendar.IsOver) ShowPopupLoginCalendar();
        else PopupManager.Open(GiftsOfAMonth);
    }
}
