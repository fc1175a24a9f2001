/*
 * Checks the black market: its prices, its shelves, their renewal after a period of 14,400
 * seconds, and what a save keeps of them. Visit writes a saved row, makes the manager load it and
 * walks to the market. Purchases then go through the screen or straight through the manager, and
 * results are mostly read after a restart. Offers are saved in one text, parted by '#', and a null
 * on a shelf means that it is empty.
 */
namespace Grimhold.Tests;

public class MarketTests : ItemScreenTest
{
    static BlackMarketManager Market => BlackMarketManager.GetInstance();
    static string? Saved => Db.First<BlackMarketDBModel>()!.listItemID;
    static string OnSale => string.Join(' ', Market.Shelves.Select(offer => offer?.Model.itemID));

    /// <summary>Opens the market as a save has it, with a period that began so many seconds ago.</summary>
    static void Visit(string offers, double age = 0)
    {
        // The row has to be written before the manager is forgotten, as the next use of the
        // manager loads it. Purse and gems start from fixed sums, from which the tests reckon what
        // was spent.
        Db.Save(new BlackMarketDBModel { id = 1, listItemID = offers, openTime = Clock.Write(Clock.Now.AddSeconds(-age)) });
        Frame();
        BlackMarketManager.Forget();
        (Player.money, Player.diamond) = (1e9, 10000);
        Do("tap tabShop", "wait 0.7", "tap btnMarket", "wait 0.1");
    }

    /// <summary>
    /// The VIP's fifth is taken from the full price and not from the sale price: 1,000 less 100
    /// less 200 is 700, not 720. Fractions go to the market, so 1,234 less a fifth is 988 and not
    /// 987.2.
    /// </summary>
    [Theory, InlineData(1234, 0, true, 988), InlineData(1234, 0, false, 1234), InlineData(1000, 100, false, 900),
        InlineData(1000, 100, true, 700)]
    public void SaleAndVipLowerThePrice(long coins, long sale, bool isVip, double price) =>
        Assert.Equal(Price.Coins(price), MarketOffer.Of(new() { coins = coins, coinSale = sale }, forCoins: false).PriceFor(isVip));

    /// <summary>
    /// The new offer takes the shelf of the bought one, but in the save it comes after the three
    /// that were there before. After the restart the shelves follow the save, so offer 12 stands
    /// first and asks for its coins.
    /// </summary>
    [Fact]
    public void ABoughtOfferIsReplacedOnItsShelfAndSavedLast()
    {
        Visit("3#12_1#7#6");
        Do("tap MarketShelf/btnBuy#1", "wait 0.4", "tap btnYes");
        int next = Market.Shelves[0]!.Model.itemID;
        Assert.DoesNotContain(next, new[] { 3, 12, 7, 6 });
        Assert.Equal((1, 9960), AfterRestart(() => (CountOf(201), Player.diamond)));
        // Only the beginning is compared, because the new offer may have an ending such as the _1
        // of offer 12.
        Assert.StartsWith($"12_1#7#6#{next}", Saved);
        (Player.zoneID, Player.stageID) = (1, 1);
        Assert.Equal(Price.Coins(450000), Market.Shelves[0]!.Price);
    }

    /// <summary>
    /// The offer costs 40 gems, and 32 for a VIP. The question was asked at 32, so that is paid
    /// even though vipLevel is 0 when yes is tapped.
    /// </summary>
    [Fact]
    public void WhoseVipMonthEndsAtTheQuestionPaysWhatItSays()
    {
        Player.vipLevel = 2;
        Visit("3#12_1#7#6");
        Do("tap MarketShelf/btnBuy#1", "wait 0.4");
        Player.vipLevel = 0;
        Do("tap btnYes");
        Assert.Equal(10000 - 32, Player.diamond);
    }

    /// <summary>What has no page of its own is explained before it is paid for: tokens, battle items and pets.</summary>
    [Fact]
    public void ATapOnAnOfferTellsWhatItIsGoodFor()
    {
        Visit("27#5#30");
        string[] says =
        [
            "Buy levels: for heroes, pets, weapons and perks.", "Mends a quarter of the wall.", "Her hero hits harder and a little faster."
        ];
        for (int i = 0; i < says.Length; i++)
            Do($"tap MarketShelf/imgCenter#{i + 1}", "wait 0.4", $"expect PopupMarketOffer/lblUse {says[i]}", "key back", "wait 0.4");
    }

    /// <summary>
    /// One slot and one reset are bought first, which raises both prices. ResetData has to bring
    /// back four shelves and the first prices, and the restart shows that this was saved.
    /// </summary>
    [Fact]
    public void ASaveThatBeginsAnewHasNoShelvesOfItsOwn()
    {
        Visit("3#12_1#7#6");
        Assert.True(Market.UnlockNewSlot() && Market.Reset());
        Market.ResetData();
        Assert.Equal((4, Price.Gems(20), Price.Gems(80)), AfterRestart(() => (Market.Shelves.Count, Market.ResetPrice, Market.SlotPrice)));
    }

    /// <summary>
    /// The visit begins four seconds before the period ends. Two resets cost 20 + 40, hence 9,940
    /// gems, and a third would cost 80. The end of the period sets the price back to 20 and renews
    /// the shelves under the open question.
    /// </summary>
    [Fact]
    public void ResetsGetDearerUntilThePeriodEndsAndTakesTheOfferInQuestionAlong()
    {
        Visit("3#12_1#7#6", age: 14400 - 4);
        Do("expect btnReset 20", "tap btnReset", "wait 0.7", "tap btnReset", "expect btnReset 80");
        var offer = Market.Shelves[0]!;
        Do("tap MarketShelf/btnBuy#1", "wait 4", "expect btnReset 20");
        // Chance may put the same offer on the new shelves, and then yes would rightly buy it. It
        // is tapped only if the offer is gone, and then nothing may be paid.
        if (!Market.Shelves.Contains(offer)) Do("tap btnYes");
        Assert.Equal((1e9, 9940), AfterRestart(() => (Player.money, Player.diamond)));
    }

    /// <summary>
    /// After three resets the button asks before it takes gems. The period ends while the question
    /// is open, so yes refers to offers that are no longer there: it must neither cost anything nor
    /// replace the new ones.
    /// </summary>
    [Fact]
    public void OffersThatCameWhileThePlayerThoughtAboutOthersStay()
    {
        Visit("3#12_1#7#6", age: 14400 - 4);
        for (int i = 0; i < 3; i++) Market.Reset();
        Do("wait 0.5", "tap btnReset", "wait 4");
        var (gems, offers) = (Player.diamond, OnSale);
        Do("tap btnYes", "wait 0.2");
        Assert.Equal((gems, offers), AfterRestart(() => (Player.diamond, OnSale)));
    }

    // Seconds since the period began, by a clock that may have been set back or far ahead.
    [Theory, InlineData(14000, true, 400), InlineData(-1e8, true, 14400), InlineData(1e9, false, 14400)]
    public void NoClockMakesAPeriodLonger(double age, bool offersStay, double left)
    {
        // A start that lies in the future counts as now, so the offers stay and a full period is
        // left. One that is long past brings new offers and a full period too.
        Visit("3#12_1#7#6", age);
        Assert.Equal(offersStay, OnSale == "3 12 7 6");
        // The two seconds allow for the time that the walk to the market takes.
        Assert.Equal(left, (Market.PeriodEnd - Clock.Now).TotalSeconds, 2.0);
    }

    [Fact]
    public void ShelvesAreBoughtInOrderAndAPoolThatRunsDryLeavesThemEmpty()
    {
        // Of these entries one is no number, one comes twice and one has an id beyond the 31
        // offers. Loading has to cope with them and still give shelves.
        Visit("x#3#3#999");
        while (Market.UnlockNewSlot()) { }
        Assert.Equal((8, 10000 - 80 - 160 - 320 - 640), AfterRestart(() => (Market.Shelves.Count, Player.diamond)));
        Player.diamond = 100000;
        Market.Reset();
        var bought = new List<int>();
        while (Market.Shelves.FirstOrDefault(offer => offer is not null) is { } offer
            && Market.Buy(offer, offer.Price, CurrencySpendSource.BuyItems))
            bought.Add(offer.Model.itemID);
        // Bought offers don't come back within the period, so each id turns up once, and the loop
        // ends when no shelf has anything left.
        Assert.Equal(Enumerable.Range(1, 31), bought.Order());
    }

    // The share of first offers that are among the ten cheap ones: 10 of 30, and four tries for that.
    [Theory, InlineData(7, 0.333), InlineData(6, 0.802)]
    public void EarlyPlayersSeeMoreCheapOffersAndAThirdIsForCoins(int zone, double cheap)
    {
        Player.zoneID = zone;
        var firsts = new List<MarketOffer>();
        for (int i = 0; i < 1500; i++)
        {
            // Five hours are longer than a period, so each check draws anew.
            Clock.Set(Clock.Now.AddHours(5));
            Market.CheckPeriod();
            firsts.Add(Market.Shelves[0]!);
        }
        // With four tries the share is 1 − (2/3)^4 = 0.802, and with one it is 1/3.
        Assert.Equal(cheap, firsts.Average(offer => offer.Model.itemID <= 10 ? 1 : 0), 0.05);
        Assert.Equal(1 / 3.0, firsts.Where(offer => offer.Model.coins > 0).Average(offer => offer.CoinsOnly ? 1 : 0), 0.05);
    }

    [Fact]
    public void ALootBoxIsOpenedOnTheSpot()
    {
        // The first offer is turned into a loot box, and the visit then puts just this offer on a
        // shelf.
        Definitions.Get<BlackMarketModel>().listItems[0].items =
            new() { bonusItemTypes = BonusItems.BonusItemType.LootBox, itemID = 2, numbItems = 1 };
        Visit("1");
        Do("tap MarketShelf/btnBuy#1", "wait 0.4", "tap btnYes", "expect PopupCaseOpening");
    }

    [Fact]
    public void EveryOfferCanBeLookedAt()
    {
        foreach (var offer in Definitions.Get<BlackMarketModel>().listItems)
        {
            DetailGameItemController.Open(new(BonusItems.BonusItemType.BlackMarketItem, offer.itemID, 1));
            Assert.NotNull(Widget($"\"{Texts.Get(Reward.Of(offer.items).Term)}\""));
            PopupManager.Instance.Top!.HidePopup();
        }
    }
}
