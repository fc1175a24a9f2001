namespace Grimhold;

/// <summary>So much of a money for so many gems. The further the player has come, the more he gets.</summary>
public sealed record GemExchange(ExchangeType Type, long Amount, Price Price)
{
    /// <summary>The catalogue's coins are worth at least a battle for so many of them.</summary>
    const double CoinsOfABattle = 5000;

    public static int ZoneFactor => FactorOf(Player.zoneID);

    static int FactorOf(int zone) => zone switch { < 2 => 1, < 6 => zone + 1, _ => 2 * zone - 5 };

    /// <summary>The smallest first.</summary>
    public static List<GemExchange> For(ExchangeType type) =>
    [
        .. Definitions.Get<ExchangeGameData>().listExchange.Where(block => block.exchangeType == type)
            .SelectMany(block => block.exchangeAmount.Zip(block.exchangeCahs, (amount, gems) => new GemExchange(type, AmountOf(type, amount), Price.Gems(gems))))
    ];

    static long AmountOf(ExchangeType type, long amount) => type == ExchangeType.Coins ? CoinsFor(amount, Player.zoneID, BattlePay.Coins) : amount * ZoneFactor;

    /// <param name="amount">In the catalogue.</param>
    /// <param name="pay">Coins of a battle.</param>
    internal static long CoinsFor(long amount, int zone, double pay) => Math.Max(amount * FactorOf(zone), (long)(amount / CoinsOfABattle * pay));

    public string MoneyName => Texts.Get(Type switch
    {
        ExchangeType.Coins => "coin",
        ExchangeType.ResearchPoints => "research_point",
        ExchangeType.Scrap => "scrap",
        _ => "token"
    });

    /// <summary>The amount if it is of this money, else 0.</summary>
    public long Of(ExchangeType money) => money == Type ? Amount : 0;

    /// <summary>False if the gems don't reach.</summary>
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
