namespace Grimhold;

public sealed partial class SplashController
{
    /// <summary>Begins a new day if the date is a new one.</summary>
    public static void CheckDailyLogin(DateTime timeNow)
    {
        bool isFirst = IsNew || string.IsNullOrEmpty(Player.lastTimePlay);
        if (!Clock.TryRead(Player.lastTimePlay, out var last)) last = timeNow;
        Player.stamina = isFirst ? MainController.MostStamina : Math.Min(Player.stamina, MainController.MostStamina);
        Days.GetInstance().Resume(timeNow, isFirst ? null : last);
    }
}
