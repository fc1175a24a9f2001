namespace Grimhold;

/// <summary>A service through which the game's makers send messages to a device. It calls on the main thread.</summary>
public interface IPush
{
    /// <summary>Starts the service. The two listeners replace those who listened before.</summary>
    void Start(Action<string> tokenReceived, Action<IReadOnlyDictionary<string, string>?> messageReceived);
}
