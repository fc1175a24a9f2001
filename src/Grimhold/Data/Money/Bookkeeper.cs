namespace Grimhold;

/// <summary>
/// What a feature notes when the player earns or spends money, beside his balance: a sum of its own, or a report. The amount is the one
/// that was asked for.
/// </summary>
public abstract class Bookkeeper : Hook
{
    public virtual void Earned(Currency currency, double amount, CurrencySource source) { }
    public virtual void Spent(Currency currency, double amount, CurrencySpendSource source) { }
}
