using System.Globalization;

namespace Grimhold.Server;

/// <summary>Spans of equal length, one after the other, counted from 1. Earlier times count as the start of the first.</summary>
sealed record Rounds(DateTime First, TimeSpan Length)
{
    public const string DayFormat = "yyyyMMdd";

    public static Rounds From(string day, int days) =>
        new(DateTime.ParseExact(day, DayFormat, CultureInfo.InvariantCulture), TimeSpan.FromDays(days));

    public int At(DateTime time) => 1 + (int)(TicksAt(time) / Length.Ticks);

    /// <summary>The part of the round at that time that has gone by, 0 to 1.</summary>
    public double PartGone(DateTime time) => TicksAt(time) % Length.Ticks / (double)Length.Ticks;

    public string StartOf(int round, string format) =>
        First.AddTicks(Length.Ticks * (round - 1)).ToString(format, CultureInfo.InvariantCulture);

    long TicksAt(DateTime time) => Math.Max(0, (time - First).Ticks);
}
