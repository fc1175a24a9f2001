namespace Grimhold;

sealed class GiftsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        WeeklyGift.Waits.Value = true;
        Property.SetInt("VipUserDailyGift", 1);
        Property.SetInt("AdsDailyGift", 1);
        if (isFirst) Player.loginDay = 1;
        LoginDBAccess.SetLoginClaim(true);
        Prefs.SetInt("GameStartOver", 1);
    }
}
