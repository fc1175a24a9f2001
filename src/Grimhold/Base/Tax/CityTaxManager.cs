namespace Grimhold;

/// <summary>The cities that pay tax, and their rows in the save.</summary>
public sealed class CityTaxManager : Store<CityTaxManager>
{
    /// <summary>Tells whether the cities have still to begin the day.</summary>
    internal static readonly Stored<bool> IsNewDay = Stored.Switch("NEW DAY");

    /// <summary>The cities, in the order in which the screen pages through them.</summary>
    public List<TaxCity> Cities { get; private set; } = [];

    /// <summary>Raised when something was claimed, or a day has begun.</summary>
    public Signal Changed { get; } = new();

    protected override void Load()
    {
        var rows = Db.Table<CityTaxDBModel>();
        Cities = Definitions.Get<CityTaxAssetData>().listCityTaxModel
            .ConvertAll(city => new TaxCity(city, rows.Find(row => row.cityID == city.id) ?? new() { cityID = city.id }));
        Days.GetInstance().Begun += CheckDataNewDay;
    }

    /// <summary>Gives back the gifts and minutes of the day. It waits for a connection, without which the date proves little.</summary>
    public void CheckDataNewDay()
    {
        if (!IsNewDay.Value || !OstrelHelper.checkInternetAvail()) return;
        IsNewDay.Value = false;
        foreach (var city in Cities) city.BeginDay();
        Changed.RaiseLater();
    }

    /// <summary>How many cities call: their gift waits, or they were just won and pay nothing before the player comes.</summary>
    public int GetNumbNotifiDaily()
    {
        int calling = 0;
        foreach (var city in Cities)
            if (city.HasGift || city.IsNew) calling++;
        return calling;
    }

    /// <summary>Notes that the player looks at the taxes: every city that he has won pays from now on.</summary>
    public void Visit()
    {
        foreach (var city in Cities)
            if (city.IsFree) city.Visit();
    }

    /// <summary>The tax that the free cities bring in so many minutes.</summary>
    public Tax TaxOf(int minutes) => Cities.Where(city => city.IsFree).Aggregate(default(Tax), (sum, city) => sum + city.TaxOf(minutes));

    /// <summary>The cities whose gift of the day waits.</summary>
    public List<TaxCity> Giving => Cities.FindAll(city => city.HasGift);

    /// <summary>The tax that all cities hold now.</summary>
    public Tax Total => Cities.Aggregate(default(Tax), (sum, city) => sum + city.TaxOf(city.Minutes));

    /// <summary>Notes that the tax of all cities has been paid out.</summary>
    public void BookAll()
    {
        foreach (var city in Cities) city.Book(city.Minutes);
    }
}
