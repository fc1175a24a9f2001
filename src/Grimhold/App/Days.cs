namespace Grimhold;

/// <summary>A new day is another date on the game's clock than the one on which the player last played.</summary>
public sealed class Days : Store<Days>
{
    /// <summary>None until the start has looked at the clock.</summary>
    DateTime? today;

    /// <summary>After all resets: for screens that show what they renew.</summary>
    public Signal Begun { get; set; } = new();

    /// <summary>At the start: begins a day unless the player has played on this date.</summary>
    public void Resume(DateTime now, DateTime? last)
    {
        (today, Player.lastTimePlay) = (now.Date, Clock.Write(now));
        bool isNew = last?.Date != today;
        if (isNew) Hook.ForEach<DayReset>(reset => reset.Run(isFirst: last is null));
        Profile.SavePlayerData();
        Prefs.Save();
        if (isNew) Begun.Raise();
    }

    /// <summary>While the game runs.</summary>
    public void Watch()
    {
        var now = Clock.Now;
        if (today is { } last && last != now.Date) Resume(now, last);
    }
}
