namespace Grimhold.Tests;

public class RemoteSettingTests : GameTest
{
    static RemoteSettingSaveGame Settings => RemoteSettingSaveGame.GetInstance();

    [Fact]
    public void StandardsHoldFromTheFirstMoment()
    {
        Assert.Equal((20, true, false), (Settings.speedUpLevel, Settings.speedX2, Settings.saleOff));
        Assert.Equal(Enumerable.Repeat(5, 10), Settings.listNumbLuckySpinByZone);
        Assert.Equal((9, 7), (Settings.listHeroUnlock[7], Settings.listWeaponUnlock[25]));
    }

    [Fact]
    public void AnAnswerHoldsForLaterStartsAndBadPartsAreLeftOut()
    {
        Settings.HandleRemoteSettings(new Dictionary<string, string>
        {
            ["SpeedUpLevel"] = "7",
            ["NumbLuckySpinByZone"] = "1#x#3",
            ["SaleOff"] = "2",
            ["bannerAds"] = "2",
            ["heroUnlockZone"] = "1#1;2#2;bad;3"
        });
        World.Restart();
        Assert.Equal((7, true, false), (Settings.speedUpLevel, Settings.saleOff, Settings.bannerAds));
        Assert.Equal([1, 3], Settings.listNumbLuckySpinByZone);
        Assert.Equal([(1, 1), (2, 2)], Settings.listHeroUnlock.Select(u => (u.Key, u.Value)));
        Assert.Equal(14, Settings.listWeaponUnlock.Count);
    }
}
