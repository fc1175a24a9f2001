namespace Grimhold;

/// <summary>The tasks of the day: a few events are drawn that are open to the player, and each of their goals gets a prize.</summary>
public sealed class DailyEventManager : Store<DailyEventManager>
{
    /// <summary>The states of a task, as its row keeps them.</summary>
    public const int Running = 0, Reached = 1, Claimed = 2;

    const int WeekendEvents = 5;

    /// <summary>The tasks of a new day are still to be drawn.</summary>
    internal static readonly Stored<bool> IsNewDay = Stored.Switch("DailyEvent");

    public readonly List<DailyEventModel> listDailyEventModel = [];

    /// <summary>How many tasks can be claimed, as of the last check.</summary>
    public int totalNotifi => listDailyEventModel.Count(task => task.eventDBModel.eventStatus == Reached);

    static List<EventModel> Events => Definitions.Get<ListDailyEventModel>().listDailyEventModel;

    public static EventModel? GetEventWithID(int id) => Events.Find(known => known.id == id);
    public static EventTypeModel? GetEventTypeWithID(int id, EventModel of) => of.listEventType.Find(goal => goal.id == id);

    /// <summary>Loads the tasks. A row whose definition is gone is left out.</summary>
    protected override void Load()
    {
        foreach (var row in Db.Table<EventDBModel>())
            if (GetEventWithID(row.eventMainId) is { } of && GetEventTypeWithID(row.eventChildId, of) is { } goal
                && EventPrizes.GetPrizeWithID(row.eventPrize) is { } prize)
                Add(row, of, goal, prize);
    }

    void Add(EventDBModel row, EventModel of, EventTypeModel goal, EventPrizeModel prize) => listDailyEventModel.Add(new()
    {
        id = row.id + of.id * 10,
        name = of.name,
        description = of.description,
        eventDBModel = row,
        eventTypeModel = goal,
        eventPrizeModel = prize
    });

    /// <summary>Draws the tasks if the day is new, and brings their progress up to date.</summary>
    public void CheckDailyEvent()
    {
        if (IsNewDay.Value || (listDailyEventModel.Count == 0 && Events.Count > 0)) Draw();
        foreach (var task in listDailyEventModel) task.CheckEvent();
    }

    void Draw()
    {
        IsNewDay.Value = false;
        Db.DeleteAll<EventDBModel>();
        listDailyEventModel.Clear();
        int count = Clock.Now.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? WeekendEvents : Rand.Range(3, 5);
        List<EventModel> shuffled = Events.FindAll(of => of.listEventType.TrueForAll(goal => Goal.Of(goal.eventType).IsOpen()));
        OstrelHelper.Shuffle(shuffled);
        foreach (var of in shuffled.Take(count))
            foreach (var goal in of.listEventType)
            {
                var prize = EventPrizes.GetPrizeNewEvent(goal);
                var row = new EventDBModel
                {
                    id = listDailyEventModel.Count + 1,
                    eventType = (int)goal.eventType,
                    eventMainId = of.id,
                    eventChildId = goal.id,
                    eventValue = Goal.Of(goal.eventType).Asked(goal.RequestValue1, Goal.HasRoad),
                    eventPrize = prize.id
                };
                Add(row, of, goal, prize);
                Db.Save(row);
            }
    }

    /// <summary>Pays and shows the prize of one of today's tasks that is reached; twice as much for a VIP.</summary>
    public bool Claim(DailyEventModel task)
    {
        if (task.eventDBModel.eventStatus != Reached || !listDailyEventModel.Contains(task)) return false;
        task.eventDBModel.eventStatus = Claimed;
        Db.Save(task.eventDBModel);
        EventPrizes.Pay(task.eventPrizeModel);
        return true;
    }
}
