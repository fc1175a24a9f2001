/*
 * Sets LunarNewDay to 1 on every run, first or not.
 */
namespace Grimhold;

sealed class PassReset : DayReset
{
    public override void Run(bool isFirst) => Property.SetInt("LunarNewDay", 1);
}
