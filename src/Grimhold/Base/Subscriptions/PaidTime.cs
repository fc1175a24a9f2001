using System.Globalization;

namespace Grimhold;

/// <summary>
/// Time that was paid for, such as a month as VIP. It lies on the clock's calendar and waits there, so a start in another year uses none of
/// it up. Where the clock turns out to have been set, what is left begins on the new date, too.
/// </summary>
sealed class PaidTime
{
    /// <summary>A part of the calendar.</summary>
    readonly record struct Stretch(DateTime From, DateTime Until);

    /// <summary>Who turns the calendar by hand has as many new days as he paid for, and these.</summary>
    const int WrongDays = 7;

    const int MostStretches = 30;
    const char Mark = '|';

    readonly string key;
    readonly List<Stretch> stretches = [];

    /// <summary>The number of the last new day on which it can run.</summary>
    int lastDay;

    /// <summary>When the player was last here, if it ran then; long ago, if not.</summary>
    DateTime ran;

    public PaidTime(string key)
    {
        this.key = key;
        var parts = Property.GetText(key).Split(Mark);
        if (!int.TryParse(parts[0], CultureInfo.InvariantCulture, out lastDay)) return;
        IsNoted = true;
        _ = Clock.TryRead(parts.ElementAtOrDefault(1), out ran);
        foreach (var pair in parts.Skip(2).Chunk(2))
            if (Clock.TryRead(pair[0], out var from) && Clock.TryRead(pair[^1], out var until)) stretches.Add(new(from, until));
    }

    /// <summary>Tells whether the save knows of it. One of an earlier build has marks of its own.</summary>
    public bool IsNoted { get; private set; }

    public bool IsBought => stretches.Count > 0;
    public bool IsRunning => End is not null;

    /// <summary>The end, as the clock will show it; none while it doesn't run.</summary>
    public DateTime? End => EndAt(Clock.Now) is { } end && Days.Number <= lastDay ? end : null;

    /// <summary>The day of a purchase belongs to it from its first hour on: the clock may go back to that.</summary>
    DateTime? EndAt(DateTime moment)
    {
        DateTime end = default;
        foreach (var (from, until) in stretches)
            if (from.Date <= moment && moment < until && end < until) end = until;
        return end == default ? null : end;
    }

    /// <summary>Adds days that were bought. What runs gets longer by them, and so does what may wait for the clock to come back.</summary>
    public void Add(DateTime from, int days)
    {
        bool runs = IsRunning;
        for (int i = 0; i < stretches.Count; i++)
            if (runs || stretches[i].From < from) stretches[i] = stretches[i] with { Until = stretches[i].Until.AddDays(days) };
        if (!runs) stretches.Add(new(from, from.AddDays(days)));
        Note(days);
    }

    /// <summary>Lets it run until a moment, unless it runs longer.</summary>
    public void RunUntil(DateTime end)
    {
        if (end <= Clock.Now || end <= End) return;
        stretches.Add(new(Clock.Now.Date, end));
        Note((int)(end - Clock.Now).TotalDays);
    }

    /// <summary>
    /// Takes over the end that an earlier build has noted, also one that is past: else nobody would know that it was bought for a time.
    /// </summary>
    /// <param name="noted">The end as the save has it.</param>
    /// <param name="days">How many a purchase brings.</param>
    /// <param name="purchases">How many there were, as far as the save knows.</param>
    public void TakeOver(DateTime noted, int days, int purchases)
    {
        var end = PassedTime.OnClock(noted, latest: Clock.Now.AddDays(days * Math.Max(purchases, 1)));
        days = Math.Max(days, (int)Math.Ceiling((end - Clock.Now).TotalDays));
        Add(end.AddDays(-days), days);
    }

    /// <summary>Forgets all, and lets it run until a moment.</summary>
    public void Set(DateTime end)
    {
        Clear();
        stretches.Add(new(Clock.Now.Date, end));
        Note(Math.Max((int)(end - Clock.Now).TotalDays, 0));
    }

    public void Clear()
    {
        stretches.Clear();
        lastDay = 0;
        Save();
    }

    void Note(int days)
    {
        lastDay = Math.Max(lastDay, Days.Number + WrongDays) + days;
        ran = Clock.Now;
        Save();
    }

    /// <summary>
    /// Goes with the clock to another date. If that is an earlier one, or dates lie between that the player knew before, somebody has set
    /// the clock, and the time since has not passed.
    /// </summary>
    public void Follow()
    {
        if (!IsBought) return;
        var now = Clock.Now;
        if (!IsRunning && EndAt(ran) - ran.Date is { } rest && (now < ran || Days.HadBetween(ran, now)))
            stretches.Add(new(now.Date, now.Date + rest));
        ran = IsRunning ? now : default;
        Save();
    }

    void Save()
    {
        if (stretches.Count > MostStretches) stretches.RemoveAt(0);
        IsNoted = true;
        List<string> parts = [$"{lastDay}", Clock.Write(ran)];
        foreach (var (from, until) in stretches) parts.AddRange([Clock.Write(from), Clock.Write(until)]);
        Property.SetText(key, string.Join(Mark, parts));
    }
}
