/*
 * Takes purchases through the whole store, from the popup to the goods, and breaks them off at
 * different points. Three records have to agree: the order in the book (store.json), its row in
 * the ledger inside the save, and what the player owns. An order is Paid until the save holds its
 * goods and Confirmed afterwards, so many tests call StartAnew and look whether the goods are
 * there exactly once. Purchases from another castle come in by another door: TakeOver hands them
 * to LostOrders and lets CatchUp grant them.
 */
using System.Globalization;
using System.Text;

namespace Grimhold.Tests;

public class StoreTests : AppTest
{
    public StoreTests() : base(boot: true) => ProgressCommand.Make("1 5");

    static IAPMoneyController Store => IAPMoneyController.Instance();
    static List<IAPStoreDBModel> Ledger => IAPStoreManager.GetInstance().listIapStoreDBModel;

    /// <summary>
    /// What is paid but not yet granted arrives during this short play, so a test can compare gems
    /// and ledger right after it.
    /// </summary>
    static void StartAnew()
    {
        Restart();
        Play(0.1);
    }

    [Fact]
    public void TheFirstGemPackCountsTwiceAndEachOrderHasItsRow()
    {
        int gems = Player.diamond;
        Buy(2);
        Assert.Equal("PopupSystemsAddMoney", OpenPopups());
        Do("expect event InAppPurchase numbBuy=1 packID=2", "expect event earn_cash source=IAP amount=1050");
        StartAnew();
        Buy(2);
        StartAnew();
        // The first purchase brings 2 * 500 + 50 = 1050 gems, the second 500 + 50 = 550.
        Assert.Equal((gems + 1050 + 550, 1), (Player.diamond, Player.removeAds));
        Assert.Equal([(1, 2, "4.99 USD"), (2, 2, "4.99 USD")], Ledger.Select(row => (row.id, row.packID, row.price)));
        Assert.Equal((2, 9.98f), (Prefs.GetInt("numbInApp"), Prefs.GetFloat("totalMoneyBuy")));

        IAPStoreManager.GetInstance().RemoveTransactionID(2);
        // A removed purchase must not come back from the book at the next start, and the gems
        // already given stay.
        StartAnew();
        Assert.Equal((false, gems + 1600), (IAPStoreManager.GetInstance().CheckIAPPackage(2), Player.diamond));
    }

    [Fact]
    public void APurchaseOnAFullDiskStaysOpenUntilTheSaveHasIt()
    {
        int gems = Player.diamond;
        // The popup is opened while the disk still has room, so that only the payment and the
        // grant meet the full one.
        Do("buy 2", "wait 0.5");
        using (new FullDisk())
        {
            Do("wait 0.1", "tap PopupPurchase/btnBuy", "wait 2");
            Assert.Equal((true, OrderBook.State.Paid), (Db.IsFailing, OrderBook.Read().orders.Single().state));
        }
        // With room on the disk again the running game finishes the order by itself. The restart
        // then proves that the goods are in the save and not just in memory.
        Play(1.5);
        Assert.Equal(OrderBook.State.Confirmed, OrderBook.Read().orders.Single().state);
        StartAnew();
        Assert.Equal((gems + 1050, 1), (Player.diamond, Ledger.Count));
    }

    /// <summary>The stick with the folder has been in another machine, or the folder lies in a network.</summary>
    [Fact]
    public void WhatAnotherMachineHasSoldMeanwhileStaysInTheBook()
    {
        int gems = Player.diamond;
        Buy(302);
        var theirs = OrderBook.Read();
        // Written to the book behind the running store's back. The next purchase must add to what
        // is in the file and not replace it with what the store remembers.
        theirs.orders.Add(new() { orderId = "theirs", productId = theirs.orders[0].productId, state = OrderBook.State.Paid });
        Assert.True(theirs.Write());
        Buy(2);
        StartAnew();
        Assert.Equal((gems + 2 * 400 + 1050, 3, 3), (Player.diamond, Ledger.Count, OrderBook.Read().orders.Count));
    }

    /// <summary>
    /// Item 8 is the weapon of the hero in pack 3002. The trigger is stored in the database file,
    /// so it outlives a restart and lasts until it is dropped.
    /// </summary>
    const string Jam = "create trigger jam before insert on ItemsDBModel when new.id = 8 begin select raise(abort, 'jammed'); end";

    /// <summary>Coins, gems and scrap are there when the weapon fails.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void AFaultInOneRewardGivesNoneAndAllComeLaterOnce(bool isLost)
    {
        ExpectError("jammed");
        Do("scene HomeScene2");
        var (scrap, heroes) = (Player.scrap, Profile.listMainHeroesDB.Count);
        Db.Execute(Jam);
        if (isLost) Store.GrantLost(Store.GetTarrifWithID(3002)!._productID);
        else Do("buy 3002", "wait 0.5", "tap PopupPurchase/btnBuy");
        // Coins, gems and scrap may already be changed in memory at this point, and a save from
        // elsewhere must not carry half a pack to the disk.
        Profile.SavePlayerData(); // as any other button could
        Do("wait 12");
        Assert.Equal((scrap, heroes, 0), (Player.scrap, Profile.listMainHeroesDB.Count, Ledger.Count));
        // The game has gone back to the Splash scene by itself. Only the buyer at the popup is
        // told; a lost order that fails makes no alert.
        Assert.Equal(("Splash", isLost ? "" : "PopupSystemsAlert"), (Scenes.Current, OpenPopups()));
        Db.Execute("drop trigger jam");
        // The first start brings the whole pack, the second must add nothing.
        for (int i = 0; i < 2; i++)
        {
            StartAnew();
            Assert.Equal((scrap + 5000, heroes + 1, 1), (Player.scrap, Profile.listMainHeroesDB.Count, Ledger.Count));
        }
    }

    /// <summary>Only the table jams, and only for a moment.</summary>
    [Fact]
    public void WhatBrokeOffOnceComesWithTheStartThatFollows()
    {
        ExpectError("jammed");
        Do("scene HomeScene2");
        double scrap = Player.scrap;
        Db.Execute(Jam);
        Do("buy 3002", "wait 0.5", "tap PopupPurchase/btnBuy");
        // Lets the database work again at once, as if the fault had passed. There is no StartAnew
        // here: the game's own new start has to bring the pack within the wait.
        Db.IsStopped = false;
        Db.Execute("drop trigger jam");
        Do("wait 8");
        Assert.Equal((scrap + 5000, 1, OrderBook.State.Confirmed), (Player.scrap, Ledger.Count, OrderBook.Read().orders.Single().state));
    }

    [Fact]
    public void AHeroPackIsInTheSaveBeforeItIsShown()
    {
        double scrap = Player.scrap;
        Do("buy 3002", "wait 0.5", "tap PopupPurchase/btnBuy");
        Assert.Equal("PopupSystemsClaimItems", OpenPopups());
        // The popup is still open and nothing has been claimed, so whatever is there after the
        // restart was saved before it was shown.
        StartAnew();
        Assert.Equal((scrap + 5000, 8), (Player.scrap, Profile.GetItemModelWithCounter(Save.GetMainHeroWithID(5)!.itemWeapon)!.id));
        Assert.Single(Ledger);
    }

    [Theory]
    [InlineData("refused", "purchase_failed", 0)]
    [InlineData("pending", "purchase_pending", 400)]
    [InlineData("interrupted", "purchase_not_granted", 400)]
    public void APurchaseThatDoesNotComeSaysWhyAndWhatWasPaidComesOnceAtTheNextStart(string mood, string told, int later)
    {
        int gems = Player.diamond;
        Do($"shop {mood}");
        Buy(302);
        Assert.Equal((Texts.Get(told), gems), (Widget("PopupSystemsAlert/lblContent").Get<Label>()!.Text, Player.diamond));
        // A refused purchase brings nothing later, the other two bring their 400 gems. The second
        // start and the restore would show a double grant.
        StartAnew();
        StartAnew();
        Store.RestorePurchases();
        Assert.Equal(gems + later, Player.diamond);
    }

    /// <summary>Who thinks that it went wrong presses again. Of a pack that is bought for good, the second would bring nothing.</summary>
    [Theory]
    [InlineData("pending")]
    [InlineData("interrupted")]
    public void WhatWasPaidAndHasNotComeIsNotChargedTwice(string mood)
    {
        int gems = Player.diamond;
        Do($"shop {mood}");
        Buy(302);
        // While the paid order is open, pressing again must not even open the popup. Once the shop
        // works, the next press delivers that order, so the book still has one.
        Do("buy 302", "wait 0.5", "expect not PopupPurchase", "shop ok", "buy 302", "wait 0.5");
        Assert.Equal((1, gems + 400), (OrderBook.Read().orders.Count, Player.diamond));
    }

    [Fact]
    public void EachProductCanArriveAtTheNextStart()
    {
        ProgressCommand.Make("9 5");
        Do("shop interrupted");
        foreach (var product in Store.AllPackageIAP)
        {
            Store.Buy(product._id);
            // Pays directly through the popup. CloseAll then clears away what the interrupted
            // purchase has opened, so that the next product starts with a clear screen.
            Scene.Single<PopupPurchase>()!.BuyAction();
            PopupManager.Instance.CloseAll();
            Play(0.5);
        }
        StartAnew();
        // The orders are granted in the sequence in which they were paid, one row each.
        Assert.Equal(Store.AllPackageIAP.Select(product => product._id), Ledger.Select(row => row.packID));
        Play(5);
        Assert.All(OrderBook.Read().orders, order => Assert.Equal(OrderBook.State.Confirmed, order.state));
        while (OpenPopups() != "")
        {
            Main.CloseCurrentPopup();
            Play(0.5);
        }
    }

    [Fact]
    public void NothingIsBoughtByTheBackKeyFromAStoreThatIsDownOrWithoutAKnownProduct()
    {
        var told = new List<string>();
        Store.OnIapFail += told.Add;
        Do("buy 302", "wait 0.5");
        Main.CloseCurrentPopup();
        Do("buy 99999", "shop down", "buy 302");
        // Closing the popup counts as cancelled; an unknown product and a shop that is down both
        // count as unavailable. None of the three may create the book.
        Assert.Equal([Texts.Get("purchase_cancelled"), Texts.Get("purchase_unavailable"), Texts.Get("purchase_unavailable")], told);
        Assert.Equal((0, false), (Ledger.Count, File.Exists(Path.Combine(home, "store.json"))));
    }

    /// <summary>Even a power cut can't take back what the store has been told to forget.</summary>
    [Fact]
    public void AnOrderIsConfirmedOnceItStandsInTheFileItself()
    {
        Do("buy 302", "wait 0.5");
        Scene.Single<PopupPurchase>()!.BuyAction();
        // The pattern matches whatever Single returns, so the loop is left by its break. The book
        // is read anew in each frame, to catch the first one in which the order is confirmed.
        for (; OrderBook.Read().orders.Single() is var order; Frame())
        {
            if (order.state != OrderBook.State.Confirmed) continue;
            // Latin1 turns each byte into one character, so the binary database can be searched as
            // text. The id must be in the main file, not only in a journal beside it.
            Assert.Contains(order.orderId, File.ReadAllText(Path.Combine(home, PlayerManager.DB_NAME), Encoding.Latin1));
            break;
        }
    }

    [Fact]
    public void AnOrderThatWasGrantedButNotConfirmedIsNotGrantedAgain()
    {
        Buy(302);
        int gems = Player.diamond;
        var book = OrderBook.Read();
        // Puts the order back to Paid while its row stays in the save, as if the game had stopped
        // between the grant and the confirmation.
        book.orders.Single().state = OrderBook.State.Paid;
        Assert.True(book.Write());
        StartAnew();
        Assert.Equal((gems, OrderBook.State.Confirmed), (Player.diamond, OrderBook.Read().orders.Single().state));
    }

    [Theory]
    [InlineData("grimhold.pack302", "{\"Payload\":\"{}\"}")]
    [InlineData("grimhold.pack302", "nonsense")]
    [InlineData("grimhold.gone", null)]
    public void WhatIsNotUnderstoodGrantsNothingAndSaysSo(string product, string? receipt)
    {
        // The first two rows have a known product with a useless receipt. The third has a
        // well-formed receipt for a product that the store does not know.
        Store.ProcessPurchase(product, receipt ?? Receipt.Write("Desktop", "order", product));
        Assert.Equal((0, "PopupSystemsAlert"), (Ledger.Count, OpenPopups()));
    }

    [Fact]
    public void TheStoreKnowsASubscriptionForItsTime()
    {
        Buy(Tariff.WeekSubscription);
        // Six days in, the week still runs and the restore adds no second row. Two days later it
        // is day 8 and the week is over.
        Restart(TimeSpan.FromDays(6));
        Store.RestorePurchases();
        Assert.Equal((true, 1), (Store.SubList.Single().IsSubscribed, Ledger.Count));
        Restart(TimeSpan.FromDays(2));
        Assert.False(Store.SubList.Single().IsSubscribed);
    }

    /// <summary>A month as VIP from last year would begin anew with each castle that gives way. Its gems come along.</summary>
    [Theory]
    [InlineData(2, 400, 1050, false)]
    [InlineData(VipMembership.MonthPack, 29, 500, true)]
    [InlineData(VipMembership.MonthPack, 30, 500, false)]
    [InlineData(Tariff.MonthSubscription, 29, 100, true)]
    [InlineData(Tariff.MonthSubscription, 30, 100, false)]
    [InlineData(LunarNewYearEventManager.GoldenPack, 20, 0, true)]
    [InlineData(LunarNewYearEventManager.GoldenPack, 80, 0, false)]
    public void WhatAnotherCastleHadComesAlongButItsTimeDoesNotBeginAnew(int pack, int daysAgo, int gems, bool runs)
    {
        // A month has 30 days: bought 29 days ago it still runs, 30 days ago it is over, yet the
        // gems come either way. For the golden pack, 13 April falls in the event's current term
        // and 12 February does not.
        Do("clock 2026-05-03 12:00");
        int before = Player.diamond;
        EventRecord.Keep();
        TakeOver(pack, daysAgo);
        // One question for three kinds of pack: a VIP month, the event's paid mark or a running
        // subscription.
        bool isRunning = VipMembership.IsVip || Property.GetText($"event.{LunarNewYearEventManager.GetInstance().Term}.paid") != ""
            || ZombieSubscriptionManager.GetInstance().listSubDBModel.Exists(ZombieSubscriptionManager.GetInstance().IsActive);
        Assert.Equal((gems, runs, 1, 0), (Player.diamond - before, isRunning, Player.removeAds, LostOrders.Lines.Count));
        Assert.True(IAPStoreManager.GetInstance().WasGranted($"{daysAgo}"));
        Assert.All(Ledger, row => Assert.Equal($"{Clock.Now.AddDays(-daysAgo):MM'/'dd'/'yyyy}", row.timeBuy));
        Assert.DoesNotContain(EventRecord.Keep().Lines, line => line.StartsWith("InAppPurchase")); // it was reported when it was bought
    }

    /// <summary>
    /// The transaction id is the number of days, so purchases within one test need different days
    /// to count as different orders. CatchUp grants them at once, without a restart.
    /// </summary>
    static void TakeOver(int pack, params IEnumerable<int> daysAgo)
    {
        LostOrders.AddFrom(daysAgo.Select(ago => new IAPStoreDBModel
        {
            packID = pack,
            transactionID = $"{ago}",
            timeBuy = Clock.Now.AddDays(-ago).ToString(Clock.DayFormat, CultureInfo.InvariantCulture)
        }));
        Store.CatchUp();
    }

    /// <summary>It was bought for a tax that had gathered there; here the purses may just have been emptied.</summary>
    [Theory, InlineData(600), InlineData(602)]
    public void ATaxPackOfAnotherCastleBringsAFullPurse(int pack)
    {
        ProgressCommand.Make("9 10");
        foreach (var city in CityTaxManager.GetInstance().Cities) city.Visit();
        // Empties the purses first, so the pack can't get its worth from what has gathered. It
        // must still bring at least five times the first city's coins for the longest period.
        TaxClaims.TakeAll(1);
        var coins = Player.money;
        TakeOver(pack, 1);
        var first = CityTaxManager.GetInstance().Cities[0].TaxOf(TaxCity.LongestPeriod);
        Assert.InRange(Player.money - coins, 5 * Math.Truncate(first.Coins), double.MaxValue);
    }

    [Theory]
    [InlineData(false, 20, 40, 39)]
    [InlineData(true, 20, 90)] // was over when this castle's own began
    [InlineData(true, 40, 20)]
    [InlineData(true, 50, 5)]
    [InlineData(true, 50, -1000)] // the other machine's clock stood in another year
    public void MonthsAsVipOfTwoCastlesFollowEachOther(bool hasOwn, int left, params int[] theirs)
    {
        // An own month from 23 April ends on 23 May, 20 days after 3 May. One bought 20 days ago,
        // on 13 April, overlaps it, and both together last until 12 June, 40 days on. Without an
        // own month, those from 40 and 39 days ago follow each other from 24 March to 23 May,
        // which leaves 20.
        Do("clock 2026-04-23 12:00");
        if (hasOwn) Buy(VipMembership.MonthPack);
        Do("clock 2026-05-03 12:00");
        TakeOver(VipMembership.MonthPack, theirs);
        Assert.Equal((true, Clock.Now.Date.AddDays(left)), (VipMembership.IsVip, VipMembership.End));

        // VIP for good has no end, and a further month must not give it one.
        VipMembership.GetInstance().BeginForGood();
        TakeOver(VipMembership.MonthPack, 1);
        Assert.Equal((true, null), (VipMembership.IsVip, VipMembership.End));
    }

    [Theory]
    [InlineData(VipMembership.MonthPack, false, 20)]
    [InlineData(VipMembership.MonthPack, true, 50)]
    [InlineData(Tariff.MonthSubscription, false, 20)]
    [InlineData(Tariff.MonthSubscription, true, 30)]
    public void AMonthOfAnotherCastleRunsForItsTimeAlsoIfThisClockOnceStoodInAnotherYear(int pack, bool boughtOneThen, int left)
    {
        // The clock goes from 2031 back to 2026, so a month bought in the first round lies in the
        // future. As VIP it adds its full 30 days to the 20 that are left of the other; with
        // subscriptions the longer one counts, hence 30.
        foreach (var year in new[] { 2031, 2026 })
        {
            Do($"clock {year}-05-03 12:00");
            if (boughtOneThen && year == 2031) Buy(pack);
            Play(1);
        }
        TakeOver(pack, 10);
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        var end = pack == VipMembership.MonthPack ? VipMembership.End : subscriptions.EndOf(subscriptions.OfPack(pack));
        Assert.Equal(left, (end!.Value - Clock.Now).TotalDays, 1.0);
    }

    /// <summary>What this castle's own subscription has left is never made shorter, either.</summary>
    [Theory]
    [InlineData(20, null, 10)]
    [InlineData(20, 25, 10)]
    [InlineData(20, 5, 25)]
    public void ASubscriptionOfAnotherCastleRunsOnForWhatIsLeftOfIt(int theirs, int? own, int days)
    {
        Do("clock 2026-05-03 00:00");
        // Both months run side by side and the later end wins: the one from 20 days ago has 10
        // days left, the one from 25 days ago has 5, and the one from 5 days ago has 25.
        if (own is { } ago) TakeOver(Tariff.MonthSubscription, ago);
        TakeOver(Tariff.MonthSubscription, theirs);
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        var month = subscriptions.OfPack(Tariff.MonthSubscription);
        Assert.Equal((true, Clock.Now.Date.AddDays(days)), (subscriptions.IsActive(month), subscriptions.EndOf(month)));
    }

    /// <summary>This machine's store only knows the month that was bought here.</summary>
    [Theory, InlineData(25, 10), InlineData(33, 5)]
    public void AMonthThatWasBoughtOnAnotherMachineIsNotEndedByThisOnesStore(int own, int theirs)
    {
        var now = new DateTime(2026, 5, 3, 12, 0, 0);
        // The purchase is made in the past and the restart brings the clock back to now. After 33
        // days this store holds its own month for ended, while the other machine's, 5 days old,
        // has 25 to go.
        Clock.Set(now.AddDays(-own));
        Buy(Tariff.MonthSubscription);
        Restart(TimeSpan.FromDays(own));
        TakeOver(Tariff.MonthSubscription, theirs);
        for (int start = 0; start < 2; start++)
        {
            Do("scene HomeScene2", "wait 1.2");
            var month = ZombieSubscriptionManager.GetInstance().OfPack(Tariff.MonthSubscription);
            Assert.True(ZombieSubscriptionManager.GetInstance().IsActive(month));
            Assert.Equal(now.Date.AddDays(30 - theirs), ZombieSubscriptionManager.GetInstance().EndOf(month));
            Restart();
        }
    }

    /// <summary>A row in the ledger would open it in this year's edition, too.</summary>
    [Fact]
    public void ATierOfLastYearsPassStaysInItsYear()
    {
        LostOrders.AddFrom([new() { packID = PassTier.All[1].PackID, transactionID = "theirs", timeBuy = "01/01/2024" }]);
        StartAnew();
        // The tier stays closed and nothing pops up, but the purchase still turns the
        // advertisements off.
        Assert.Equal((false, 1, ""), (PassTier.All[1].IsOwned, Player.removeAds, OpenPopups()));
    }

    [Fact]
    public void WhatComesLateIsShownInOnePopup()
    {
        int gems = Player.diamond;
        // Odd numbers give pack 2 and even ones pack 302, 15 of each. The popup has to add up
        // equal goods, so no name may appear in it twice.
        var theirs = Enumerable.Range(1, 30).Select(i => new IAPStoreDBModel { packID = i % 2 > 0 ? 2 : 302, transactionID = $"{i}" });
        LostOrders.AddFrom(theirs);
        StartAnew();
        Do("wait 8");
        var shown = Scene.All<BonusItemUI>().ConvertAll(cell => cell.lblItemName.Text);
        Assert.Equal(("PopupSystemsClaimItems", 30), (OpenPopups(), Ledger.Count));
        Assert.Equal(shown.Distinct(), shown);
        Assert.True(Player.diamond > gems + 15 * 500);
    }

    [Fact]
    public void PacksAreFoundByProductAndByTurn()
    {
        var packs = ListIAPManager.GetInstance();
        var start = packs.GetStartPack()!;
        Assert.Equal((20, start), (start.packID, packs.GetInAppModelWithProductID(start.storePackName)));
        // The turn goes round: two past the length of the list is the pack at index 2 again. Pack
        // 20 is the start pack, so it is not found among the bonus packs.
        Assert.Equal(packs.GetlistBonusPack()[2], packs.GetBonusPackNumbOpen(packs.GetlistBonusPack().Count + 2));
        Assert.Equal((40, null, null), (packs.GetBonusPack(40)!.packID, packs.GetBonusPack(20), packs.GetInAppModelWithProductID("")));
    }

    [Theory]
    [InlineData(6, 10, 1)]
    [InlineData(7, 1, 2)]
    [InlineData(16, 1, 3)]
    public void TheWeaponsOfBonusPacksKeepUpWithThePlayer(int zone, int stage, int least)
    {
        // The listed ranks are read before the player moves on. Progress raises only the first
        // item, and only if its listed rank is below the least one for that zone.
        var listed = ListIAPManager.GetInstance().GetlistBonusPack()[0].listBonusItems.Select(entry => entry.itemRank).ToList();
        (Player.zoneID, Player.stageID) = (zone, stage);
        var purchase = Purchase.Of(30)!;
        Assert.Equal([Math.Max(listed[0], least), listed[1]], purchase.Pack!.listBonusItems.Select(entry => entry.itemRank));
        Assert.Null(purchase.Fault());
    }

    [Fact]
    public void BonusPacksLeaveTheirMarksAndAButtonShowsThePriceAndBuys()
    {
        Add("TestShop.xml", """<widget size="600"><buyButton name="btnPack" pack="31"/></widget>""");
        Do("open TestShop", "expect btnPack 2.99 USD");
        int bought = 0;
        Widget("btnPack").Get<PackButton>()!.Bought += () => bought++;
        Do("tap btnPack", "wait 0.5", "tap PopupPurchase/btnBuy");
        Buy(35);
        // Pack 35 is bought without the button, so Bought fires once, while the mark names both
        // packs.
        Assert.Equal((1, "31#35"), (bought, Property.GetText("BuyBonusPack")));
    }
}
