using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// No round of buying, opening, crafting and selling pays more than it costs. Gems buy things that sell for coins, so nothing
/// that is bought may hold gems; and what coins buy must sell for fewer of them. (Scrap buys only levels, of which
/// <see cref="DefinitionSetRule"/> takes care.) Materials can be bought for gems at any time, and must not fetch more coins than these gems
/// would.
/// Cards and allies can't be sold, but a chest for coins may not be the cheap way to them: they count as many coins as the gems
/// for which they are sold.
/// </summary>
sealed class TradeRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) => FaultOf(value.Content);

    public static string? FaultOf(object? ware) => ware switch
    {
        BlackMarketItemModel offer =>
            FaultOf(offer.coins > 0 ? new MarketOffer(offer, true).PriceFor(isVip: true).Amount : double.MaxValue,
                ValueOf(Reward.Of(offer.items), Listed).Coins),
        ItemModel { itemType: ItemType.Material } material =>
            InEachZone((zone, pay) =>
                FaultOf(Game.GetMaterialPrice(material.gameItemType) * GemExchange.MostCoins(zone, pay),
                    Selling.UnitPrice(new(material), pay))),
        TreaSureModel box when LootBoxes.IsOnSale(box) =>
            box.x1Gem > 0 ? FaultOf(double.MaxValue, WithFreeCases(box, Listed).Coins) : FaultOfCoinChest(box),
        _ => null
    };

    /// <summary>A battle's pay with which things sell for as much as they ever do.</summary>
    const double Listed = double.MaxValue;

    static string? FaultOf(double cost, double back)
    {
        if (back < cost) return null;
        if (double.IsFinite(back)) return $"it costs {cost:0} coins and can be sold for {back:0}";
        return "it can be bought, and gems can come of it";
    }

    static string? FaultOfCoinChest(TreaSureModel box) => InEachZone((zone, pay) =>
    {
        double cost = Math.Min(LootBoxes.CoinsOf(box, 1, pay), LootBoxes.CoinsOf(box, LootBoxes.Bundle, pay) / LootBoxes.Bundle);
        var value = WithFreeCases(box, pay);
        return FaultOf(cost, value.Coins + value.Gems * GemExchange.MostCoins(zone, pay));
    });

    /// <summary>Looks for a fault in each zone, for who has just come there, and by what a battle pays him.</summary>
    static string? InEachZone(Func<int, double, string?> faultOf)
    {
        for (int zone = 1; zone <= StagePlace.Last.zoneID; zone++)
            if (faultOf(zone, new StagePlace(zone, 1).DayCoins) is { } fault) return $"{fault} in zone {zone}";
        return null;
    }

    // ---------------------------------------------------------------- what things are worth

    /// <summary>The coins for which something sells, and the gems for which the rest is sold.</summary>
    readonly record struct Worth(double Coins, double Gems)
    {
        public static Worth operator +(Worth a, Worth b) => new(a.Coins + b.Coins, a.Gems + b.Gems);
        public static Worth operator *(Worth a, double times) => new(a.Coins * times, a.Gems * times);
    }

    static TreaSureModel Box(int id) => Definitions.Get<ListTreaSureModelSave>().Get(id)!;

    /// <summary>What a case is worth with its part of the free cases that openings bring.</summary>
    static Worth WithFreeCases(TreaSureModel box, double pay) =>
        Enumerable.Range(1, CaseOpening.Round / CaseOpening.Step).Aggregate(ValueOf(box, pay),
            (sum, crate) => sum + ValueOf(Box(CaseOpening.FreeCaseId(crate)), pay) * (1.0 / CaseOpening.Round));

    /// <summary>
    /// What a case is worth on average, with the rare tiers as likely as they ever get. For some players the medium tier stands in for the
    /// normal one.
    /// </summary>
    static Worth ValueOf(TreaSureModel box, double pay)
    {
        Worth normal = Mean(box.listItemsNormal), medium = Mean(box.listItemsMedium),
            common = new(Math.Max(normal.Coins, medium.Coins), Math.Max(normal.Gems, medium.Gems));
        return (common * (box.normalRare + box.mediumRare) + Mean(box.listItemsHard) * box.MaxHardRare
            + Mean(box.listItemsSuperHard) * box.MaxsuperHardRate) * 0.01;

        Worth Mean(List<TreasureItemModel> prizes) =>
            prizes.Aggregate(default(Worth), (sum, prize) => sum + ValueOf(Reward.Of(prize), pay)) * (1.0 / Math.Max(prizes.Count, 1));
    }

    /// <summary>What a reward is worth. A recipe is sold as it is or made, as if its materials were free.</summary>
    static Worth ValueOf(Reward reward, double pay) => reward.Kind switch
    {
        Treasure or LootBox when reward.Fault() is null => ValueOf(Box(reward.Id), pay),
        MainHero or AllyHero => new(0, GemsFor(reward)),
        _ => new(CoinsFor(reward, pay), 0)
    } * reward.Amount;

    static double CoinsFor(Reward reward, double pay) => reward.Kind switch
    {
        Coins => 1.0,
        Gem => double.PositiveInfinity,
        <= Material when Definitions.Item(reward.Id) is { } item => Selling.UnitPrice(new(item), pay),
        Recipe when Definitions.Recipe(reward.Id) is { } recipe =>
            Math.Max(Selling.UnitPrice(Ware.Of(recipe), pay), Selling.UnitPrice(new(Crafting.ItemOf(recipe)), pay) - recipe.coinCraft),
        _ => 0
    };

    /// <summary>
    /// The gems for one card or ally, where it is offered for the fewest; whoever is never offered costs as much as the dearest. All cards
    /// are alike.
    /// </summary>
    static double GemsFor(Reward reward)
    {
        var offers = Definitions.Get<ListSpecialOfferModel>().listSpecialModel
            .Select(offer => (offer.items, Gems: offer.items.gemBuy * (1 - offer.items.sale / 100.0)))
            .Concat(Definitions.Get<BlackMarketModel>().listItems.Select(offer => (offer.items, Gems: (double)(offer.gem - offer.gemSale))))
            .Where(offer => offer.Gems > 0 && offer.items.bonusItemTypes == reward.Kind).ToList();
        var own = reward.Kind == MainHero ? offers : offers.FindAll(offer => offer.items.itemID == reward.Id);
        return own.Count > 0 ? own.Min(Each) : offers.Max(Each);

        static double Each((BonusItems Items, double Gems) offer) => offer.Gems / Math.Max(offer.Items.numbItems, 1);
    }
}
