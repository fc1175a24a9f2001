namespace Grimhold;

/// <summary>What the player has of a currency, always up to date: a pill of the top bar, or of a popup that covers it.</summary>
public sealed class BalanceUI : Component
{
    public Image imgIcon;
    public Label lblAmount;

    Currency? currency;

    public void Show(Currency currency)
    {
        this.currency = currency;
        imgIcon.Sprite = currency.Icon;
        Watch(Wallet.Changed, ShowAmount);
        ShowAmount();
    }

    /// <summary>The dearest price that it would pay.</summary>
    void ShowAmount() => lblAmount.Text = new Price(currency!, currency!.Balance).ToString();
}
