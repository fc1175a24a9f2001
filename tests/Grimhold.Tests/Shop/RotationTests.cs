namespace Grimhold.Tests;

/// <summary>Tests of what the shelves of the shop hold as time passes and packs are bought.</summary>
public class RotationTests : ShopTest
{
    static ShopFeatureBoxUI Box => Scene.Single<ShopFeatureBoxUI>()!;
    static (int, int, string) Featured => (Box.iapPack1.packID, Box.iapPack2.packID, Box.startPackUI1.countdown.lblTime.Text[..5]);

    static IAPPackUI Cell(string name) =>
        Scene.Single<ShopDoors>()!.Node.Find("shelves")!.Child(0).Find("packs")!.Find(name)!.Get<IAPPackUI>()!;

    static void Own(params int[] packs)
    {
        foreach (int pack in packs) IAPStoreManager.GetInstance().NewIAPTransaction($"order {pack}", pack, "");
    }

    [Fact]
    public void BonusPacksFollowTheStarterPacksAndMoveOnByOneAtATime()
    {
        Do("progress 2 1 1 3");
        OpenShop();
        Pass(TimeSpan.FromHours(24));
        Assert.Equal((20, 21, "1d 23"), Featured);
        Pass(TimeSpan.FromDays(-100)); // a clock that is set back makes no offer younger
        Assert.Equal((20, 21, "1d 09"), Featured);

        Buy("iapPack1/btnBuy");
        CloseAll();
        Assert.Equal((30, 31), (Featured.Item1, Featured.Item2));
        Assert.Equal((true, 21), (Cell("starter2").Node.IsOn, Cell("starter2").GetPackID()));
        Buy("iapPack2/btnBuy");
        CloseAll();
        Assert.Equal((32, 33), (Featured.Item1, Featured.Item2)); // 31 is bought
        Pass(TimeSpan.FromMinutes(30));
        Assert.Equal((33, 35), (Featured.Item1, Featured.Item2)); // the player has the hero of 34

        Restart(away: TimeSpan.FromDays(3));
        Assert.Equal(35, BonusPackManager.GetInstance().BonusPacks()[0]);
    }

    [Fact]
    public void AStarterPackWhoseTimeIsOverMakesWayForGood()
    {
        Do("progress 2 1", "store BuyStarterPack 1", "store starter_pack21 nonsense");
        OpenShop();
        Assert.Equal(20, Cell("starter1").GetPackID());
        Assert.InRange(Cell("starter2").GetPackID(), 30, 38);
        Pass(TimeSpan.FromHours(72));
        Assert.InRange(Cell("starter1").GetPackID(), 30, 38);
        Assert.Equal((false, true), (Cell("starter1")._timerCounter.Node.IsOn, PackShelf.IsOffered(3002)));

        Restart(away: TimeSpan.FromHours(-72));
        Assert.Equal((37, 38), (PackShelf.GetInstance().InPlaceOf(20), PackShelf.GetInstance().InPlaceOf(21)));
    }

    [Fact]
    public void AHeroPackMakesWayForItsWeaponPack()
    {
        Do("progress 4 5");
        OpenShop();
        Assert.Equal((true, false), (Cell("pack3002").Node.IsOn, Cell("pack3004").Node.IsOn));
        Buy(3002);
        Assert.Equal((false, true, false), (Cell("pack3002").Node.IsOn, Cell("pack3004").Node.IsOn, Cell("pack3005").Node.IsOn));
    }

    /// <summary>They joined long before he came to 9-5.</summary>
    [Fact]
    public void NoShelfPromisesAHeroWhoIsHere()
    {
        ProgressCommand.Make("9 5");
        for (int hero = 2; hero <= 7; hero++) GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        Do("progress 9 5");
        OpenShop();
        Assert.Equal((false, true, false, true),
            (Cell("pack3002").Node.IsOn, Cell("pack3004").Node.IsOn, Cell("pack3003").Node.IsOn, Cell("pack3005").Node.IsOn));
        PackShelf.GetInstance().End(PackShelf.Starter1);
        PackShelf.GetInstance().End(PackShelf.Starter2);
        Pass(TimeSpan.FromHours(73));
        Do("tap linkRiches", "wait 0.5", "tap btnAll", "wait 0.5");
        for (int page = 0; page < 12; page++)
        {
            Assert.DoesNotContain(Scene.All<PackView>().Where(view => view.Node.IsActive), view => HeroPacks.HoldsOwnedHero(view.packID));
            Do("tap btnNext", "wait 0.1");
        }
    }

    /// <summary>He comes out of a chest, or in a pack that was paid an hour ago.</summary>
    [Fact]
    public void AHeroWhoJoinsTakesHisPacksOffTheScreen()
    {
        Do("progress 4 5");
        OpenShop();
        Main.ShowOfferIAPPopup([3002]);
        Do("wait 0.5", "tap btnSpotlight", "wait 0.5");
        GameItemManager.GetInstance().UnlockMainHero(5, 1);
        Do("wait 1", "expect not PopupHeroSpotlight", "expect not PopupSystemHeroIAPDetail");
        Assert.False(Cell("pack3002").Node.IsOn);

        Main.ShowOfferIAPPopup([3003, 3006]);
        Do("wait 0.5");
        GameItemManager.GetInstance().UnlockMainHero(6, 1);
        Play(0.3);
        Assert.Equal(3006, Scene.Single<PackPager>()!.view.packID);
    }

    [Theory]
    [InlineData("4 5", 3002)]
    [InlineData("4 9", 3003)] // the hero of 3002 joins once this stage is won
    [InlineData("9 5", 3006, 5, 6)]
    [InlineData("9 5", 3011, 5, 6, 7)]
    [InlineData("27 9", 0, 5, 6, 7, 8, 9)]
    public void TheButtonAtAStagesStartSellsAPackThatBringsSomebody(string progress, int sold, params int[] heroes)
    {
        ProgressCommand.Make(progress);
        foreach (int hero in heroes) GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        Do($"progress {progress}", "tap btnPlay", "wait 0.6");
        if (sold == 0) Do("expect not PopupRaidLevel/cityPack");
        else
        {
            Do("tap PopupRaidLevel/cityPack", "wait 0.6");
            Assert.Equal(sold, Scene.Single<PackPager>()!.view.packID);
        }
    }

    [Theory]
    [InlineData(5, new int[0], new[] { 4000 })]
    [InlineData(5, new[] { 4000 }, new[] { 36 })]
    [InlineData(7, new[] { 36 }, new[] { 37 })]
    [InlineData(12, new[] { 3011 }, new[] { 3006 })]
    [InlineData(12, new[] { 3011, 3006, 3007, 3012, 3008, 3009, 3010 }, new[] { 3007, 3008, 3009, 3012 })]
    public void TheEventCellOffersWhatIsMissing(int zone, int[] owned, int[] offered)
    {
        Player.zoneID = zone;
        Own(owned);
        Assert.Equal(offered, Enumerable.Range(0, 80).Select(_ => PackShelf.EventPack()).Distinct().Order());
    }

    [Theory]
    [InlineData(1, 1, 42, 200_000, 20_000)] // in the first zones the exchange pays more than battles do
    [InlineData(4, 1, 40, 50_000, 5000)]
    [InlineData(8, 1, 41, 1339000, 59076)]
    [InlineData(8, 1, 3002, 446333, 11815)]
    [InlineData(8, 1, 46, 446333, 0)]
    public void ResourcePacksKeepUpWithThePlayer(int zone, int stage, int pack, double coins, double scrap)
    {
        (Player.zoneID, Player.stageID) = (zone, stage);
        var purchase = Purchase.Of(pack)!;
        Assert.Equal(coins, purchase.AmountOf(BonusItems.BonusItemType.Coins), coins / 500);
        Assert.Equal(scrap, purchase.AmountOf(BonusItems.BonusItemType.Scrap), scrap / 500);
    }

    [Theory]
    [InlineData("8:1:1", 3007, 200)]
    [InlineData("8:293:7:23", 3007, 550)]
    [InlineData("8:293:7:23", 3004, 1000)] // he wears no artifact yet
    [InlineData("8:293:7:23 1:1:1", 3007, 200)]
    public void APackOfThingsThatNobodyWouldWearBringsTheGemsOfItsPrice(string squad, int pack, int gems)
    {
        ProgressCommand.Make($"30 1 {squad}");
        Assert.Equal(gems, Purchase.Of(pack)!.AmountOf(BonusItems.BonusItemType.Gem));
    }

    [Fact]
    public void SpecialOffersStayForTheirTimeAndCostWhatTheySay()
    {
        Do("progress 3 6");
        Db.Save(new SpecialOfferDBModel { id = 1, timeCreate = Clock.Write(Clock.Now), listItem = "4#99#9#12" });
        Player.diamond = 200;
        OpenShop();
        var cells = Scene.Single<SpecialOfferController>()!.listSpecialOfflerUI;
        Do("tap specialOffers/btnBuy#2", "wait 0.3", "expect lblContent Buy this for 105 gems?", "tap btnYes", "wait 0.3");
        CloseAll();
        Do("tap specialOffers/btnBuy#1", "wait 0.3", "tap btnYes", "wait 0.3");
        CloseAll();
        Assert.Equal([true, false, true], cells.Select(cell => cell.Node.IsOn)); // the ally has joined
        Do("tap specialOffers/btnBuy#1", "wait 0.3", "expect PopupSystemsNoGem");

        Restart(away: TimeSpan.FromHours(5.9));
        Assert.Equal((5, 1, 4), (Player.diamond, KeysOf(3), Profile.listAllyHeroesDB.Values.Single().charID));
        Assert.Equal([3, 4, 604], SpecialOfferManager.GetInstance().Current().Select(offer => offer.Reward.Id));
        Do("scene HomeScene2", "greet");
        OpenShop();
        Pass(TimeSpan.FromHours(0.1));
        var drawn = AfterRestart(() => Db.Table<SpecialOfferDBModel>().Single().listItem!.Split('#'));
        Assert.Equal(3, drawn.Distinct().Count(id => id != "99"));
        Assert.Equal(3, drawn.Length);
    }

    [Fact]
    public void WhoBuysAHeroWithGemsReadsWhenHeJoinsForFree()
    {
        Do("progress 1 6");
        Db.Save(new SpecialOfferDBModel { id = 1, timeCreate = Clock.Write(Clock.Now), listItem = "17" });
        Player.diamond = 200;
        OpenShop();
        Do("tap specialOffers/btnBuy", "wait 0.4");
        Assert.EndsWith("\nFather Rime: Joins you for free after stage 20.", Scene.Single<PopupConfirmController>()!.lblContent.Text);
        Do("see question", "tap btnYes", "wait 2", "expect \"x20\"");
        Assert.Equal((true, 20), (Profile.listMainHeroesDB.ContainsKey(3), CardExchange.Pool));
    }

    /// <summary>The shop opens long before allies, pets and the forge do.</summary>
    [Fact]
    public void NobodyIsOfferedWhatHeCannotUseYet()
    {
        ProgressCommand.Make("1 6");
        var kinds = new HashSet<BonusItems.BonusItemType>();
        for (int draw = 0; draw < 50; draw++, Clock.Set(Clock.Now.AddHours(7)))
        {
            var offers = SpecialOfferManager.GetInstance().Current();
            Assert.Equal(3, offers.Count(offer => offer.IsOffered));
            kinds.UnionWith(offers.Select(offer => offer.Reward.Kind));
        }
        Assert.Equal([BonusItems.BonusItemType.MainHero, BonusItems.BonusItemType.Treasure, BonusItems.BonusItemType.InGameSkill,
            BonusItems.BonusItemType.HolyBalm], kinds.Order());
    }

    [Fact]
    public void AChestOnOfferCostsItsOwnPriceLessTheSaleAndIsOpened()
    {
        ProgressCommand.Make("2 1");
        var offer = SpecialOffer.Of(new() { bonusItemTypes = BonusItems.BonusItemType.LootBox, itemID = 2, numbItems = 2, sale = 20 });
        int prizes = 0;
        GameItemManager.Granted += _ => prizes++;
        Assert.Equal((Price.Gems(120), Price.Gems(96)), (offer.FullPrice, offer.Price));
        Assert.True(SpecialOfferManager.Buy(offer));
        Assert.Equal((2, 0), (prizes, KeysOf(2)));
    }

    [Fact]
    public void AGoodOfTheMarketIsOfferedBelowItsPriceThere()
    {
        ProgressCommand.Make("2 1");
        // Weapon 4 costs 50 gems less 5.
        var offer = SpecialOffer.Of(new()
        {
            bonusItemTypes = BonusItems.BonusItemType.BlackMarketItem,
            itemID = 2,
            numbItems = 2,
            sale = 20
        });
        Assert.Equal((Price.Gems(90), Price.Gems(72)), (offer.FullPrice, offer.Price));
        Player.diamond = 72;
        Assert.True(SpecialOfferManager.Buy(offer));
        Assert.Equal((0, 2), AfterRestart(() => (Player.diamond, Profile.listAllItemsDB.Values.Count(item => item.id == 4))));
    }
}
