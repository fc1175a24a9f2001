using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// No round of buying, opening, crafting and selling pays more than it costs. Gems buy things that sell for coins, so nothing
/// that is bought may hold gems; and what coins buy must sell for fewer of them. (Scrap buys only levels, of which
/// <see cref="DefinitionSetRule"/> takes care.) Materials can be bought for gems at any time, and must not be a way to riches.
/// </summary>
sealed class TradeRule : RecordRule
{
    const int MostCoinsForAGem = 1200;

    protected override string? FaultOf(DefinitionFile.Value value) => FaultOf(value.Content);

    public static string? FaultOf(object? ware)
    {
        var (cost, back) = ware switch
        {
            BlackMarketItemModel offer => (offer.coins > 0 ? new MarketOffer(offer, true).PriceFor(isVip: true).Amount : double.MaxValue, CoinsFor(Reward.Of(offer.items))),
            ItemModel { itemType: ItemType.Material } material => (MostCoinsForAGem * Game.GetMaterialPrice(material.gameItemType) + 1.0, Selling.UnitPrice(new(material))),
            TreaSureModel box when LootBoxes.IsOnSale(box) => (CoinPriceOf(box), CoinsFor(box) + Enumerable.Range(1, CaseOpening.Round / CaseOpening.Step).Sum(FreeCase) / CaseOpening.Round),
            _ => (1.0, 0.0)
        };
        return back < cost ? null : double.IsFinite(back) ? $"it costs {cost:0} coins and can be sold for {back:0}" : "it can be bought, and gems can come of it";

        static double FreeCase(int crate) => CoinsFor(Box(CaseOpening.FreeCaseId(crate)));
    }

    static TreaSureModel Box(int id) => Definitions.Get<ListTreaSureModelSave>().Get(id)!;

    static double CoinPriceOf(TreaSureModel box) => box.x1Gem > 0 ? double.MaxValue : box.x5Coin > 0 ? Math.Min(box.x1Coin, box.x5Coin / 5.0) : box.x1Coin;

    /// <summary>On average, with the rare tiers as likely as they ever get. For some players the medium tier stands in for the normal one.</summary>
    static double CoinsFor(TreaSureModel box)
    {
        double normal = Mean(box.listItemsNormal), medium = Mean(box.listItemsMedium);
        return (Math.Max(normal, medium) * (box.normalRare + box.mediumRare) + Mean(box.listItemsHard) * box.MaxHardRare + Mean(box.listItemsSuperHard) * box.MaxsuperHardRate) / 100;

        static double Mean(List<TreasureItemModel> prizes) => prizes.Select(prize => CoinsFor(Reward.Of(prize))).DefaultIfEmpty().Average();
    }

    /// <summary>A recipe is sold as it is or made, as if its materials were free.</summary>
    static double CoinsFor(Reward reward) => reward.Amount * reward.Kind switch
    {
        Coins => 1.0,
        Gem => double.PositiveInfinity,
        Treasure or LootBox when reward.Fault() is null => CoinsFor(Box(reward.Id)),
        <= Material when Definitions.Item(reward.Id) is { } item => Selling.UnitPrice(new(item)),
        Recipe when Definitions.Recipe(reward.Id) is { } recipe => Math.Max(Selling.UnitPrice(Ware.Of(recipe)), Selling.UnitPrice(new(Crafting.ItemOf(recipe))) - recipe.coinCraft),
        _ => 0
    };
}
