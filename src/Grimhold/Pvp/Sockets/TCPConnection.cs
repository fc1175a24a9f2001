using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Grimhold;

/// <summary>
/// The older socket client, which no screen uses. One thread sends all that has gathered as one frame, another reads the replies,
/// of which the log alone hears. Once its connection has failed it is forgotten, and the next who asks gets a new one.
/// </summary>
public sealed class TCPConnection
{
    public const int NOT_CONNECTED = 0, CONNECTED = 2, DIS_CONNECTED = 3;

    const int myTimeOut = 5000, PauseAfterSend = 50;

    /// <summary>The server ends a connection that sends more in one frame.</summary>
    const int MostInFrame = 16;

    [Lasting("a connection outlives scenes; it is forgotten when it ends")] static TCPConnection? instance;

    readonly BlockingCollection<JsonObject> queueData = [];
    readonly CancellationTokenSource mustClose = new();
    readonly Socket mSocket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    volatile int status = NOT_CONNECTED;

    TCPConnection() { }

    public int mStatus => status;

    /// <summary>Begins to connect at the first call. None if the host is unknown.</summary>
    public static TCPConnection? getInstance(string myHost = "localhost", int myPort = 6668)
    {
        if (instance is { mustClose.IsCancellationRequested: false }) return instance;
        try
        {
            var server = QuorlClientUtil.GetIPEndPointFromHostName(myHost, myPort, throwIfMoreThanOneIP: false);
            var made = new TCPConnection();
            made.Begin(() =>
            {
                made.mSocket.Connect(server);
                made.status = CONNECTED;
                made.Begin(made.Receive);
                made.Send();
            });
            return instance = made;
        }
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            Log.Line($"older socket: {e.Message}");
            return instance = null;
        }
    }

    public void sendRequest(JsonObject message) => queueData.Add(message);

    public void disconnectServer()
    {
        mustClose.Cancel();
        mSocket.Dispose();
    }

    /// <summary>Tells whether the peer is still there. If it has closed, there is something to read, and yet no byte.</summary>
    public static bool SocketConnected(Socket socket) => !socket.Poll(1000, SelectMode.SelectRead) || socket.Available > 0;

    /// <summary>Starts a thread. Either of the two ends by an exception, and takes the other with it.</summary>
    void Begin(Action loop) => new Thread(() =>
    {
        try { loop(); }
        catch (Exception e) when (e is IOException or SocketException or TimeoutException or ArgumentException or ObjectDisposedException
            or OperationCanceledException)
        {
            if (mustClose.IsCancellationRequested) return;
            Log.Line($"older socket: {e.Message}");
            disconnectServer();
            status = DIS_CONNECTED;
        }
    })
    { IsBackground = true, Name = nameof(TCPConnection) }.Start();

    void Send()
    {
        while (true)
        {
            List<JsonObject> messages = [queueData.Take(mustClose.Token)];
            while (messages.Count < MostInFrame && queueData.TryTake(out var next)) messages.Add(next);
            var frame = SocketFrame.Request(messages);
            QuorlClientUtil.SendData(mSocket, frame, 0, frame.Length, myTimeOut);
            Thread.Sleep(PauseAfterSend);
        }
    }

    void Receive()
    {
        using var stream = new NetworkStream(mSocket);
        while (true)
            try { pasterDataResponse(SocketFrame.ReadOldReply(stream)); }
            catch (InvalidDataException e) { Log.Line($"older socket: {e.Message}"); }
    }

    static void pasterDataResponse(string reply) =>
        Log.Line($"older socket: {SocketFrame.Messages(reply).Count(message => SocketFrame.Value(message, MessageKey.code) == "1")} of a "
            + "reply's messages succeeded");
}
