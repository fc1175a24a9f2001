namespace Grimhold.Tests;

public class AirdropPopupTests : ItemTest
{
    static PopupAirdropControl Popup => Scene.Single<PopupAirdropControl>()!;

    void Open()
    {
        Button(Supply).face.Click();
        Frame();
    }

    [Theory]
    [InlineData(10, 20)]
    [InlineData(31, 0)]
    [InlineData(-7200, 30)] // the clock was set back
    [InlineData(null, 0)]
    public void TheNextOneWaitsHalfAMinute(int? secondsAgo, int waits)
    {
        Property.SetText("timeUsesdAirdrop", secondsAgo is { } ago ? Clock.Write(Clock.Device.AddSeconds(-ago)) : "no time");
        Open();
        Assert.Equal(waits / 30f, Popup.imgCover.Fill, 0.04f);
        Assert.Equal((waits == 0, waits == 0), (Popup.btnCash.IsInteractable, Popup.btnAds.IsInteractable));
        Play(waits * 1.1, 20);
        Assert.Equal((true, true, ""), (Popup.btnCash.IsInteractable, Popup.btnAds.IsInteractable, Popup.lblTimeCounter.Text));
    }

    [Theory]
    [InlineData("btnCash", 0, 988)]
    [InlineData("btnCash", 1, 1000)]
    [InlineData("btnAds", 0, 1000)]
    public void EachWayToCallItIsRememberedInTheNextBattle(string button, int owned, int gems)
    {
        MaxMediationHelper.PaysAtOnce = true;
        Own(Supply, owned);
        Open();
        Do("wait 0.5", $"tap PopupAirdrop/{button}", "expect SupplyPlane", "wait until not PopupAirdrop");
        Assert.Equal((gems, 0), Saved(Supply));

        Fight("6 1");
        Open();
        Assert.False(Popup.btnCash.IsInteractable);
    }

    /// <summary>The game is closed while the balloon is in the air.</summary>
    [Fact]
    public void ACrateThatWasPaidForComesAgainUntilItIsOpened()
    {
        Open();
        Do("wait 0.5", "tap PopupAirdrop/btnCash", "expect SupplyPlane");
        Restart();
        Do("stage 6 1", "wait until SupplyCrate", "wait 6", "tap SupplyCrate", "wait until PopupAirDropClaim");
        Restart();
        Do("stage 6 1", "wait 12", "expect not SupplyCrate");
    }

    [Fact]
    public void TheNextOneOfABattleIsDearerAndComesAsSoonAsTheWaitIsOver()
    {
        Open();
        Do("wait 0.5", "tap PopupAirdrop/btnCash", "wait 1");
        Open();
        Assert.False(Popup.btnCash.IsInteractable);
        Do("wait 31", "tap PopupAirdrop/btnCash");
        Assert.Equal((964, 0), Saved(Supply));
    }

    [Fact]
    public void ItIsNotLeftBehindTheResult()
    {
        Open();
        GamePopupInGameController.instance!.ShowPopupLose();
        Do("expect PopupLose", "expect not PopupAirdrop");
    }
}
