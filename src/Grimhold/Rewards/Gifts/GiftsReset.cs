namespace Grimhold;

sealed class GiftsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Prefs.SetInt("DailyGiftLogin", 1);
        Prefs.SetInt("VipUserDailyGift", 1);
        Prefs.SetInt("AdsDailyGift", 1);
        if (isFirst) Player.loginDay = 1;
        LoginDBAccess.SetLoginClaim(true);
    }
}
