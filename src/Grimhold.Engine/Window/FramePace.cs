using System.Diagnostics;

namespace Grimhold.Engine;

/// <summary>Keeps frames from coming faster than wished. The display's own beat comes first: only what runs ahead of it waits.</summary>
sealed class FramePace
{
    static readonly double tick = 1.0 / Stopwatch.Frequency;
    double due, last = Stopwatch.GetTimestamp() * tick;

    /// <summary>The seconds since the last call, whatever happened meanwhile.</summary>
    public double Passed()
    {
        double now = Stopwatch.GetTimestamp() * tick, passed = now - last;
        last = now;
        return passed;
    }

    public void Wait(int rate)
    {
        double period = 1.0 / rate, now = Stopwatch.GetTimestamp() * tick;
        due = Math.Max(due + period, now - period); // what came late is not made up for by a rush
        const double tolerance = 0.001;
        while ((now = Stopwatch.GetTimestamp() * tick) < due - tolerance)
            if (due - now > 0.003) Thread.Sleep(1);
            else Thread.Yield();
    }
}
