namespace Grimhold;

/// <summary>
/// An event that returns every year. How it stands is always read from the clock, never from the save: a clock that was wrong
/// for a while locks nobody out.
/// </summary>
public abstract class SeasonEvent(string startDate, string endDate)
{
    readonly Season? dates = Season.Read(startDate, endDate);

    /// <summary>
    /// The days of the event in the year in which it runs, or last ran. Dates that can't be read give some that are long over.
    /// </summary>
    public Season Season => dates?.Latest(Clock.Now) ?? default;

    /// <summary>The year of <see cref="Season"/>. A clock that is set back before the first one brings no further ones.</summary>
    protected int Year => Math.Max(Season.Start.Year, dates?.Start.Year ?? 0);

    public bool IsRunning => Clock.Now < Season.End;

    /// <summary>The seconds of eight battles, which make an evening. What an event can still bring is reckoned by them.</summary>
    protected const int Evening = 900;

    /// <summary>Tells whether there is time for an evening's fights before the event ends.</summary>
    public bool HasEveningLeft => (Season.End - Clock.Now).TotalSeconds >= Evening;

    /// <summary>Tells whether the event's pages can be opened.</summary>
    public bool IsShown => Clock.Now < Removal;
    public DateTime Removal => Season.End + Lingers;

    /// <summary>How long the event's pages stay after its end.</summary>
    protected virtual TimeSpan Lingers => TimeSpan.Zero;

    /// <summary>
    /// Tells whether the run for which something was bought is gone: that whose pages could be opened on the day, or else the next year's.
    /// </summary>
    public bool IsOverSince(DateTime bought)
    {
        var removal = (dates?.Latest(bought) ?? default).End + Lingers;
        return Clock.Now >= (bought < removal ? removal : removal.AddYears(1));
    }

    /// <summary>The term of the event's name.</summary>
    public abstract string Term { get; }
    public abstract Sprite? Icon { get; }

    /// <summary>How far the player has come, for the home screen.</summary>
    public abstract (double Value, double Of, string Text) Progress { get; }

    /// <summary>How many things a tap can take now.</summary>
    public abstract int Waiting { get; }

    /// <summary>The template of what the event adds to a battle's screen.</summary>
    public abstract Node BattleWidget { get; }

    /// <summary>Raised when something of the player's in this event has changed.</summary>
    public Signal Changed { get; } = new();

    public abstract void Open();

    /// <summary>Goes with the date. What was reached and still lies there when the pages go is left to <see cref="SeasonRest"/>.</summary>
    public abstract void BeginDay();
}
