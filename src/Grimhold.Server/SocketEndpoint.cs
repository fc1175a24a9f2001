using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Microsoft.Extensions.Logging;

namespace Grimhold.Server;

/// <summary>
/// Serves the realtime ports: a reply frame for each request frame, until the peer leaves, falls silent or sends nonsense.
/// </summary>
sealed class SocketEndpoint(ServerCore core, Limits limits, int mostConnections, ILogger log, CancellationToken stopping)
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    int connections;

    /// <summary>Opens a port and gives where it listens, which port 0 leaves to the system.</summary>
    public EndPoint Listen(IPEndPoint at, Func<List<SocketReply>, byte[]> frame)
    {
        var listener = new TcpListener(at);
        listener.Start();
        _ = Accept(listener, frame);
        return listener.LocalEndpoint;
    }

    async Task Accept(TcpListener listener, Func<List<SocketReply>, byte[]> frame)
    {
        using (listener)
            while (!stopping.IsCancellationRequested)
                try
                {
                    var socket = await listener.AcceptSocketAsync(stopping);
                    if (Interlocked.Increment(ref connections) <= mostConnections) _ = Task.Run(() => Serve(socket, frame));
                    else Close(socket);
                }
                catch (OperationCanceledException) { }
                catch (SocketException) { await Task.Delay(100); } // out of handles, or a peer that left at once
    }

    async Task Serve(Socket socket, Func<List<SocketReply>, byte[]> frame)
    {
        try
        {
            socket.NoDelay = true;
            var peer = Limits.Source(((IPEndPoint)socket.RemoteEndPoint!).Address);
            using var place = limits.Connect(peer);
            if (place is null) return;
            await using var stream = new NetworkStream(socket);
            using var idle = CancellationTokenSource.CreateLinkedTokenSource(stopping);
            while (true)
            {
                idle.CancelAfter(patience); // for a whole frame: a byte now and then holds no connection
                List<SocketReply> replies = [];
                foreach (var message in await SocketFrames.ReadRequest(stream, idle.Token))
                    replies.Add(limits.Admits(peer) ? await core.Ask(message) : SocketReply.Refuse(message, "too many requests"));
                await stream.WriteAsync(frame(replies), idle.Token);
            }
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException or InvalidDataException
            or JsonException or InvalidOperationException)
        { }
        catch (Exception e) { log.LogError(e, "a socket failed"); }
        finally { Close(socket); }
    }

    void Close(Socket socket)
    {
        Interlocked.Decrement(ref connections);
        socket.Dispose();
    }
}
