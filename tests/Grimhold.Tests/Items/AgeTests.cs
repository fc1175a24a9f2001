namespace Grimhold.Tests;

/// <summary>Gifts and gems bring things of a later age to who is at the beginning. They are no way to its riches.</summary>
public class AgeTests : GameTest
{
    public AgeTests()
    {
        ProgressCommand.Make("3 1");
        (Player.money, Player.scrap) = (0, 0);
    }

    [Theory]
    [InlineData(BonusItems.BonusItemType.Recipe, 408)] // the market asks 20 million coins, or 100 gems
    [InlineData(BonusItems.BonusItemType.Material, 608)] // 5 gems
    [InlineData(BonusItems.BonusItemType.ItemArmor, 208)] // 160 gems
    [InlineData(BonusItems.BonusItemType.ItemWeapon, 14)] // 200 gems
    public void WhatGemsBuySellsForLessThanTheyWouldFetch(BonusItems.BonusItemType kind, int id)
    {
        GameItemManager.GetInstance().Grant(new(kind, id, 1), CurrencySource.Other);
        var ware = kind == BonusItems.BonusItemType.Recipe
            ? Ware.Of(CraftManager.GetInstance().GetListCraftAll().First(recipe => recipe.craftId == id))
            : new(GameItemManager.ListOf(ItemType.All).Concat(GameItemManager.ListOf(ItemType.Material)).First(item => item.itemID == id));
        Selling.Sell([ware]);
        double gems = kind switch
        {
            BonusItems.BonusItemType.Recipe => 100,
            BonusItems.BonusItemType.Material => 5,
            BonusItems.BonusItemType.ItemArmor => 160,
            _ => 200
        };
        Assert.InRange(Player.money, 100, gems / 10 * GemExchange.For(ExchangeType.Coins)[0].Amount);
    }

    [Fact]
    public void AWeaponOfTheLastAgeRecyclesIntoTheScrapOfAFewWins()
    {
        var weapon = Game.GetItemWithId(24)!; // a level of it costs 700 million
        GameItemManager.GetInstance().Grant(Reward.Of(weapon), CurrencySource.Other);
        var owned = Profile.listItemWeapontModel.listItemModel.Find(item => item.itemID == 24)!;
        for (int token = 0; token < 5; token++) Assert.True(ItemUpgrade.TryRaise(owned, new(Currency.VipTokens, 0)));
        Recycling.Recycle([owned]);
        Assert.InRange(AfterRestart(() => Player.scrap), BattlePay.Scrap, 4 * BattlePay.Scrap);
    }
}
