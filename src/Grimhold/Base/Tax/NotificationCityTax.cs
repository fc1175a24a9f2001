/*
 * Asks CityTaxManager for the day's count at each read and stores none itself.
 */
namespace Grimhold;

sealed class NotificationCityTax() : Waiting("CityTax")
{
    public override int Count => CityTaxManager.GetInstance().GetNumbNotifiDaily();
}
