namespace Grimhold;

/// <summary>
/// An offer of so much of a money for so many gems. The further the player has come, the more he gets: of tokens more than whole numbers
/// can hold.
/// </summary>
public sealed record GemExchange(ExchangeType Type, double Amount, Price Price)
{
    /// <summary>How much of the catalogue's money is worth at least a battle: its coins, and the scrap of a first win.</summary>
    const double CoinsOfABattle = 2000, ScrapOfABattle = 1000;

    /// <summary>How much of the catalogue's money is worth at least a prize of luck, or the tokens of a kilometre.</summary>
    const double PointsOfAPrize = 200, TokensOfAKilometre = 20_000;

    public static int ZoneFactor => FactorOf(Player.zoneID);

    static int FactorOf(int zone) => zone switch { < 2 => 1, < 6 => zone + 1, _ => 2 * zone - 5 };

    /// <summary>The offers of one money, the smallest first.</summary>
    public static List<GemExchange> For(ExchangeType type) =>
    [
        .. Definitions.Get<ExchangeGameData>().listExchange.Where(block => block.exchangeType == type)
            .SelectMany(block => block.exchangeAmount.Zip(block.exchangeCahs,
                (amount, gems) => new GemExchange(type, AmountOf(type, amount), Price.Gems(gems))))
    ];

    /// <summary>
    /// What the exchange takes for a battle's coins, or for the scrap of a first win. In the first zones it is more than these are, so
    /// packs count by it: else gems would be the better way to coins.
    /// </summary>
    public static double OfABattle(ExchangeType type) =>
        AmountOf(type, type == ExchangeType.Scrap ? ScrapOfABattle : CoinsOfABattle);

    static double AmountOf(ExchangeType type, double amount) => Math.Max(amount * ZoneFactor, Math.Floor(type switch
    {
        ExchangeType.Coins => amount / CoinsOfABattle * BattlePay.Coins,
        ExchangeType.Scrap => amount / ScrapOfABattle * BattlePay.Scrap,
        ExchangeType.ResearchPoints => amount / PointsOfAPrize * BattlePay.PrizeOf(BonusItems.BonusItemType.ResearchPoint),
        _ => amount / TokensOfAKilometre * EndlessManager.Tuning.GetLevelToken2(EndlessManager.Row.numbKm)
    }));

    /// <summary>The most coins that a gem fetches in a zone where a battle pays so many.</summary>
    internal static double MostCoins(int zone, double pay)
    {
        var coins = Definitions.Get<ExchangeGameData>().listExchange.Find(block => block.exchangeType == ExchangeType.Coins)!;
        return coins.exchangeAmount.Zip(coins.exchangeCahs, (amount, gems) => amount / (double)gems).Max()
            * Math.Max(FactorOf(zone), pay / CoinsOfABattle);
    }

    public string MoneyName => Texts.Get(Type switch
    {
        ExchangeType.Coins => "coin",
        ExchangeType.ResearchPoints => "research_point",
        ExchangeType.Scrap => "scrap",
        _ => "token"
    });

    /// <summary>The amount if the offer is of this money, else 0.</summary>
    public double Of(ExchangeType money) => money == Type ? Amount : 0;

    /// <summary>Makes the exchange. False if the gems don't reach.</summary>
    public bool Make()
    {
        (CurrencySpendSource Purpose, Action<double, CurrencySource> Give) way = Type switch
        {
            ExchangeType.Coins => (CurrencySpendSource.ExchangeGold, Player.IncreaseMoney),
            ExchangeType.ResearchPoints => (CurrencySpendSource.ExchangeRP, Player.IncreaseReSearchPoint),
            ExchangeType.Scrap => (CurrencySpendSource.ExchangeScrap, Player.IncreaseScrap),
            _ => (CurrencySpendSource.ExchangeToken, Player.IncreaseToken)
        };
        if (!Wallet.TryPay(Price, way.Purpose)) return false;
        way.Give(Amount, CurrencySource.ExchangeCash);
        return true;
    }
}
