/*
 * Has CityTaxManager check for a new day whenever this home step runs.
 */
namespace Grimhold;

sealed class TaxDayStep : HomeStep
{
    public override void Run() => CityTaxManager.GetInstance().CheckDataNewDay();
}
