namespace Grimhold.Server;

/// <summary>Keeps the log readable: what comes with every request is told once, and then not again for a while.</summary>
sealed class Seldom(TimeSpan pause)
{
    long quietUntil;

    /// <summary>Tells whether it is time to tell it; whoever asks does.</summary>
    public bool IsDue
    {
        get
        {
            long now = Environment.TickCount64, until = Interlocked.Read(ref quietUntil);
            return now >= until && Interlocked.CompareExchange(ref quietUntil, now + (long)pause.TotalMilliseconds, until) == until;
        }
    }
}
