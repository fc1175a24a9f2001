namespace Grimhold;

/// <summary>Lets the <see cref="Countdown"/> beside it show a stored period, and never more than that.</summary>
public sealed class TimeCounterControl : Component
{
    public Countdown countdown;

    StoredCountdown? period;
    DateTime end;

    public void CounterTime(StoredCountdown period)
    {
        end = period.End;
        this.period = period;
        countdown.To(end);
    }

    protected override void OnFrame()
    {
        if (period is not null && (end - Clock.Now).TotalSeconds > period.Seconds) CounterTime(period);
    }
}
