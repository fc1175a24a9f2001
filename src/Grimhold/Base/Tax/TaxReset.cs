/*
 * Raises the new-day flag and zeroes the count of ads, whether or not isFirst is set.
 */
namespace Grimhold;

sealed class TaxReset : DayReset
{
    public override void Run(bool isFirst)
    {
        CityTaxManager.IsNewDay.Value = true;
        TaxClaims.Ads.Value = 0;
    }
}
