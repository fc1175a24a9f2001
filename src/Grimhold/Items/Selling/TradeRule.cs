using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Nothing that coins buy can be sold for more of them, as it is or crafted. (Selling and recycling pay no gems, and scrap
/// buys only levels, of which <see cref="DefinitionSetRule"/> takes care.)
/// </summary>
sealed class TradeRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        foreach (var value in DefinitionFile.All.SelectMany(file => file.Values))
        {
            var (cost, back) = value.Content switch
            {
                BlackMarketItemModel { coins: > 0 } offer => (new MarketOffer(offer, true).PriceFor(isVip: true).Amount, CoinsFor(Reward.Of(offer.items))),
                TreaSureModel { x1Gem: < 1, x1Coin: > 0 } box => (box.x5Coin > 0 ? Math.Min(box.x1Coin, box.x5Coin / 5.0) : box.x1Coin, CoinsFor(box)),
                _ => (1.0, 0.0)
            };
            if (back < cost) continue;
            var fault = value.Fault($"it costs {cost:0} coins and can be sold for {back:0}");
            check.Fault(fault.File, fault.Line, fault.Text);
        }
    }

    /// <summary>On average, with the rare tiers as likely as they ever get.</summary>
    static double CoinsFor(TreaSureModel box)
    {
        float[] chances = [box.normalRare, box.maxMediumRare, box.MaxHardRare, box.MaxsuperHardRate];
        return Enum.GetValues<CaseRare>().Sum(tier => box.ItemsOf(tier).Select(prize => CoinsFor(Reward.Of(prize))).DefaultIfEmpty().Average() * chances[(int)tier] / 100);
    }

    /// <summary>A recipe is sold as it is or made, as if its materials were free.</summary>
    static double CoinsFor(Reward reward) => reward.Amount * reward.Kind switch
    {
        Coins => 1.0,
        <= Material when Definitions.Item(reward.Id) is { } item => Selling.UnitPrice(new(item)),
        Recipe when Definitions.Recipe(reward.Id) is { } recipe => Math.Max(Selling.UnitPrice(Ware.Of(recipe)), Selling.UnitPrice(new(Crafting.ItemOf(recipe))) - recipe.coinCraft),
        _ => 0
    };
}
