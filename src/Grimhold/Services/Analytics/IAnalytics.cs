namespace Grimhold;

/// <summary>A service that is told what players do.</summary>
public interface IAnalytics
{
    void LogEvent(string name, ReadOnlySpan<EventParameter> parameters);

    /// <summary>Replaces what the property was.</summary>
    void SetUserProperty(string name, string value);
}
