namespace Grimhold;

/// <summary>The row with all that a cannon costs, side by side.</summary>
public sealed class CannonPrices : Component
{
    public List<PriceUI> prices;

    public bool CanPay => prices.TrueForAll(one => !one.Node.IsOn || one.Price is not { } price || Wallet.CanPay(price));

    public void Show(Price[] all)
    {
        for (int i = 0; i < prices.Count; i++)
        {
            prices[i].Node.IsOn = i < Math.Max(all.Length, 1);
            if (i < all.Length) prices[i].Show(all[i]);
            else prices[i].ShowInstead("free");
        }
    }
}
