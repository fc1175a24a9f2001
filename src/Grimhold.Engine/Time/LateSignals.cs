namespace Grimhold.Engine;

/// <summary>The signals that wait for the end of the frame. Any thread may add one.</summary>
sealed class LateSignals
{
    readonly List<Signal> due = [], raising = [];

    public void Add(Signal signal)
    {
        lock (due)
            if (!due.Contains(signal)) due.Add(signal);
    }

    /// <summary>Raises the signals that wait. What their handlers add waits for the next frame.</summary>
    public void Raise()
    {
        lock (due)
        {
            raising.AddRange(due);
            due.Clear();
        }
        foreach (var signal in raising) signal.Raise();
        raising.Clear();
    }
}
