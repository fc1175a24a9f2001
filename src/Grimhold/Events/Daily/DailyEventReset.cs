namespace Grimhold;

sealed class DailyEventReset : DayReset
{
    public override void Run(bool isFirst) => Prefs.SetInt("DailyEvent", 1);
}
