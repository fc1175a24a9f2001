namespace Grimhold;

sealed class TaxReset : DayReset
{
    public override void Run(bool isFirst) => Property.SetInt("ADS_CITY_TAX", 0);
}
