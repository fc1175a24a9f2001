using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Bench;

/// <summary>
/// The habit of buying chests, goods of the market and the shop's offers, each as long as it strengthens the squad more for its price than
/// the next levels and stars would. So whatever is too cheap shows in the table of habits, and in how easily the stages fall.
/// </summary>
sealed class BuysBargains : Habit
{
    const int GemsKept = 450, MostAtATime = 200;

    /// <param name="Gain">What it adds to the squad's power, in parts of it.</param>
    readonly record struct Bargain(string Name, Price Price, double Gain, Func<bool> Buy)
    {
        public double ByPrice => Gain / Math.Max(Price.Amount, 1);
    }

    static Dictionary<string, int> bought = [];

    /// <summary>Hands over how often each bargain was bought since the last time.</summary>
    public static Dictionary<string, int> TakeBought()
    {
        var taken = bought;
        bought = [];
        return taken;
    }

    double ofACoin, ofACard, ofAToken;
    readonly Dictionary<TreaSureModel, double> ofBoxes = [];

    public override void Follow()
    {
        for (int i = 0; i < MostAtATime; i++)
        {
            ofBoxes.Clear();
            ofACoin = Squad.Heroes.Where(hero => !HeroLevel.IsTop(hero))
                .Select(hero => Squad.GainOfLevel(hero) / HeroLevel.PriceOf(hero, hero.level).Amount).DefaultIfEmpty().Max();
            ofACard = ChoosesHeroes.GainOfACard();
            ofAToken = Tokens.Gain;
            var offers = Offers().Where(offer => offer.Gain > 0 && CanPay(offer.Price)).ToList();
            var forCoins = offers.FindAll(offer => offer.Price.Currency == Currency.Coins && offer.ByPrice > ofACoin);
            var choice = forCoins.Count > 0 ? forCoins : offers.FindAll(offer => offer.Price.Currency == Currency.Gems);
            var best = choice.OrderByDescending(offer => offer.ByPrice).FirstOrDefault();
            int tokens = Player.goldenStar;
            if (best.Buy?.Invoke() != true) return;
            if (Player.goldenStar > tokens) Tokens.Spend();
            string name = $"{best.Name} for {(best.Price.Currency == Currency.Coins ? "coins" : "gems")}";
            bought[name] = bought.GetValueOrDefault(name) + 1;
        }
    }

    static bool CanPay(Price price) => price.Amount + (price.Currency == Currency.Gems ? GemsKept : 0) <= price.Currency.Balance;

    IEnumerable<Bargain> Offers()
    {
        IEnumerable<Bargain> all = [];
        if (IsOpen("Cases")) all = all.Concat(Cases());
        if (!IsOpen("TabShop")) return all;
        return all
            .Concat(SpecialOfferManager.GetInstance().Current().Where(offer => offer.IsOffered)
                .Select(offer => new Bargain($"offered {offer.Reward.Kind}", offer.Price, GainOf(offer.Reward),
                    () => SpecialOfferManager.Buy(offer))))
            .Concat(GemExchange.For(ExchangeType.Coins)
                .Select(offer => new Bargain("coins", offer.Price, offer.Amount * ofACoin, offer.Make)))
            .Concat(IsOpen("BlackMarket") ? Market() : []);
    }

    IEnumerable<Bargain> Market()
    {
        var market = BlackMarketManager.GetInstance();
        market.CheckPeriod();
        return market.Shelves.OfType<MarketOffer>().Select(offer =>
            new Bargain($"{offer.Reward.Kind} at the market", offer.Price, GainOf(offer.Reward),
                () => market.Buy(offer, offer.Price, CurrencySpendSource.BuyWeapon)));
    }

    /// <summary>Each opening brings the free cases nearer.</summary>
    IEnumerable<Bargain> Cases()
    {
        double free = Enumerable.Range(1, CaseOpening.Round / CaseOpening.Step).Sum(crate => GainOf(CaseOpening.FreeCase(crate)))
            / CaseOpening.Round;
        return LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel.Where(LootBoxes.IsOnSale)
            .SelectMany(box => new[] { 1, CaseOpening.Step }.Select(count => new Bargain($"{count} {Texts.Get(box.name)}",
                LootBoxes.PriceOf(box, count), (GainOf(box) + free) * count, () => Buy(box, count))));

        static bool Buy(TreaSureModel box, int count) =>
            Wallet.TryPay(LootBoxes.PriceOf(box, count), CurrencySpendSource.BuyTreasuare)
                && CaseOpening.Open(box, count, byKey: false).Count > 0;
    }

    // ---------------------------------------------------------------- what it is worth

    double GainOf(Reward reward) => reward.Kind switch
    {
        MainHero => reward.Amount * ofACard,
        AllyHero => LeadsAllies.IsWanted(reward.Id) ? SquadGrowth.SkillsOf(Rarity.Of(reward)) : 0,
        HolyBalm => reward.Amount * ofAToken,
        ItemWeapon => KeepsWeapons.GainOf(Game.GetItemWithId(reward.Id)!),
        Treasure or LootBox => reward.Amount * GainOf(LootBoxManager.GetInstance().GetTreaSureModelWithID(reward.Id)!),
        _ => 0
    };

    /// <summary>What a chest adds to the squad's power on average.</summary>
    double GainOf(TreaSureModel box)
    {
        if (ofBoxes.TryGetValue(box, out double known)) return known;
        return ofBoxes[box] = Enum.GetValues<CaseRare>().Where(tier => box.ItemsOf(tier).Count > 0)
            .Sum(tier => Math.Max(box.GetPercent(tier), 0) / 100 * box.ItemsOf(tier).Average(entry => GainOf(Reward.Of(entry))));
    }
}
