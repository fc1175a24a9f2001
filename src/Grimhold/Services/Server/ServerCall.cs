namespace Grimhold;

/// <summary>
/// A request on its way. A screen waits for it with "yield return call;" and forgets it when it closes; what must happen in any
/// case goes into Then.
/// </summary>
public sealed class ServerCall
{
    Action<ServerReply?>? then;

    public bool IsDone { get; private set; }

    /// <summary>
    /// The answer. None for no connection, an HTTP error, or an answer that is no JSON object. A refusal is a reply: ask IsOk.
    /// </summary>
    public ServerReply? Reply { get; private set; }

    /// <summary>
    /// Adds what is to be done with the answer. It never runs once the save that asked is no longer the one that is played.
    /// </summary>
    public ServerCall Then(Action<ServerReply?> answered)
    {
        if (IsDone) answered(Reply);
        else then += answered;
        return this;
    }

    internal void Finish(ServerReply? reply)
    {
        Reply = reply;
        IsDone = true;
        then?.Invoke(reply);
    }

    internal void Drop() => IsDone = true;

    public static implicit operator Wait(ServerCall call) => Wait.Until(() => call.IsDone);
}
