namespace Grimhold;

[DataFile("CannonAssetData")]
public class CannonAssetData
{
    public List<CannonModel> listCannonModel = [];

    public CannonModel? GetCannonWithID(int id) => listCannonModel.Find(c => c.id == id);
}

[DataFile("CityTaxAssetData")]
public class CityTaxAssetData
{
    public List<CityTaxModel> listCityTaxModel = [];

    public CityTaxModel? GetCityWithID(int id) => listCityTaxModel.Find(c => c.id == id);
}
