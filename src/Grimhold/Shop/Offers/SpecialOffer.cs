using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>An offer of one thing for gems or coins, cheaper than usual.</summary>
public sealed record SpecialOffer(Reward Reward, Price FullPrice, Price Price, float Sale)
{
    /// <summary>The chest of the offer, which is opened on the spot; none for anything else.</summary>
    public TreaSureModel? Box => Reward.Kind == LootBox ? BoxOf(Reward.Id) : null;

    /// <summary>Tells whether the offer is for this player. Nobody is sold an ally whom he has, or what he can't use yet.</summary>
    public bool IsOffered => Lock is not { IsLocked: true }
        && (Reward.Kind != AllyHero || !Profile.listAllyHeroesDB.Values.Any(ally => ally.charID == Reward.Id));

    FeatureLockData.Lock? Lock => Reward.Kind is LootBox or Treasure && BoxOf(Reward.Id) is { } box
        ? CaseOpening.LockOf(box) : CaseOpening.LockOfUse(Reward.Kind);

    static TreaSureModel? BoxOf(int id) => Definitions.Get<ListTreaSureModelSave>().Get(id);

    /// <summary>The catalogue's price of a thing that coins alone buy, for each gem that it is worth.</summary>
    const double CoinsOfAGem = 200;

    /// <summary>The offer of an entry. Chests and goods of the market take their prices from where they are usually sold.</summary>
    public static SpecialOffer Of(BonusItems entry)
    {
        var reward = Reward.Of(entry);
        if (reward.Kind == LootBox && BoxOf(reward.Id) is { } box)
            return Priced(box.x1Gem, LootBoxes.PriceOf(box, 1).Amount, times: reward.Amount);
        if (reward.Kind != BlackMarketItem || BlackMarketManager.GetBlackMarketItemWithID(entry.itemID) is not { } ware)
            return Priced(entry.gemBuy, Math.Max(entry.coinBuy, BattlePay.PriceOf(entry.coinBuy / CoinsOfAGem, BattlePay.Coins)));
        long count = reward.Amount;
        reward = Reward.Of(ware.items);
        reward = reward with { Amount = reward.Amount * count };
        return Priced((ware.gem - ware.gemSale) * count,
            new MarketOffer(ware, CoinsOnly: true).PriceFor(isVip: false, BattlePay.Coins).Amount * count);

        SpecialOffer Priced(double gems, double coins, long times = 1)
        {
            var (currency, each) = gems >= 1 ? (Currency.Gems, gems) : (Currency.Coins, coins);
            return new(reward, new(currency, each * times), new(currency, Math.Round(each * (100 - entry.sale) / 100) * times), entry.sale);
        }
    }
}
