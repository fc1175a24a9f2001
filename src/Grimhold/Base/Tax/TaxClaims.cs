namespace Grimhold;

/// <summary>The ways to take tax that need no store. Each books, grants and only then shows.</summary>
public static class TaxClaims
{
    const int AdsADay = 3;

    /// <summary>How many ads have doubled taxes today.</summary>
    internal static readonly Stored<int> Ads = Stored.Int("ADS_CITY_TAX");

    public static bool OffersAd => Remote.adsX2CityTaxTax && Ads.Value < AdsADay && OstrelHelper.checkInternetAvail();
    public static bool OffersPack => Remote.x5CityTaxIAP && OstrelHelper.checkInternetAvail();

    public static void CountAd() => Ads.Value++;

    /// <summary>Takes a city's tax; nothing before the first whole minute.</summary>
    public static void Take(TaxCity city, int minutes, float part, int times)
    {
        if (minutes < 1 || !city.IsPaying) return;
        Pay(city.TaxOf(minutes, part).Rewards(times));
        city.Book(minutes);
    }

    /// <summary>Takes the tax of all cities, so many times, and the gifts that wait there.</summary>
    public static void TakeAll(int times)
    {
        var cities = CityTaxManager.GetInstance();
        var (total, giving) = (cities.Total, cities.Giving);
        if (!total.IsAny && giving.Count == 0) return;
        Pay(total.Rewards(times).Concat(giving.SelectMany(city => city.Gift(1))));
        cities.BookAll();
        giving.ForEach(city => city.BookGift());
    }

    public static void TakeGift(TaxCity city)
    {
        if (!city.HasGift) return;
        Pay(city.Gift(1));
        city.BookGift();
    }

    static void Pay(IEnumerable<Reward> rewards) =>
        Main.ShowPopupGranted(GameItemManager.GetInstance().GrantAll(rewards, CurrencySource.CityTax));
}
