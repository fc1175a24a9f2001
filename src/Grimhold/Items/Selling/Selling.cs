namespace Grimhold;

/// <summary>Tells what things fetch, and sells them.</summary>
public static class Selling
{
    const float ShareOfOffer = 0.1f;
    const long LeastPrice = 100;

    /// <summary>
    /// For each gem that a thing costs it fetches this part of a battle's coins at the most, but so many coins in any case.
    /// </summary>
    const double BattlesForAGem = 0.01, CoinsForAGem = 30;

    /// <summary>
    /// The coins that one piece fetches: a tenth of what the black market asks for it, else by its rarity. Things of a later age fetch no
    /// more than the campaign allows, or gems would turn into riches by way of the market.
    /// </summary>
    /// <param name="pay">Coins of a battle.</param>
    internal static long UnitPrice(Ware ware, double pay)
    {
        var offer = ware.Recipe is { } recipe ? BlackMarketManager.GetBlackMarketRecipe(recipe.craftId)
            : BlackMarketManager.GetBlackMarketItemWithItem(ware.Item);
        double price = offer is null ? GamePrefabsManager.instance.itemSellMoney[(int)ware.Item.gameItemType]
            : (offer.coins - offer.coinSale) * ShareOfOffer;
        return Math.Max((long)Math.Min(price, GemsFor(ware, offer) * Math.Max(CoinsForAGem, BattlesForAGem * pay)), LeastPrice);
    }

    /// <summary>The fewest gems for which one piece can be had; without end if gems don't buy it.</summary>
    static double GemsFor(Ware ware, BlackMarketItemModel? offer)
    {
        double atMarket = offer is { gem: > 0 } ? (offer.gem - offer.gemSale) / (double)Math.Max(offer.items.numbItems, 1)
            : double.PositiveInfinity;
        double elsewhere = ware switch
        {
            { Recipe: not null } => 0,
            { Item.itemType: ItemType.Material } => Game.GetMaterialPrice(ware.Item.gameItemType),
            _ => ware.Item.gemUnlock
        };
        return elsewhere > 0 ? Math.Min(atMarket, elsewhere) : atMarket;
    }

    /// <summary>The coins for all of a ware, whoever wears it.</summary>
    public static long CoinsFor(Ware ware) => CoinsFor(ware, BattlePay.Coins);

    /// <param name="pay">Coins of a battle. Whoever asks for many wares looks that up once: it is read from the save.</param>
    public static long CoinsFor(Ware ware, double pay) => UnitPrice(ware, pay) * (ware.Recipe?.numbCraft ?? ware.Item.numb);

    /// <summary>Sells wares: pays for what it takes, and passes over what is worn or gone.</summary>
    public static void Sell(IEnumerable<Ware> wares)
    {
        var items = GameItemManager.GetInstance();
        long coins = 0;
        double pay = BattlePay.Coins;
        foreach (var ware in wares)
        {
            if (ware.Count < 1) continue;
            coins += CoinsFor(ware, pay);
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
