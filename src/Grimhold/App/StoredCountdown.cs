namespace Grimhold;

/// <summary>
/// A period whose start lies in the save, so that it runs on while the game is closed. It goes by <see cref="PassedTime"/>: a clock that is
/// set to and fro begins no further ones.
/// </summary>
public sealed class StoredCountdown(Func<string?> read, Action<string> write, Func<int> seconds)
{
    /// <summary>A countdown that begins when it is first asked for.</summary>
    public static StoredCountdown Under(string key, int seconds)
    {
        if (Property.GetText(key) == "") TimeCounterDBAssets.SetTimeCounterDate(PassedTime.Stamp, key);
        return new(() => TimeCounterDBAssets.GetDateCounter(key), start => TimeCounterDBAssets.SetTimeCounterDate(start, key),
            () => seconds);
    }

    public int Seconds => seconds();
    public bool HasBegun => !string.IsNullOrEmpty(read());
    public bool IsOver => End <= Clock.Now;

    /// <summary>
    /// The end of the countdown, as the clock will show it. A start that can't be read lies long ago; one that lies ahead, as an earlier
    /// build wrote it down from a wrong clock, becomes now.
    /// </summary>
    public DateTime End
    {
        get
        {
            if (!Clock.TryRead(read(), out var start)) return DateTime.MinValue;
            if (start <= PassedTime.Now) return PassedTime.OnClock(start.AddSeconds(Seconds));
            Restart();
            return Clock.Now.AddSeconds(Seconds);
        }
    }

    public void Restart() => write(PassedTime.Stamp);
}
