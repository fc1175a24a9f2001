/*
 * Guards the economy against trades that make a player richer for nothing. TradeRule is asked
 * about single offers and a chest that would do so, and must name the fault. The last test plays
 * it through: a VIP buys all that coins can buy, crafts, sells everything and must end with fewer
 * coins.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class TradeTests : GameTest
{
    /// <summary>
    /// Offers are judged by the price for a VIP. At 1,000 coins he pays 800, so 900 coins in return
    /// are a gain for him and a loss for others.
    /// </summary>
    [Theory]
    [InlineData(Coins, 0, 900, 1000, 0, "costs 800 coins")] // only a VIP gains
    [InlineData(Recipe, 408, 1, 1000, 0, "costs 800 coins")]
    [InlineData(Treasure, 5, 1, 1000, 0, "costs 800 coins")]
    [InlineData(Gem, 0, 1, 1_000_000, 0, "gems")]
    [InlineData(Gem, 0, 20, 0, 10, "gems")]
    public void AnOfferThatPaysForItselfIsAFaultOfTheContent(BonusItems.BonusItemType kind, int id, int count, int coins, int gems,
        string fault) =>
        Assert.Contains(fault,
            TradeRule.FaultOf(new BlackMarketItemModel
            {
                coins = coins,
                gem = gems,
                items = new() { bonusItemTypes = kind, itemID = id, numbItems = count }
            }));

    /// <summary>
    /// The chest passes as it is defined. Only the ally put into it, who costs gems elsewhere,
    /// makes it a fault.
    /// </summary>
    [Fact]
    public void AChestForCoinsIsNoCheapWayToTheAlliesInIt()
    {
        var wooden = Definitions.Get<ListTreaSureModelSave>().Get(1)!;
        Assert.Null(TradeRule.FaultOf(wooden));
        wooden.listItemsNormal = [new() { numb = 1, items = new() { bonusItemTypes = AllyHero, itemID = 7 } }]; // offered for 240 gems
        Assert.Contains("in zone", TradeRule.FaultOf(wooden));
    }

    [Fact]
    public void AVipWhoBuysAllThatCoinsBuyAndCraftsAndSellsItGrowsPoorer()
    {
        // The fixed seed makes the draws from the chests repeatable. The purse is large enough for
        // all purchases, yet a double still holds such a sum to the single coin, which the check
        // for a loss of one coin needs.
        ProgressCommand.Make("30 1");
        Rand.Seed(1);
        Player.money = 1e14;
        Player.diamond = 0;
        Player.vipLevel = 2;

        Loses(() =>
        {
            var wooden = LootBoxManager.GetInstance().GetTreaSureModelWithID(1)!;
            for (int bundle = 0; bundle < 120; bundle++)
            {
                Assert.True(Wallet.TryPay(LootBoxes.PriceOf(wooden, CaseOpening.Step), CurrencySpendSource.BuyTreasuare));
                CaseOpening.Open(wooden, CaseOpening.Step, byKey: false);
                // Each paid bundle also gets a free chest, with the ids 1 to 4 in turn, so these
                // gifts count as part of what the coins bring.
                Assert.NotNull(CaseOpening.OpenFree(bundle % 4 + 1));
            }
        });
        foreach (var model in Definitions.Get<BlackMarketModel>().listItems.Where(offer => offer.coins > 0))
            Loses(() =>
            {
                Assert.True(Wallet.TryPay(new MarketOffer(model, CoinsOnly: true).Price, CurrencySpendSource.BuyItems));
                GameItemManager.GetInstance().ClaimBlackMarketItem(model);
                foreach (var recipe in CraftManager.GetInstance().GetListCraftAll().Where(recipe => recipe.numbCraft > 0))
                {
                    // Missing materials are given for nothing, which makes crafting as gainful as
                    // it can be. If the player still loses here, he does so when he has to pay for
                    // them.
                    Crafting.GiveMissing(recipe);
                    Assert.True(Crafting.Craft(recipe));
                }
            });
        Assert.Equal(0, Player.diamond);

        static void Loses(Action buy)
        {
            double before = Player.money;
            buy();
            double spent = Player.money;
            Selling.Sell([.. GameItemManager.ListOf(ItemType.All).Concat(GameItemManager.ListOf(ItemType.Material))
                .Select(item => new Ware(item))]);
            // Selling must not cost anything, and it must bring at least one coin less than was
            // spent.
            Assert.InRange(Player.money, spent, before - 1);
        }
    }
}
