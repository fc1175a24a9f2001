namespace Grimhold;

/// <summary>So much of a money for so many gems. The further the player has come, the more he gets.</summary>
public sealed record GemExchange(ExchangeType Type, long Amount, Price Price)
{
    public static int ZoneFactor => Player.zoneID switch { < 2 => 1, < 6 and var zone => zone + 1, var zone => 2 * zone - 5 };

    /// <summary>The smallest first.</summary>
    public static List<GemExchange> For(ExchangeType type) =>
    [
        .. Definitions.Get<ExchangeGameData>().listExchange.Where(block => block.exchangeType == type)
            .SelectMany(block => block.exchangeAmount.Zip(block.exchangeCahs, (amount, gems) => new GemExchange(type, amount * ZoneFactor, Price.Gems(gems))))
    ];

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
