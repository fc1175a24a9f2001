namespace Grimhold;

/// <summary>A service that knows by which advertisement or invitation the game was installed.</summary>
public interface IAttribution
{
    /// <summary>Starts the service, which answers with a JSON object, if ever.</summary>
    void Start(Action<string> conversionData);

    void SendEvent(string name, params ReadOnlySpan<EventParameter> values);
}
