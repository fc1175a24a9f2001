namespace Grimhold;

/// <summary>A task of the daily events that the player has to do now.</summary>
public class DailyEventModel
{
    public int id;
    public string name = "", description = "";
    public EventDBModel eventDBModel = new();
    public EventPrizeModel eventPrizeModel = new();
    public EventTypeModel eventTypeModel = new();

    /// <summary>Takes over how far the player is, and marks a finished task once.</summary>
    public void CheckEvent()
    {
        if (Goal.Of(eventTypeModel.eventType).Today is not { } today) return;
        eventDBModel.currentValue = today;
        if (eventDBModel.eventStatus != DailyEventManager.Running || eventDBModel.currentValue < eventDBModel.eventValue) return;
        eventDBModel.eventStatus = DailyEventManager.Reached;
        Db.Save(eventDBModel);
    }
}
