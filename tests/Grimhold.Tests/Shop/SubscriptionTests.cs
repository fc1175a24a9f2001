namespace Grimhold.Tests;

public class SubscriptionTests : ShopTest
{
    static ZombieSubscriptionManager Subscriptions => ZombieSubscriptionManager.GetInstance();

    /// <summary>Claims the day's gift of a subscription; false if none waits.</summary>
    bool Claim(int page)
    {
        Main.ShowPopupVipPage(page);
        Play(0.3);
        bool waits = Widget($"popupSub{page}").GetBelow<PopupSubDetailUI>()!.btnClaimDaily is { IsInteractable: true, Node.IsOn: true };
        if (waits) Do($"tap popupSub{page}/btnClaimDaily");
        CloseAll();
        return waits;
    }

    [Fact]
    public void AMonthPaysEachOfItsDaysOnceAndThenEnds()
    {
        Do("progress 4 6");
        var gems = Player.diamond;
        var tokens = Player.goldenStar;
        var research = Player.reSearchPoint;
        Buy(10001);
        CloseAll();
        Assert.Equal((gems + 100, tokens + 20, 4, 4), (Player.diamond, Player.goldenStar, KeysOf(12), KeysOf(13)));
        Assert.Equal((10f, 10, 100f, 2, 1),
            (Subscriptions.GetPercentBonusCoins(), Subscriptions.GetBossTicketBonus(), Subscriptions.GetCashBonus(),
                Subscriptions.GetCurrentDailyBonus(), Subscriptions.GetSubPage()));
        Assert.True(Claim(2));
        Assert.Equal((gems + 192, research + 373161), (Player.diamond, Player.reSearchPoint));

        for (int day = 1; day < 30; day++)
        {
            gems = Player.diamond;
            if (day % 10 == 0) Restart(away: TimeSpan.FromDays(1));
            else Pass(TimeSpan.FromDays(1));
            Assert.Equal((day, gems + 100), (day, Player.diamond));
            Assert.True(Claim(2), $"day {day}");
            Assert.Empty(Subscriptions.Claim(Subscriptions.OfPack(10001)));
        }
        Assert.Equal((tokens + 20 + 30 * 15, 4 + 30 * 3), (Player.goldenStar, KeysOf(12)));

        gems = Player.diamond;
        Pass(TimeSpan.FromDays(1));
        Assert.Equal((gems, 0f, false), (Player.diamond, Subscriptions.GetPercentBonusCoins(), Claim(2)));
        Restart();
        Restore();
        Assert.Equal((gems, 0f), (Player.diamond, Subscriptions.GetPercentBonusCoins()));
    }

    [Fact]
    public void AClockSetBackAndForthPaysNoDayTwice()
    {
        Do("progress 4 6");
        Buy(10001);
        Buy(5000);
        CloseAll();
        BossTicketDBAssetData.SetBossTicket(0);
        Pass(TimeSpan.FromDays(1));
        Assert.True(Claim(2) && VipMembership.GetInstance().ClaimGems());
        var (gems, tickets) = (Player.diamond, BossTicketDBAssetData.GetBossTicket());
        Assert.Equal(5 + 10, tickets);
        foreach (int days in new[] { -1, 1 })
        {
            Pass(TimeSpan.FromDays(days));
            Assert.Equal((gems, tickets, false, false),
                (Player.diamond, BossTicketDBAssetData.GetBossTicket(), Claim(2), VipMembership.GetInstance().ClaimGems()));
        }
    }

    [Fact]
    public void TheStoreHasTheLastWordButNotAboutALaterTime()
    {
        Do("progress 4 6");
        Buy(10000);
        Subscriptions.CheckSubScription(new("grimhold.subscription1", Clock.Now));
        Assert.Equal(0, AfterRestart(() => Subscriptions.GetPercentBonusCoins()));
        Do("scene HomeScene2", "wait 1.2");
        Assert.Equal(5, Subscriptions.GetPercentBonusCoins());
        Assert.Empty(SaveAudit.Differences());

        // The store remembers only the week that is over; the server gives another.
        Restart(away: TimeSpan.FromDays(9));
        Do("lost grimhold.subscription1");
        Restore();
        Restart();
        Do("scene HomeScene2", "wait 1.2");
        Assert.Equal((5, 1), (Subscriptions.GetPercentBonusCoins(), Subscriptions.GetCurrentDailyBonus()));
    }

    [Theory]
    [InlineData(new[] { 100 }, 29, 2)]
    [InlineData(new[] { 100 }, 30, 1)]
    [InlineData(new[] { 100, 100 }, 59, 2)]
    [InlineData(new[] { 100, 5000 }, 99, 2)]
    [InlineData(new[] { 5001, 100 }, 99, 2)]
    public void VipLastsAsLongAsWasPaidFor(int[] packs, int days, int level)
    {
        ProgressCommand.Make("4 6");
        foreach (int pack in packs) Buy(pack);
        Restart(away: TimeSpan.FromDays(days));
        Assert.Equal(level, Player.vipLevel);
        Do("scene HomeScene2");
        Assert.Empty(SaveAudit.Differences());
    }

    [Fact]
    public void ASaleFromOutsideChangesPackAndOldPrice()
    {
        Do("progress 4 6", "tune vipPackSaleOff 20", "scene HomeScene2", "wait 0.5", "expect saleOffObj -20%", "tap \"VIP\"", "wait 0.4",
            "tap btnVip", "wait 0.5");
        var view = Widget("popupVip").Get<PackView>()!;
        Assert.Equal((5001, "-20%", "<s>12.49 USD</s>"), (view.packID, view.lblSale!.Text, view.lblRealPrice!.Text));
        Buy("popupVip/btnBuy");
        Assert.Equal(("-20%", false), (view.lblSale.Text, view.btnBuy.Node.IsActive));
    }

    [Fact]
    public void WithoutAConnectionOnlyVipIsSoldAndItsTermsAreLinked()
    {
        var addresses = Definitions.Get<Addresses>();
        Network.Pretend = false;
        addresses.termsOfUse = "https://example.org/terms";
        try
        {
            Do("progress 4 6");
            Main.ShowPopupVipPage(2);
            Do("wait 0.5", "expect not popupSub1", "expect not popupSub2", "expect not buttonPage", "tap popupVip/langTerm");
            Assert.Equal(addresses.termsOfUse, Device.LastPage);
            Buy("popupVip/btnBuy");
            Assert.True(VipMembership.IsVip);
        }
        finally { addresses.termsOfUse = ""; }
    }

    [Fact]
    public void WhatIsBoughtForGoodComesBackToANewSaveOnce()
    {
        Do("progress 4 6");
        foreach (int pack in new[] { 5000, 1100, 6001, 3 }) Buy(pack);
        HomeController.instance!.ResetData();
        Play(1);
        Restart();
        int gems = Player.diamond;
        Restore();
        Restore();
        Assert.Equal((2, 2, 1, gems + 500),
            (Player.vipLevel, AutotapManager.numbAutoTab, AutoUpdateDBAssetData.GetAutoUpgradeStatus(1), Player.diamond));
    }
}
