namespace Grimhold;

/// <summary>Keeps the reminders. A desktop keeps them in memory, and one that falls due is shown at home.</summary>
public sealed class ZombieNotificationManager : Store<ZombieNotificationManager>
{
    public readonly record struct Reminder(string Id, string Text, DateTime Due);

    const int TaxFromStage = 30;

    public readonly List<Reminder> pending = [];

    /// <summary>Cancels all reminders and sets them anew: at home, and whenever the city tax was taken.</summary>
    public void CreatePushCityTax()
    {
        pending.Clear();
        if (StagePlace.Cleared.Index >= TaxFromStage)
        {
            Schedule("city_tax_push1", Texts.Get("city_tax_push"), hours: 2);
            Schedule("city_tax_push2", Texts.Get("city_tax_push"), hours: 24);
        }
        Schedule("push_miss1", Texts.Get("push_miss1"), hours: 72);
    }

    void Schedule(string id, string text, int hours) => pending.Add(new(id, text, Clock.Now.AddHours(hours)));

    /// <summary>Takes the text of the latest reminder that is due; all that are due are done with.</summary>
    public string? TakeDue()
    {
        var text = pending.FindLast(IsDue).Text;
        pending.RemoveAll(IsDue);
        return text;

        static bool IsDue(Reminder reminder) => reminder.Due <= Clock.Now;
    }
}
