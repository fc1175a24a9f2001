namespace Grimhold;

/// <summary>Shows what the player has of a currency, always up to date: a pill of the top bar, or of a popup that covers it.</summary>
public sealed class BalanceUI : Component
{
    public Image imgIcon;
    public Label lblAmount;
    public Currency money = Currency.Coins;

    /// <summary>What is the player's already, but shall not be seen here yet: the wheel has to stop first.</summary>
    public double Withheld
    {
        get;
        set
        {
            field = value;
            ShowAmount();
        }
    }

    protected override void OnCreated()
    {
        imgIcon.Sprite = money.Icon;
        Watch(Wallet.Changed, ShowAmount);
    }

    /// <summary>Writes the balance as the dearest price that it would pay.</summary>
    void ShowAmount() => lblAmount.Text = new Price(money, money.Balance - Withheld).ToString();
}
