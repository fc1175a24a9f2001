/*
 * Raises the flag of a new day for the daily tasks.
 */
namespace Grimhold;

sealed class DailyEventReset : DayReset
{
    public override void Run(bool isFirst) => DailyEventManager.IsNewDay.Value = true;
}
