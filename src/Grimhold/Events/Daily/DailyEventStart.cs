namespace Grimhold;

sealed class DailyEventStart : StartStep
{
    public override void Run() => DailyEventManager.GetInstance().CheckDailyEvent();
}
