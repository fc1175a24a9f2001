namespace Grimhold;

/// <summary>
/// The time by which something fills up for the player: taxes, tickets, coins for his absence. It runs like the clock, but an hour that has
/// been passes no second time, so a clock that is set to and fro brings nothing. A new date always passes, also for who comes back from a
/// wrong year.
/// </summary>
public sealed class PassedTime : Store<PassedTime>
{
    const string NowKey = "time.passed", SeenKey = "lastTimeSeen", FurthestKey = "time.furthest", NewestKey = "time.newest";

    /// <summary>A step of the clock that is longer than this is no step of the running game: somebody has set it.</summary>
    static readonly TimeSpan leap = TimeSpan.FromSeconds(5);

    /// <summary>How much has passed, what the clock showed then, and the furthest that it ever showed.</summary>
    DateTime passed, seen, furthest;

    /// <summary>
    /// The latest moment on the last new date. Only hours of that day are used up by it: whoever flies west after midnight, or whose clock
    /// is put right then, spends an evening of the date before, and still has the new day before him.
    /// </summary>
    DateTime newest;

    bool hasBegun;

    /// <summary>Whether the build that wrote the save has counted this time, too. The first ones noted what their clock showed.</summary>
    bool wasCounted = true;

    /// <summary>How much time passed while the game was off.</summary>
    public TimeSpan Absence { get; private set; }

    /// <summary>The present moment of this time: what the clock shows, unless it was ever set back.</summary>
    public static DateTime Now => GetInstance().At(Clock.Now);

    /// <summary>What the clock will show at a moment of this time: for countdowns.</summary>
    public static DateTime OnClock(DateTime moment) => Clock.Now + (moment - Now);

    /// <summary>
    /// What the clock will show at a moment that an earlier build has noted. One that was noted by the clock stands as it is, wherever that
    /// was before; but if it is later than it can be, it was the clock that was wrong.
    /// </summary>
    public static DateTime OnClock(DateTime noted, DateTime latest) =>
        GetInstance().wasCounted || noted > latest ? OnClock(noted) : noted;

    /// <summary>The moment of this time that is as far away as one on the clock.</summary>
    public static DateTime Of(DateTime clock)
    {
        var now = Clock.Now;
        return GetInstance().At(now) + (clock - now);
    }

    /// <summary>The present moment as text, which is noted where a wait begins.</summary>
    public static string Stamp => Clock.Write(Now);

    /// <summary>
    /// When the clock will show that a wait from this stamp on is over; none if it is, or if an earlier build wrote down what a wrong clock
    /// showed.
    /// </summary>
    public static DateTime? EndOfWait(string? stamp, double seconds)
    {
        if (!Clock.TryRead(stamp, out var began) || began > Now) return null;
        var left = began.AddSeconds(seconds) - Now;
        return left > TimeSpan.Zero ? Clock.Now + left : null;
    }

    /// <summary>
    /// Reads how far the time has come. A save of an earlier build only knows when the game was started and when the player was last seen.
    /// </summary>
    protected override void Load()
    {
        wasCounted = Clock.TryRead(Property.GetText(NowKey), out passed);
        if (!Clock.TryRead(Player.lastTimePlay, out var started)) started = Clock.Now;
        seen = Clock.TryRead(Property.GetText(SeenKey), out var noted) && (wasCounted || noted > started) ? noted : started;
        if (!wasCounted) passed = seen;
        if (!Clock.TryRead(Property.GetText(FurthestKey), out furthest)) furthest = seen;
        if (!Clock.TryRead(Property.GetText(NewestKey), out newest)) newest = seen.Date;
    }

    DateTime At(DateTime clock) => passed + Step(clock, clock.Date != seen.Date && !Days.Had(clock));

    TimeSpan Step(DateTime clock, bool isNewDate)
    {
        var step = clock - seen;
        if (isNewDate && clock > furthest) return clock - furthest;
        if (isNewDate) return step > TimeSpan.Zero ? Smaller(step, clock.TimeOfDay) : clock.TimeOfDay;
        return step <= leap ? Larger(step, TimeSpan.Zero) : Smaller(step, Larger(clock.TimeOfDay - newest.TimeOfDay, TimeSpan.Zero));
    }

    static TimeSpan Larger(TimeSpan one, TimeSpan other) => one > other ? one : other;
    static TimeSpan Smaller(TimeSpan one, TimeSpan other) => one < other ? one : other;

    /// <summary>Begins this time at a moment, for a save in which nothing was before.</summary>
    internal void BeginAt(DateTime clock)
    {
        passed = seen = furthest = newest = clock;
        hasBegun = true;
        Save();
    }

    /// <summary>Lets the time go on to what the clock shows: at the start, and all the time while the game runs.</summary>
    internal void Follow(DateTime clock, bool isNewDate)
    {
        var step = Step(clock, isNewDate);
        bool isLeap = isNewDate || !hasBegun || (clock - seen).Duration() > leap;
        if (!hasBegun)
        {
            hasBegun = true;
            Absence = step;
        }
        passed += step;
        seen = clock;
        if (clock > furthest) furthest = clock;
        newest = NewestAfter(step, clock, isNewDate);
        if (isLeap) Save();
    }

    /// <summary>On an earlier date, what a leap of the clock has brought comes out of the new day: to and fro brings no more.</summary>
    DateTime NewestAfter(TimeSpan step, DateTime clock, bool isNewDate)
    {
        if (isNewDate) return clock;
        if (clock.Date == newest.Date) return clock > newest ? clock : newest;
        return step > leap ? newest + step : newest;
    }

    /// <summary>Saves how far the time has come: now and then, and with each leap of the clock.</summary>
    public void Save()
    {
        Property.SetText(NowKey, Clock.Write(passed));
        Property.SetText(SeenKey, Clock.Write(seen));
        Property.SetText(FurthestKey, Clock.Write(furthest));
        Property.SetText(NewestKey, Clock.Write(newest));
    }
}
