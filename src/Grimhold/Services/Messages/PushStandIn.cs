namespace Grimhold;

/// <summary>Stands in for a push service: it gives a token, and the messages that it is handed.</summary>
public sealed class PushStandIn : IPush
{
    Action<IReadOnlyDictionary<string, string>?>? listener;

    public void Start(Action<string> tokenReceived, Action<IReadOnlyDictionary<string, string>?> messageReceived)
    {
        listener = messageReceived;
        tokenReceived("stand-in");
    }

    public void Send(IReadOnlyDictionary<string, string>? data) => listener?.Invoke(data);
}
