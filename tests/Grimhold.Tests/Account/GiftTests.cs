/*
 * Checks that gems, coins and purchases owed to the player from outside the game arrive once, and
 * that reminders and invitations show what they should. A typical test comes home, notes what the
 * player owns, has something sent or lost, and compares the amounts after a restart. The restart
 * matters: it shows that the payment was saved and that a second visit pays nothing more.
 */
namespace Grimhold.Tests;

public class GiftTests : AccountTest
{
    [Fact]
    public void TheOperatorsGiftComesAtHomeOnce()
    {
        ComeHome("3 5");
        Assert.Null(Db.Property("gifts.lost")); // no visit writes what it doesn't change
        var (gems, tickets) = (Player.diamond, BossTicketDBAssetData.GetBossTicket());
        Do("gift gem=5 boss=2", "scene HomeScene2", "wait until PopupSystemsAddMoney#2");
        Restart();
        ComeHome("3 5");
        // Exactly one gift on top of the noted amounts: paying again at the second visit would
        // give 10 gems and 4 tickets.
        Assert.Equal((gems + 5, tickets + 2, ""), (Player.diamond, BossTicketDBAssetData.GetBossTicket(), OpenPopups()));
    }

    [Fact]
    public void PurchasesThatNeverArrivedComeAtTheNextVisitOnce()
    {
        ComeHome("3 5");
        // One purchase is named by its product, the other by its number; they must come back as
        // packs 1 and 2.
        Do("lost grimhold.pack1", "lost 2", "scene HomeScene2", "wait until PopupSystemsAddMoney");
        Settle();
        Restart();
        ComeHome("3 5");
        // The whole list is compared, so a purchase booked twice fails here too.
        Assert.Equal([1, 2], IAPStoreManager.GetInstance().listIapStoreDBModel.Select(row => row.packID));
    }

    [Fact]
    public void WhatAGiftLeavesOutOrGetsWrongCountsAsNothing()
    {
        ComeHome("3 5");
        var coins = Player.money;
        var gems = Player.diamond;
        var scrap = Player.scrap;
        // A negative amount, a text where a number belongs and no boss tickets at all; only the 7
        // scrap is usable, and the bad fields must not spoil it.
        meddle = (_, _) => new(200, """{"status":0,"coin":-50,"gem":"many","scrap":7}""");
        CheckResourceController.CheckResource();
        Play(0.2);
        Assert.Equal((coins, gems, scrap + 7), AfterRestart(() => (Player.money, Player.diamond, Player.scrap)));
    }

    [Fact]
    public void EachPushMessagePaysItsOwnAmountsOnceAndAnAdDoublesTheCoins()
    {
        ComeHome("3 5");
        var coins = Player.money;
        var gems = Player.diamond;
        var stamina = Player.stamina;
        // The advertisement turns 100 coins into 200, and the negative gems must take nothing
        // away.
        Do("push Coins=100 Stamina=10 Gem=-3", "wait until btnX2", "wait 0.5", "tap btnX2", "wait until PopupSystemsAddMoney/stamina +10",
            "key back", "wait 0.5");
        // 1.5 coins count as none, so there is nothing to double and the button stays away.
        Do("push Gem=20 Coins=1.5", "wait until itemGems +20", "expect not btnX2", "wait 0.5", "tap btnClaim");
        Restart();
        ComeHome("3 5");
        Assert.Equal((coins + 200, gems + 20, ""), (Player.money, Player.diamond, OpenPopups()));
        Assert.NotEqual("", Prefs.GetText("PushToken"));

        // No ally 999 may join; the list read after the restart holds ally 2 alone.
        Do("push Allies=999", "wait 2", "push Allies=2", "wait until PopupSystemsClaimItems");
        Assert.Equal([2], AfterRestart(() => Save.listAlliesHeroes.Values.Select(ally => ally.charID).ToList()));
    }

    [Theory]
    [InlineData("3 9", 3, null)]
    [InlineData("3 9", 73, "push_miss1")]
    [InlineData("3 10", 3, "city_tax_push")]
    public void AReminderThatFallsDueShowsAtHome(string progress, int hours, string? term)
    {
        ComeHome(progress);
        // The clock jumps while the home screen is already open, so the reminder has to be noticed
        // there and not at a start.
        Clock.Set(Clock.Now.AddHours(hours));
        Play(1.1);
        // A null term expects no alert: without the control the right side is null as well.
        Assert.Equal(term is null ? null : Texts.Get(term), Scene.Single<AlertAutoHideControl>()?.Node.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void AnInvitationNeedsAPageAndGivesAwayNoSecret()
    {
        ComeHome("3 5");
        Do("tap btnProfile", "wait 0.5", "expect not btnInvite", "key back", "wait 0.5");
        // The page is set only after the first look, so the profile has to be opened again for the
        // button to appear.
        Definitions.Get<Addresses>().storePage = "https://example.org/grimhold";
        Do("tap btnProfile", "wait 0.5", "tap btnInvite");
        Assert.Equal($"https://example.org/grimhold?af_referrer_uid={GameServer.PublicId}&af_channel=QuorlInvite&QuorlAction=profile",
            Device.Clipboard);
    }
}
