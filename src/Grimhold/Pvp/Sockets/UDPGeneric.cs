using System.Net.Sockets;

namespace Grimhold;

/// <summary>
/// The transport of the realtime channel. Each connection has a thread that connects and then reads, so no frame waits for either;
/// all fields belong to the main thread, to which that one reports.
/// </summary>
public sealed class UDPGeneric : UDPConnection
{
    const int WritePatience = 200;

    /// <summary>The port on the host of the game server.</summary>
    public int port = 8868;

    /// <summary>Frames that wait for a connection; they stay when a connect fails.</summary>
    public readonly List<byte[]> queueData = [];

    TcpClient? tcpClient;
    NetworkStream? mStream;

    public override bool Ready => mStream is not null;

    internal bool IsConnecting => tcpClient is not null && !Ready;

    public override void StartSendToServer(byte[] frame)
    {
        if (mStream is null)
        {
            if (!queueData.Contains(frame)) queueData.Add(frame);
            if (tcpClient is null) setupSocket();
            return;
        }
        try { mStream.Write(frame); }
        catch (IOException) { disconnectServer(); }
    }

    public override void disconnectServer()
    {
        Close();
        queueData.Clear();
    }

    void Close()
    {
        tcpClient?.Dispose(); // which ends its thread
        tcpClient = null;
        mStream = null;
    }

    void setupSocket()
    {
        if (ServiceSettings.GetInstance().Address is not { } server) return; // the game's own has no sockets
        var client = tcpClient = new() { NoDelay = true };
        new Thread(() => Listen(client, server.IdnHost)) { IsBackground = true, Name = nameof(UDPGeneric) }.Start();
    }

    void Listen(TcpClient client, string host)
    {
        try
        {
            client.ConnectAsync(host, port).GetAwaiter().GetResult();
            var stream = client.GetStream();
            stream.WriteTimeout = WritePatience;
            Report(() => onSocket_Connected(stream));
            while (true)
                try { pasterDataResponse(SocketFrame.ReadReply(stream)); }
                catch (InvalidDataException) { }
        }
        catch (Exception e) when (e is IOException or SocketException or InvalidOperationException) { Report(Close); }

        void Report(Action news) => MainThread.Post(() =>
        {
            if (tcpClient == client) news();
        });
    }

    void onSocket_Connected(NetworkStream stream)
    {
        mStream = stream;
        byte[][] waiting = [.. queueData];
        queueData.Clear();
        foreach (var frame in waiting.TakeWhile(_ => Ready)) StartSendToServer(frame);
    }
}
