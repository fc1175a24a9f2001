namespace Grimhold;

/// <summary>A task of the daily events that the player has to do now.</summary>
public class DailyEventModel
{
    public int id;
    public string name = "", description = "";
    public EventDBModel eventDBModel = new();
    public EventPrizeModel eventPrizeModel = new();
    public EventTypeModel eventTypeModel = new();

    /// <summary>
    /// Takes over how far the player is, and marks a finished task once. The seconds online count since the day's first start.
    /// </summary>
    public void CheckEvent(int secondsOnline)
    {
        var today = Save._gameStatsDBModel;
        if (today is null) return;
        eventDBModel.currentValue = eventTypeModel.eventType switch
        {
            EventTypeModel.DailyEventType.Time => secondsOnline,
            EventTypeModel.DailyEventType.LevelPass => today.todayLevelPass,
            EventTypeModel.DailyEventType.HardLevelPass => today.todayLevelHardPass,
            EventTypeModel.DailyEventType.KillEnemy => today.todayenemyKill,
            EventTypeModel.DailyEventType.KillBoss => today.todayBossKill,
            _ => eventDBModel.currentValue
        };
        if (eventDBModel.eventStatus != 0 || eventDBModel.currentValue < eventDBModel.eventValue) return;
        eventDBModel.eventStatus = 1;
        Db.Save(eventDBModel);
    }
}
