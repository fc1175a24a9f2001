namespace Grimhold;

/// <summary>A period whose start lies in the save, so that it runs on while the game is closed.</summary>
public sealed class StoredCountdown(Func<string?> read, Action<string> write, Func<int> seconds)
{
    /// <summary>A countdown that begins when it is first asked for.</summary>
    public static StoredCountdown Under(string key, int seconds) =>
        new(() => TimeCounterDBAssets.GetDateCounter(key), start => TimeCounterDBAssets.SetTimeCounterDate(start, key), () => seconds);

    public int Seconds => seconds();
    public bool HasBegun => !string.IsNullOrEmpty(read());
    public bool IsOver => End <= Clock.Now;

    /// <summary>
    /// The end of the countdown. A start that can't be read lies long ago; one that a clock set back has put into the future becomes now.
    /// </summary>
    public DateTime End
    {
        get
        {
            if (!Clock.TryRead(read(), out var start)) return DateTime.MinValue;
            if (start <= Clock.Now) return start.AddSeconds(Seconds);
            Restart();
            return Clock.Now.AddSeconds(Seconds);
        }
    }

    public void Restart() => write(Clock.Write(Clock.Now));
}
