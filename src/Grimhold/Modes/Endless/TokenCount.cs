namespace Grimhold;

/// <summary>Keeps the sum of all tokens that the player has earned on the endless road, whatever he spends.</summary>
sealed class TokenCount : Bookkeeper
{
    public override void Earned(Currency currency, double amount, CurrencySource source)
    {
        if (currency != Currency.Tokens) return;
        if (!double.IsNaN(amount)) EndlessManager.Row.totalToken += amount;
        EndlessManager.SaveRow();
    }
}
