namespace Grimhold;

/// <summary>
/// The packs of the tax: five times a city's tax, its gift, or the tax of all. The store may answer days later, when the purse has long
/// been emptied: so the city and the amounts that the player saw are saved with the order, and he gets no less.
/// </summary>
sealed class TaxPacks : PackRule
{
    public const int OneCity = 600, Gift = 601, AllCities = 602;

    const int Times = 5;

    /// <summary>For a dollar a tax has to bring at least half of what the store's other packs do.</summary>
    const double LeastPrizesOfADollar = 4;

    public static void Buy(int pack, TaxCity? city, Tax seen = default)
    {
        Property.SetInt(Key(pack, "city"), city?.Model.id ?? 0);
        Remember(pack, seen);
        IAPMoneyController.Instance().Buy(pack);
    }

    /// <summary>Sells five times a tax. Who asks while it is not worth its price hears that he had better wait.</summary>
    public static void BuyTax(int pack, TaxCity? city, Tax seen)
    {
        if (IsWorthIt(pack, seen)) Buy(pack, city, seen);
        else Main.ShowAlert("", Texts.Get("tax_too_light"));
    }

    /// <summary>Tells whether a pack is worth its price with this tax. Once the player has the tax for nothing.</summary>
    public static bool IsWorthIt(int pack, Tax tax) =>
        (Times - 1) * tax.Prizes >= LeastPrizesOfADollar * IAPMoneyController.Instance().GetTarrifWithID(pack)!._money;

    public override bool Covers(int packID) => packID is >= OneCity and <= AllCities;

    public override void Fill(Purchase purchase)
    {
        int pack = purchase.PackID;
        var city = CityOf(pack);
        purchase.Rewards.AddRange(pack == Gift ? city.Gift(Times)
            : AtLeastAsSeen(pack, pack == OneCity ? city.TaxOf(city.Minutes) : CityTaxManager.GetInstance().Total).Rewards(Times));
    }

    public override void Grant(Purchase purchase)
    {
        var city = CityOf(purchase.PackID);
        if (purchase.PackID == Gift) city.BookGift();
        else if (purchase.PackID == OneCity) city.Book(city.Minutes);
        else CityTaxManager.GetInstance().BookAll();
        Remember(purchase.PackID, default);
    }

    static string Key(int pack, string what) => $"tax.order.{pack}.{what}";

    static TaxCity CityOf(int pack) =>
        CityTaxManager.GetInstance().Cities.Find(city => city.Model.id == Property.GetInt(Key(pack, "city")))
            ?? CityTaxManager.GetInstance().Cities[0];

    static void Remember(int pack, Tax seen)
    {
        Property.SetDouble(Key(pack, "coins"), seen.Coins);
        Property.SetDouble(Key(pack, "scrap"), seen.Scrap);
        Property.SetDouble(Key(pack, "points"), seen.Points);
    }

    static Tax AtLeastAsSeen(int pack, Tax now)
    {
        var seen = new Tax(Property.GetDouble(Key(pack, "coins")), Property.GetDouble(Key(pack, "scrap")),
            Property.GetDouble(Key(pack, "points")));
        if (!seen.IsAny) seen = OfFullPurse(pack);
        return seen.Coins > now.Coins ? seen : now;
    }

    /// <summary>The tax of a pack of which this castle remembers nothing: it was bought in another one of the player's.</summary>
    static Tax OfFullPurse(int pack)
    {
        var one = CityOf(pack).TaxOf(TaxCity.LongestPeriod);
        var all = CityTaxManager.GetInstance().TaxOf(TaxCity.LongestPeriod);
        return pack == AllCities && all.Coins > one.Coins ? all : one;
    }
}
