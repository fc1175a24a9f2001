namespace Grimhold;

/// <summary>What things fetch, and their sale.</summary>
public static class Selling
{
    const float ShareOfOffer = 0.1f;
    const long LeastPrice = 100;

    /// <summary>For one piece: a tenth of what the black market asks for it, else by its rarity.</summary>
    public static long UnitPrice(Ware ware)
    {
        var offer = ware.Recipe is { } recipe ? BlackMarketManager.GetBlackMarketRecipe(recipe.craftId) : BlackMarketManager.GetBlackMarketItemWithItem(ware.Item);
        long price = offer is null ? GamePrefabsManager.instance.itemSellMoney[(int)ware.Item.gameItemType] : (long)((offer.coins - offer.coinSale) * ShareOfOffer);
        return price > 0 ? price : LeastPrice;
    }

    /// <summary>For all of it, whoever wears it.</summary>
    public static long CoinsFor(Ware ware) => UnitPrice(ware) * (ware.Recipe?.numbCraft ?? ware.Item.numb);

    /// <summary>Pays for what it takes; what is worn or gone is passed over.</summary>
    public static void Sell(IEnumerable<Ware> wares)
    {
        var items = GameItemManager.GetInstance();
        long coins = 0;
        foreach (var ware in wares)
        {
            if (ware.Count < 1) continue;
            coins += CoinsFor(ware);
            if (ware.Recipe is { } recipe) items.RemoveRecipe(recipe, ware.Count);
            else items.RemoveItem(ware.Item, ware.Count);
        }
        if (coins == 0) return;
        items.Grant(new(BonusItems.BonusItemType.Coins, 0, coins), CurrencySource.SellItem);
        Deeds.Sold(Price.Coins(coins));
        SoundManager.GetInstance().PlaySound(SoundManager.Sell, 1);
        CraftManager.GetInstance().CheckCanCraftItem();
        ItemUpgrade.Changed.Raise();
    }
}
