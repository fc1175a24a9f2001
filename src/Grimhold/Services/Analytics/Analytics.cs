namespace Grimhold;

/// <summary>
/// The way to the analytics service, also for the events that only one screen sends:
/// <c>Analytics.Log("IapSuccess", new EventParameter("pack_id", 201));</c>
/// Without a service an event costs nothing; one that the service refuses is lost, and its sender never knows.
/// </summary>
public static class Analytics
{
    public static bool IsOn => Platform.Now.Analytics is not null;

    public static void Log(string name, params ReadOnlySpan<EventParameter> parameters)
    {
        try { Platform.Now.Analytics?.LogEvent(name, parameters); }
        catch (Exception e) { Drop(e); }
    }

    public static void SetUserProperty(string name, string value)
    {
        try { Platform.Now.Analytics?.SetUserProperty(name, value); }
        catch (Exception e) { Drop(e); }
    }

    static void Drop(Exception e) => Engine.Log.Once($"analytics are lost: {e.Message}");
}
