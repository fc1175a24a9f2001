using System.Globalization;

namespace Grimhold.Engine;

/// <summary>Tells dates and times of day. The game's clock can be set; the device's can't. Neither knows time scale or pause.</summary>
public static class Clock
{
    public const string Format = "MM/dd/yyyy HH:mm:ss", DayFormat = "MM/dd/yyyy";

    static TimeSpan ahead;
    static DateTime? simulated;

    public static DateTime Device => simulated ?? DateTime.Now;
    public static DateTime Now => Device + ahead;

    /// <summary>
    /// Whether the clock is simulated, as in scripts and tests, where the same frames must bring the same things on every machine.
    /// </summary>
    public static bool IsSimulated => simulated is not null;

    public static void Set(DateTime now) => ahead = now - Device;

    /// <summary>Writes a time as it is stored.</summary>
    public static string Write(DateTime time) => time.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Writes a time as players read it, in every language.</summary>
    public static string Show(DateTime time) => time.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    /// <summary>Reads a stored time; none if it is so early or late that sums with it could leave the calendar.</summary>
    public static bool TryRead(string? text, out DateTime time)
    {
        if (DateTime.TryParseExact(text, [Format, DayFormat], CultureInfo.InvariantCulture, DateTimeStyles.None, out time)
            && time.Year is > 1000 and < 3000) return true;
        time = default;
        return false;
    }

    internal static void Advance(double seconds)
    {
        if (simulated is { } t) simulated = t.AddSeconds(seconds);
    }

    /// <summary>Resets the clocks. A simulated clock begins at a fixed date and moves with the frames.</summary>
    internal static void Reset(bool simulate)
    {
        ahead = default;
        simulated = simulate ? new DateTime(2026, 3, 5, 14, 25, 0) : null;
    }
}
