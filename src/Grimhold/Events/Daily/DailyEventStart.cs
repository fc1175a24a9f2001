namespace Grimhold;

/// <summary>Reads the tasks at the start. New ones are drawn when somebody asks for them.</summary>
sealed class DailyEventStart : StartStep
{
    public override void Run() => DailyEventManager.GetInstance();
}
