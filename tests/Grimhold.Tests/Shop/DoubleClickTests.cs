namespace Grimhold.Tests;

public class DoubleClickTests : GameTest
{
    /// <summary>Other goods, the next cannon: the second click would pay for what comes after them.</summary>
    [Theory]
    [InlineData("btnReset", "tap tabShop", "wait 0.7", "tap btnMarket")]
    [InlineData("btnUnlock", "tap tabUpgrade")]
    [InlineData("btnUnlockVipToken", "tap tabUpgrade")]
    public void PaysOnceForWhatNobodyHasSeenYet(string button, params string[] way)
    {
        Do("progress 20 5 1 2 3 4 cannon1");
        Player.diamond = Player.goldenStar = 5000;
        Player.money = Player.reSearchPoint = 1e9;
        Do([.. way, "wait 0.7"]);
        int payments = 0;
        var paid = Wallet.Changed;
        paid += () => payments++;
        for (int i = 0; i < 2; i++)
        {
            Pointer.Tap(Widget(button));
            Play(0.2);
        }
        Assert.Equal(1, payments);
        Play(0.6);
        Pointer.Tap(Widget(button));
        Play(0.2);
        Assert.Equal(2, payments);
    }

    /// <summary>A question opens with its yes below the finger, and below a popup that closes lies what can be bought or taken.</summary>
    [Theory]
    [InlineData("PackRow/btnBuy#1", "tap tabShop", "wait 0.7", "tap linkRiches")]
    [InlineData("PopupLootBoxInfo/btnClose", "tap tabShop", "wait 0.7", "tap btnChests", "wait 0.7", "tap btnInfo#1")]
    public void PaysAndTakesNothingThatTheFirstClickHasBroughtUnderTheFinger(string button, params string[] way)
    {
        Do(["progress 20 5", .. way, "wait 0.7"]);
        var before = Owned();
        var at = Pointer.PixelOf(Widget(button));
        foreach (double gap in new[] { 0.05, 0.3, 1 })
        {
            Pointer.Tap(at);
            Play(gap);
        }
        Assert.Equal(before, AfterRestart(Owned));

        static (int, int) Owned() => (IAPStoreManager.GetInstance().listIapStoreDBModel.Count, Player.coinLootBox);
    }
}
