namespace Grimhold;

/// <summary>Keeps the events for scripts and tests, and passes them on. A user property counts as the event "property".</summary>
public sealed class EventRecord(IAnalytics? next) : IAnalytics
{
    public readonly List<(string Name, EventParameter[] Parameters)> events = [];

    /// <summary>The record that listens, from now on if none did.</summary>
    public static EventRecord Keep() =>
        Platform.Now.Analytics as EventRecord ?? (EventRecord)(Platform.Now.Analytics = new EventRecord(Platform.Now.Analytics));

    public void LogEvent(string name, ReadOnlySpan<EventParameter> parameters)
    {
        events.Add((name, parameters.ToArray()));
        next?.LogEvent(name, parameters);
    }

    public void SetUserProperty(string name, string value)
    {
        events.Add(("property", [new(name, value)]));
        next?.SetUserProperty(name, value);
    }

    /// <summary>The events as lines: "earn_gold source=Airdrop amount=250.5".</summary>
    public IEnumerable<string> Lines =>
        events.Select(one => string.Join(' ', [one.Name, .. one.Parameters.Select(parameter => $"{parameter}")]));
}
