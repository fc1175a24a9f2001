namespace Grimhold;

/// <summary>
/// Stands in for an attribution service: it reports the installation that it is handed, and its events go where the analytics' go.
/// </summary>
public sealed class AttributionStandIn : IAttribution
{
    Action<string>? listener;

    public void Start(Action<string> conversionData) => listener = conversionData;

    public void Install(string conversionData) => listener?.Invoke(conversionData);

    public void SendEvent(string name, params ReadOnlySpan<EventParameter> values) => Analytics.Log(name, values);
}
