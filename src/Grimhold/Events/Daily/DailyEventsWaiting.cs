/*
 * Brings the daily tasks up to date before it reads how many wait.
 */
namespace Grimhold;

sealed class DailyEventsWaiting() : Waiting("DailyEvents")
{
    public override int Count
    {
        get
        {
            var events = DailyEventManager.GetInstance();
            events.CheckDailyEvent();
            return events.totalNotifi;
        }
    }
}
