using System.Text.Json;
using System.Text.Json.Nodes;

namespace Grimhold;

/// <summary>
/// The realtime channel to the game server, TCP despite the name: messages go out, and opponents come back on the main thread. No
/// screen uses it; duels go by forms. Nothing connects before the first request.
/// </summary>
public abstract class UDPConnection : Component
{
    const string Success = "1";

    [Lasting("what is destroyed after this component, as the program ends, must not make another")] static World? ending;

    public event Action<PvpOpponentDataModel>? onRevDataMatching;

    /// <summary>Tells whether it is connected, so that requests go out at once.</summary>
    public abstract bool Ready { get; }

    /// <summary>The connection for duels; none while the program ends.</summary>
    public static UDPGeneric? getInstance() => ending == World.Now ? null : Persistent.Service<UDPGeneric>();

    /// <summary>Sends a message. Without a network it is dropped.</summary>
    public void sendRequest(JsonObject message)
    {
        if (QuorlClientUtil.checkInternetAvail()) StartSendToServer(SocketFrame.Request([message]));
        else disconnectServer();
    }

    public abstract void StartSendToServer(byte[] frame);

    /// <summary>Closes the connection, and drops what waits to be sent. The next request connects again.</summary>
    public abstract void disconnectServer();

    /// <summary>Reads an answer, on any thread. Only a match that was found counts; all else is passed over.</summary>
    public void pasterDataResponse(string reply)
    {
        foreach (var message in SocketFrame.Messages(reply))
        {
            if (SocketFrame.Value(message, MessageKey.mid) != $"{MessageID.MATCH}"
                || SocketFrame.Value(message, MessageKey.code) != Success) continue;
            var (record, matchId) = (SocketFrame.Value(message, MessageKey.DATA), SocketFrame.Value(message, MessageKey.MATCH_ID));
            MainThread.Post(() =>
            {
                if (!IsGone && Opponent(record, matchId) is { } opponent) onRevDataMatching?.Invoke(opponent);
            });
        }
    }

    static PvpOpponentDataModel? Opponent(string record, string matchId)
    {
        try
        {
            var opponent = Json.Read<PvpOpponentDataModel>(record);
            opponent.matchId = matchId;
            return opponent.PasterPvpData() ? opponent : null;
        }
        catch (JsonException) { return null; }
    }

    protected override void OnDestroyed()
    {
        ending = World.Now;
        disconnectServer();
    }
}
