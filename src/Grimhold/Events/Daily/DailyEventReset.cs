namespace Grimhold;

sealed class DailyEventReset : DayReset
{
    public override void Run(bool isFirst) => Property.SetInt("DailyEvent", 1);
}
