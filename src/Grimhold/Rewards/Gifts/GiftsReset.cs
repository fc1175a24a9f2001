namespace Grimhold;

sealed class GiftsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        WeeklyGift.Waits.Value = true;
        if (VipMembership.IsVip) VipMembership.AreGemsLeft.Value = true;
        Property.SetInt("AdsDailyGift", 1); // no screen asks for it, but saves have it
        if (isFirst) Player.loginDay = 1;
        LoginDBAccess.SetLoginClaim(true);
        Prefs.SetInt("GameStartOver", 1);
    }
}
