namespace Grimhold;

/// <summary>A button that may cost coins and gems; what it doesn't cost is not shown. Without a price it is free.</summary>
public sealed class TwoPricesUI : Component
{
    public Button button;
    public Label lblText;
    public PriceUI coins, gems;

    public void Show(Price? inCoins, Price? inGems)
    {
        Show(coins, inCoins);
        Show(gems, inGems);
        if (coins.Node.IsOn || gems.Node.IsOn || inCoins is null) return;
        coins.Node.IsOn = true;
        coins.ShowInstead("free");
    }

    static void Show(PriceUI field, Price? price)
    {
        field.Node.IsOn = price is { Amount: > 0 };
        if (price is { } some) field.Show(some);
    }
}
