namespace Grimhold;

/// <summary>
/// What something costs. Reckon it in one place, and hand the same value to the <see cref="PriceUI"/> that shows it and to the
/// <see cref="Wallet"/> that takes it.
/// </summary>
public readonly record struct Price(Currency Currency, double Amount)
{
    public Currency Currency { get; } = Currency;
    public double Amount { get; } = Currency.IsWhole ? Math.Truncate(Amount) : Amount;

    public static Price Coins(double amount) => new(Currency.Coins, amount);
    public static Price Gems(double amount) => new(Currency.Gems, amount);
    public static Price Scrap(double amount) => new(Currency.Scrap, amount);

    /// <summary>The amount, as labels show it.</summary>
    public override string ToString() => OstrelHelper.FormatGameMoney(Amount);
}
