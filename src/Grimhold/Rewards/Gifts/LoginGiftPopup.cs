namespace Grimhold;

/// <summary>Opens the calendar's gift of the day, once after each start of the game and after midnight.</summary>
sealed class LoginGiftPopup : HomePopup
{
    public override int Order => Gift;
    public override bool IsDue => !FeatureLockData.Of("DailyGift").IsLocked && LoginCalendar.CanClaim && Prefs.GetInt("GameStartOver") == 1;

    public override void Show() => Main.ShowPopupGifts();
}
