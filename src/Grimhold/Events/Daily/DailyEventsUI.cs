namespace Grimhold;

/// <summary>The popup of the tasks of the day, in a section for each kind of goal.</summary>
public sealed class DailyEventsUI : Component
{
    /// <summary>Seconds between two looks: time played counts on while the popup is open.</summary>
    const float LooksEvery = 1;

    public List<EventTabUI> sections;
    public Countdown timeLeft;

    protected override void OnCreated()
    {
        Watch(Days.GetInstance().Begun, Show);
        CallEveryReal(LooksEvery, Show, LooksEvery);
    }

    public void Show()
    {
        var events = DailyEventManager.GetInstance();
        events.CheckDailyEvent();
        foreach (var section in sections)
            section.Show(events.listDailyEventModel.FindAll(task => task.eventTypeModel.eventType == section.eventType));
        timeLeft.To(Clock.Now.Date.AddDays(1), seconds => Texts.Format("time_left", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));
    }
}
