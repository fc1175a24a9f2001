/*
 * Checks that purchases outlive the loss of the save, and that none is granted twice. A test buys
 * something, then ends the program with Leave, which makes a copy of the save, or breaks the save
 * with Damage, so that the next boot has only an older copy or nothing. Afterwards it compares the
 * gems and the ledger in the save with the orders in the book, store.json. The last tests damage
 * the book itself.
 */
namespace Grimhold.Tests;

/// <summary>What was paid for stands in the store's book, beside the save: a damaged save or book loses nothing of it.</summary>
public class LostPurchaseTests : AppTest
{
    const int Pack = 302, Gems = 400;

    public LostPurchaseTests() : base(boot: true)
    {
        Do("clock 2026-05-03 12:00");
        ProgressCommand.Make("1 5");
    }

    static IEnumerable<int> Ledger => IAPStoreManager.GetInstance().listIapStoreDBModel.Select(row => row.packID);

    /// <summary>Ends the program, which copies the save.</summary>
    static void Leave()
    {
        World.Now.Exit();
        Restart();
        Play(0.1);
    }

    /// <summary>Kills the program and damages the save, so that the game goes on from its copy.</summary>
    void Damage()
    {
        World.Now.EndFrame();
        // The new run goes on from the same moment, which the tests of months count on. The
        // nonsense has to be written after the old world has ended and before Boot opens the save.
        var now = Clock.Now;
        World.Restart();
        File.WriteAllText(Path.Combine(home, PlayerManager.DB_NAME), "nonsense");
        Clock.Set(now);
        GameHost.Boot();
        Play(0.1);
    }

    [Fact]
    public void WhatWasBoughtSinceTheCopyComesAgainOnce()
    {
        Buy(Pack);
        Leave();
        // These two come after the copy, so only the book knows them. The second round of the loop
        // shows that neither a restore nor another start grants them again.
        Buy(Pack);
        Buy(3002);
        int gems = Player.diamond;
        Damage();
        for (int start = 0; start < 2; start++)
        {
            Assert.Equal((gems, true), (Player.diamond, Profile.listMainHeroesDB.ContainsKey(5)));
            Assert.Equal([Pack, Pack, 3002], Ledger);
            IAPMoneyController.Instance().RestorePurchases();
            Leave();
        }
    }

    [Fact]
    public void WhoLosesAllElseGetsItOnceHisFirstBattleIsOver()
    {
        Buy(Pack);
        Damage();
        // Without a Leave there was no copy, so the ledger starts empty. The order waits until
        // there is progress and comes with the start after that.
        Assert.Empty(Ledger);
        ProgressCommand.Make("1 1");
        int gems = Player.diamond;
        Restart();
        Assert.Equal((gems + Gems, 1), (Player.diamond, Ledger.Count()));
    }

    [Fact]
    public void RestoringBringsWhatTheSaveLacks()
    {
        Buy(Pack);
        int gems = Player.diamond;
        Db.DeleteAll<IAPStoreDBModel>();
        // The manager keeps its rows in memory, so it must be dropped along with the table. The
        // gems of the first purchase stay, which is why the restore adds another 400.
        IAPStoreManager.Forget();
        for (int press = 0; press < 2; press++) IAPMoneyController.Instance().RestorePurchases();
        Assert.Equal((gems + Gems, 1), (Player.diamond, Ledger.Count()));
    }

    [Theory]
    [InlineData(VipMembership.MonthPack, 20)]
    [InlineData(Tariff.MonthSubscription, 20)]
    public void AMonthComesAgainWithWhatIsLeftOfIt(int pack, int left)
    {
        // The copy is made before the purchase, so the month stands only in the book. Ten of its
        // 30 days pass before the damage, which leaves 20.
        Leave();
        Buy(pack);
        Do("clock 2026-05-13 12:00");
        Damage();
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        var end = pack == VipMembership.MonthPack ? VipMembership.End : subscriptions.EndOf(subscriptions.OfPack(pack));
        Assert.Equal(left, (end!.Value - Clock.Now).TotalDays, 1.0);
    }

    [Fact]
    public void WhoStartsOverOrComesFromAnEarlierBuildGetsNothingAgain()
    {
        Buy(Pack);
        FullReset.GetInstance().Request();
        Do("wait until scene Splash", "wait 3");
        ProgressCommand.Make("1 5");
        int gems = Player.diamond;
        var book = OrderBook.Read();
        // The book still holds the order from before the reset. This one is confirmed but has no
        // row in the ledger, and neither may be granted.
        book.orders.Add(new() { orderId = "old", productId = book.orders[0].productId, state = OrderBook.State.Confirmed });
        Assert.True(book.Write());
        Leave();
        Assert.Equal((gems, 0), (Player.diamond, Ledger.Count()));
    }

    [Fact]
    public void WhoStartsOverWhileTheDiskIsAwayGetsNothingAgain()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "elsewhere no open file can be taken away");
        Buy(Pack);
        using (new AwayDisk())
        {
            FullReset.GetInstance().Request();
            Do("wait until scene Splash", "wait 3");
        }
        Play(2);
        ProgressCommand.Make("1 5");
        int gems = Player.diamond;
        Leave();
        Assert.Equal((gems, 0), (Player.diamond, Ledger.Count()));
    }

    /// <summary>Whichever bit it is.</summary>
    [Fact]
    public void AChangedBitInTheBookLosesAndChangesNoOrder()
    {
        Do("shop interrupted");
        Buy(Pack);
        var path = Path.Combine(home, "store.json");
        var book = File.ReadAllBytes(path);
        var order = Json.Write(OrderBook.Read().orders);
        for (int at = 0; at < book.Length; at++)
        {
            // Flips one of the bits 0 to 6 of each byte in turn, so byte 8 gets bit 1. The same
            // XOR below puts it back, so only one bit is wrong at a time.
            book[at] ^= (byte)(1 << at % 7);
            File.WriteAllBytes(path, book);
            book[at] ^= (byte)(1 << at % 7);
            Assert.Equal((at, order), (at, Json.Write(OrderBook.Read().orders)));
            foreach (var aside in Directory.GetFiles(home, "store.damaged*")) File.Delete(aside);
        }
    }

    /// <summary>To read what a damaged disk can call a book would take all memory.</summary>
    [Fact]
    public void ABookOfGigabytesIsDamaged()
    {
        Buy(Pack);
        // 4L << 30 is 4294967296 bytes; as an int the shift would give 0.
        using (var book = File.OpenWrite(Path.Combine(home, "store.json"))) book.SetLength(4L << 30);
        Assert.Single(OrderBook.Read().orders);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ADamagedBookIsTold(bool hasCopy)
    {
        int gems = Player.diamond;
        Do("shop interrupted");
        Buy(Pack);
        // Without a copy each file of the book is spoilt, otherwise only the one whose name ends
        // in "json".
        foreach (var file in Directory.GetFiles(home, "store.json*").Where(file => !hasCopy || file.EndsWith("json")))
            File.WriteAllText(file, "nonsense");
        World.Restart();
        Start();
        Assert.StartsWith(Texts.Get(hasCopy ? "purchases_from_copy" : "purchases_lost"), Scene.Single<AlertController>()!.lblContent.Text);
        Assert.Equal(gems + (hasCopy ? Gems : 0), Player.diamond);
    }
}
