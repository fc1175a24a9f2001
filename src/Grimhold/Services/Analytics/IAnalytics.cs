namespace Grimhold;

/// <summary>A service that is told what players do.</summary>
public interface IAnalytics
{
    void LogEvent(string name, ReadOnlySpan<EventParameter> parameters);

    /// <summary>Sets a property of the player, in place of what it was.</summary>
    void SetUserProperty(string name, string value);
}
