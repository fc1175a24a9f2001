namespace Grimhold;

[DataFile("CannonAssetData")]
public class CannonAssetData
{
    public List<CannonModel> listCannonModel = [];
}

[DataFile("CityTaxAssetData")]
public class CityTaxAssetData
{
    public List<CityTaxModel> listCityTaxModel = [];
}
