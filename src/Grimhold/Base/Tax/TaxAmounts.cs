namespace Grimhold;

/// <summary>Shows the three heaps of a tax, and how fast they grow.</summary>
public sealed class TaxAmounts : Component
{
    public Label lblCoins, lblScrap, lblPoints, lblCoinsPerMinutes, lblScrapPerMinutes, lblPointsPerMinutes;

    /// <param name="tax">None: nothing is paid here now.</param>
    public void Show(Tax? tax, Tax perMinute)
    {
        lblCoins.Text = Amount(tax?.Coins);
        lblScrap.Text = Amount(tax?.Scrap);
        lblPoints.Text = Amount(tax?.Points);
        lblCoinsPerMinutes.Text = Rate(perMinute.Coins);
        lblScrapPerMinutes.Text = Rate(perMinute.Scrap);
        lblPointsPerMinutes.Text = Rate(perMinute.Points);
    }

    static string Amount(double? amount) => amount is { } known ? OstrelHelper.FormatGameMoney(Math.Truncate(known)) : "---";

    static string Rate(double amount) => $"{Amount(amount)}/{Texts.Get("minutes")}";
}
