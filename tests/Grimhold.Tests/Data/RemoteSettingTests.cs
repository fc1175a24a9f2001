/*
 * Checks how settings fetched from a remote source reach the static fields of Remote: the defaults
 * before an answer, the answer after World.Restart, and a sale that checkEvent derives from the
 * clock.
 */
namespace Grimhold.Tests;

public class RemoteSettingTests : ProfileTest
{
    [Fact]
    public void StandardsHoldFromTheFirstMoment()
    {
        Assert.Equal((20, true, false), (Remote.speedUpLevel, Remote.speedX2, Remote.bannerAds));
        Assert.Equal(Enumerable.Repeat(5, 10), Remote.listNumbLuckySpinByZone);
        Assert.Equal((9, 7), (Remote.listHeroUnlock[7], Remote.listWeaponUnlock[25]));
    }

    [Fact]
    public void AnAnswerHoldsForLaterStartsAndBadPartsAreLeftOut()
    {
        // Only the readable pieces survive: "1#x#3" becomes [1, 3], and "bad" and "3" drop out of
        // the hero pairs. The weapon list is not in the answer and keeps its 14 entries.
        Remote.HandleRemoteSettings(new Dictionary<string, string>
        {
            ["SpeedUpLevel"] = "7",
            ["NumbLuckySpinByZone"] = "1#x#3",
            ["SaleOff"] = "2",
            ["bannerAds"] = "2",
            ["heroUnlockZone"] = "1#1;2#2;bad;3"
        });
        World.Restart();
        Assert.Equal((7, true, false), (Remote.speedUpLevel, Remote.saleOff, Remote.bannerAds));
        Assert.Equal([1, 3], Remote.listNumbLuckySpinByZone);
        Assert.Equal([(1, 1), (2, 2)], Remote.listHeroUnlock.Select(u => (u.Key, u.Value)));
        Assert.Equal(14, Remote.listWeaponUnlock.Count);
    }

    [Theory]
    [InlineData(21, 0)]
    [InlineData(22, 20)]
    [InlineData(23, 20)]
    [InlineData(24, 0)]
    public void VipsHaveTwoDaysInAugust(int day, float percent)
    {
        Clock.Set(new(2027, 8, day, 12, 0, 0));
        // Starting from 5 proves that checkEvent also writes 0 on the other days.
        Remote.vipPackSaleOff = 5;
        Remote.checkEvent();
        Assert.Equal(percent, Remote.vipPackSaleOff);
    }
}
