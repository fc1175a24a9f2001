/*
 * Begins a new day of the lucky spin at each reset, first or not.
 */
namespace Grimhold;

sealed class WheelReset : DayReset
{
    public override void Run(bool isFirst) => LuckySpin.BeginDay();
}
