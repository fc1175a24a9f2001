namespace Grimhold;

/// <summary>A price, alone or on a button: icon and amount, red for as long as the player can't pay it.</summary>
public sealed class PriceUI : Component
{
    public Image imgCurrency;
    public Label lblAmount;
    public Color tooDear = Color.White;

    /// <summary>None while a word stands in its place.</summary>
    [NotCopied] public Price? Price { get; private set; }

    public void Show(Price price)
    {
        Price = price;
        imgCurrency.Node.IsOn = true;
        imgCurrency.Sprite = price.Currency.Icon;
        lblAmount.Term = "";
        lblAmount.Text = price.ToString();
        Watch(Wallet.Changed, ShowIfDear);
        ShowIfDear();
    }

    /// <summary>What the player gets, not what he pays: it is never too dear.</summary>
    public void ShowGain(Price gain)
    {
        Price = null;
        imgCurrency.Node.IsOn = true;
        imgCurrency.Sprite = gain.Currency.Icon;
        lblAmount.Tint = Color.White;
        lblAmount.Write($"{new ShortNumber(gain.Amount)}");
    }

    /// <summary>Struck out, beside what it costs now.</summary>
    public void ShowOld(Price price)
    {
        Price = null;
        imgCurrency.Node.IsOn = true;
        imgCurrency.Sprite = price.Currency.Icon;
        lblAmount.Tint = Palette.Read("grey3");
        lblAmount.Text = $"<s>{price}</s>";
    }

    /// <summary>There is nothing to pay: "max_level", say. Without a term it stays empty.</summary>
    public void ShowInstead([Names("term")] string term = "")
    {
        Price = null;
        imgCurrency.Node.IsOn = false;
        lblAmount.Text = "";
        lblAmount.Term = term;
        ShowIfDear();
    }

    /// <summary>The same as another one shows.</summary>
    public void ShowLike(PriceUI other)
    {
        if (other.Price is { } price) Show(price);
        else ShowInstead(other.lblAmount.Term);
    }

    void ShowIfDear() => lblAmount.Tint = Price is { } price && !Wallet.CanPay(price) ? tooDear : Color.White;
}
