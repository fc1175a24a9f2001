namespace Grimhold;

/// <summary>A price, alone or on a button: icon and amount, red for as long as the player can't pay it.</summary>
public sealed class PriceUI : Component
{
    public Image imgCurrency;
    public Label lblAmount;
    public Color tooDear = Color.White;

    /// <summary>The price that is shown; none while a word stands in its place.</summary>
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

    /// <summary>Shows what the player gets, not what he pays: it is never too dear.</summary>
    public void ShowGain(Price gain)
    {
        Price = null;
        imgCurrency.Node.IsOn = true;
        imgCurrency.Sprite = gain.Currency.Icon;
        lblAmount.Tint = Color.White;
        lblAmount.Write($"{new ShortNumber(gain.Amount)}");
    }

    /// <summary>Shows an old price, struck out, beside what the thing costs now.</summary>
    public void ShowOld(Price price)
    {
        Price = null;
        imgCurrency.Node.IsOn = true;
        imgCurrency.Sprite = price.Currency.Icon;
        lblAmount.Tint = Palette.Read("grey3");
        lblAmount.Text = $"<s>{price}</s>";
    }

    /// <summary>
    /// Shows a word in the price's place, such as "max_level", when there is nothing to pay. Without a term it stays empty.
    /// </summary>
    public void ShowInstead([Names("term")] string term = "")
    {
        Price = null;
        imgCurrency.Node.IsOn = false;
        lblAmount.Text = "";
        lblAmount.Term = term;
        ShowIfDear();
    }

    /// <summary>Shows the same as another price.</summary>
    public void ShowLike(PriceUI other)
    {
        if (other.Price is { } price) Show(price);
        else ShowInstead(other.lblAmount.Term);
    }

    void ShowIfDear() => lblAmount.Tint = Price is { } price && !Wallet.CanPay(price) ? tooDear : Color.White;
}
