namespace Grimhold;

/// <summary>A group of daily tasks.</summary>
public class EventModel
{
    public int id;
    [Names("term")] public string name = "", description = "";
    public List<EventTypeModel> listEventType = [];
}

[DataFile("dailyEvent")]
public class ListDailyEventModel
{
    public List<EventModel> listDailyEventModel = [];
}

/// <summary>One daily task.</summary>
public class EventTypeModel
{
    public enum DailyEventType { Time, LevelPass, HardLevelPass, KillEnemy, KillBoss }

    public int id;
    [Names("term")] public string name = "";
    public DailyEventType eventType;
    public int RequestValue1, RequestValue2, TargetID;
    /// <summary>Chances in percent that the prize is of each rarity.</summary>
    public float commonPrizeRate, rarePrizeRate, epicPrizeRate, legendDaryPrizeRate;
}
