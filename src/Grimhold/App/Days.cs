namespace Grimhold;

/// <summary>
/// A new day is a date on the game's clock that has not been before. So each date pays once, wherever the clock goes, and whoever comes
/// back from a wrong year still gets every day that he has not had.
/// </summary>
public sealed class Days : Store<Days>
{
    static readonly Stored<int> number = Stored.Int("days.number");

    /// <summary>The dates that have paid, by the day's number in the calendar.</summary>
    static readonly NumberSet had = new("days.had");

    /// <summary>The date on which the game is; none until the start has looked at the clock.</summary>
    DateTime? today;

    /// <summary>When the player was last here before this date; none on his first day.</summary>
    public DateTime? LastHere { get; private set; }

    /// <summary>Raised when the date is another one, new or not, and all resets have run: for screens that show what they renew.</summary>
    public Signal Begun { get; set; } = new();

    /// <summary>The number of the new day that began last, counted from 1. What is taken once a day is noted with it.</summary>
    public static int Number => number.Value + 1;

    static int OnCalendar(DateTime date) => DateOnly.FromDateTime(date).DayNumber;

    /// <summary>Begins a day at the start, unless the player has played on this date.</summary>
    public void Resume(DateTime now, DateTime? last)
    {
        today = now.Date;
        if (last?.Date != today) LastHere = last;
        if (last is { } before) had.Add(OnCalendar(before)); // in a save that has not noted its dates
        bool isNew = had.Add(OnCalendar(now)) || last is null;
        if (last is null) PassedTime.GetInstance().BeginAt(now);
        else PassedTime.GetInstance().Follow(now, isNew);
        Player.lastTimePlay = Clock.Write(now);
        if (last?.Date != today) Hook.ForEach<DateChange>(change => change.Run());
        if (isNew)
        {
            number.Value++;
            Hook.ForEach<DayReset>(reset => reset.Run(isFirst: last is null));
        }
        Profile.SavePlayerData();
        Prefs.Save();
        if (last?.Date != today) Begun.Raise();
    }

    /// <summary>Looks whether the date has changed while the game runs.</summary>
    public void Watch()
    {
        var now = Clock.Now;
        if (today is not { } last) return;
        if (last != now.Date) Resume(now, last);
        else PassedTime.GetInstance().Follow(now, isNewDate: false);
    }

    /// <summary>Tells whether the player was in the game on this date.</summary>
    internal static bool Had(DateTime date) => had.Contains(OnCalendar(date));

    /// <summary>Tells whether the player was in the game on a date between these two.</summary>
    internal static bool HadBetween(DateTime one, DateTime other)
    {
        for (int day = OnCalendar(one) + 1; day < OnCalendar(other); day++)
            if (had.Contains(day)) return true;
        return false;
    }
}
