namespace Grimhold;

/// <summary>The gift of the day, once after each start of the game.</summary>
sealed class LoginGiftPopup : HomePopup
{
    const int FromStage = 5;

    public override int Order => Gift;
    public override bool IsDue => StagePlace.Cleared.Index >= FromStage && LoginDBAccess.GetLoginClaim() && Prefs.GetInt("GameStartOver") == 1;

    public override void Show()
    {
        Prefs.SetInt("GameStartOver", 0);
        MainController.GetInstance().ShowPopupLoginCalendar();
    }
}
