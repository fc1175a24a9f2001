namespace Grimhold;

[DataFile("CannonAssetData")]
public class CannonAssetData
{
    public List<CannonModel> listCannonModel = [];

    /// <summary>Finds the definition of a cannon, for a screen that knows only its id; the game's own hold the record.</summary>
    public CannonModel? GetCannonWithID(int id) => listCannonModel.Find(c => c.id == id);
}

[DataFile("CityTaxAssetData")]
public class CityTaxAssetData
{
    public List<CityTaxModel> listCityTaxModel = [];

    /// <summary>Finds the definition of a city's tax, for a screen that knows only its id; the game's own hold the record.</summary>
    public CityTaxModel? GetCityWithID(int id) => listCityTaxModel.Find(c => c.id == id);
}
