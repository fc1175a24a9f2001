namespace Grimhold;

/// <summary>
/// The one way to spend: <c>if (!Wallet.TryPay(Price.Gems(20), CurrencySpendSource.BuyItems)) return;</c> Give what was
/// bought in the same frame, and both reach the save together.
/// </summary>
public static class Wallet
{
    /// <summary>Raised once at the end of each frame in which any balance has changed, when what was bought is there, too.</summary>
    public static Signal Changed { get; } = new();

    /// <summary>Tells whether the player can pay all these prices together. Nobody can pay less than nothing.</summary>
    public static bool CanPay(params ReadOnlySpan<Price> prices) => Lacking(prices) is null;

    /// <summary>
    /// As <see cref="CanPay"/>, but tells the player what is lacking: before a question or a drag at whose end is paid, and for
    /// what only has to be held.
    /// </summary>
    /// <param name="refusal">The term of an alert to show in place of the currency's own.</param>
    public static bool Require(Price price, [Names("term")] string? refusal = null) => Require([price], refusal);

    /// <summary>Takes the price and saves; or tells the player what is lacking, and takes nothing.</summary>
    /// <param name="refusal">The term of an alert to show in place of the currency's own.</param>
    public static bool TryPay(Price price, CurrencySpendSource source, [Names("term")] string? refusal = null) =>
        TryPay([price], source, refusal);

    /// <summary>
    /// Takes all of the prices, or tells the player what is lacking and takes none. What is spent of coins and gems counts for quests.
    /// </summary>
    [Counts(QuestType.Using)]
    public static bool TryPay(ReadOnlySpan<Price> prices, CurrencySpendSource source, [Names("term")] string? refusal = null)
    {
        if (!Require(prices, refusal)) return false;
        foreach (var price in prices)
        {
            price.Currency.Take(price.Amount, source);
            CountForQuests(price, source);
        }
        Changed.RaiseLater();
        return true;
    }

    static void CountForQuests(Price price, CurrencySpendSource source)
    {
        if (price.Amount < 1 || price.Currency != Currency.Coins && price.Currency != Currency.Gems) return;
        var target = price.Currency == Currency.Gems ? QuestModel.UsingQuestTarget.Gem : QuestModel.UsingQuestTarget.Coin;
        Save.SaveCurrentUsingQuest((int)target, (int)source, (int)Math.Min(price.Amount, int.MaxValue));
    }

    /// <summary>Tells the player in the plain alert that there is too little, for currencies that have no popup of their own.</summary>
    public static void Refuse([Names("term")] string term) => Hook.ForEach<Refusal>(alert => alert.Show(term));

    static bool Require(ReadOnlySpan<Price> prices, string? refusal)
    {
        if (Lacking(prices) is not { } currency) return true;
        if ((refusal ?? currency.Refusal) is { } term) Refuse(term);
        else Hook.ForEach<Refusal>(alert => alert.ShowLack(currency));
        return false;
    }

    static Currency? Lacking(ReadOnlySpan<Price> prices)
    {
        foreach (var (currency, amount) in prices)
        {
            double sum = 0;
            foreach (var other in prices)
                if (other.Currency == currency) sum += other.Amount;
            if (!(amount >= 0 && sum <= currency.Balance)) return currency;
        }
        return null;
    }
}
