/*
 * Covers the two ways to part with things: selling them for coins and recycling weapons for scrap.
 * Prices are checked on the rules themselves, the popups by tapping cells and buttons. Both ways
 * must pay once, take the stacks away for good and leave alone what an ally wears.
 */
namespace Grimhold.Tests;

public class SellingTests : ItemScreenTest
{
    // The market asks 12,000 less 1,200 for item 4; the offer with the number 5 is not for item 5, which is epic.
    [Theory, InlineData(4, 1080), InlineData(5, 2000), InlineData(604, 200)]
    public void AThingFetchesATenthOfItsOfferOrThePriceOfItsRarity(int item, long coins) =>
        Assert.Equal(coins, Selling.UnitPrice(new(Game.GetItemWithId(item)!), BattlePay.Coins));

    [Fact]
    public void ChosenStacksAreSoldOnceAndForGood()
    {
        var sword = Own(5);
        var kept = Own(5);
        var feathers = Own(604, count: 5);
        var allies = Own(5);
        Equipment.Wear(OwnAlly(), allies);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Recipe, 12, 2), CurrencySource.Other);
        Player.money = 0;
        Do("tap tabCraft", "wait 0.7", "tap btnSellAll", "wait 0.5");
        // The weapon of the ally is of the same item but isn't offered for sale.
        Assert.Equal([sword, kept], Scene.Single<SellItemController>()!._listItemUI.listItemModel);
        // A second tap takes a stack out of the choice again, so kept stays. Sold are one sword
        // for 2,000, five feathers for 200 each and two recipes for 80,000 together, which makes
        // 83,000.
        foreach (var item in new[] { sword, kept, kept }) Tap("PopupSell", item);
        Do("tap PopupSell/btnMaterial");
        Tap("PopupSell", feathers);
        Do("tap PopupSell/btnRecipe", "tap RecipeCell", "expect lblTotalCoins 83K", "tap PopupSell/btnSell");
        // The sword is gone by now and the other weapon is worn, so this adds no coins. Two of
        // item 5 remain: kept and the ally's.
        Selling.Sell([new(sword), new(allies)]);
        Assert.Equal((83000.0, 2, 0, 0),
            AfterRestart(() => (Player.money, CountOf(5), CountOf(604), Profile.GetCraftDBModel(12)!.craftNumb)));
    }

    [Theory, InlineData(1, 1, 500), InlineData(3, 2, 682.43), InlineData(1, 8, 1200)]
    public void ScrapGrowsWithLevelAndRank(int level, int rank, double scrap) =>
        Assert.Equal(scrap, Recycling.ScrapFor(new() { level = level, evolutionLevel = rank, lvUpGold = 100 }), 0.01);

    [Fact]
    public void RecycledWeaponsAreGoneWithTheFrameThatPays()
    {
        var (first, second) = (Own(2), Own(2));
        Player.scrap = 0;
        // The weapon from whose page the popup is opened is already chosen, so only the second is
        // tapped. They give 100 scrap apiece.
        Open(first);
        Do("tap btnRecycle", "wait 0.5");
        Tap("PopupRecycle", second);
        Do("expect lblScrap 200", "expect not PopupRecycle/empty", "tap PopupRecycle/btnRecycle");
        Assert.Equal((200.0, 0), AfterRestart(() => (Player.scrap, CountOf(2))));
    }

    [Theory, InlineData("btnRecycle"), InlineData("btnSell")]
    public void WhatAnAllyWearsIsNotGivenAway(string button)
    {
        var weapon = Own(2);
        Equipment.Wear(OwnAlly(), weapon);
        // After the restart the ally must still count as the wearer, or the button would show.
        Restart();
        Do("scene HomeScene2", "wait 1");
        Open(Profile.GetItemModelWithCounter(weapon.counterID)!._itemModel!);
        Do($"expect not {button}");
    }
}
