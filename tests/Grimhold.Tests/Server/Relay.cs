using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Grimhold.Tests.Server;

/// <summary>The line between a game and a real server, on which the answer to one request can be held up or cut off.</summary>
public sealed class Relay : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly int serverPort;
    volatile Mishap? waiting;

    sealed record Mishap(string Request, Func<Task> Happen)
    {
        public int Spared;
    }

    public Relay(ServerProcess server)
    {
        serverPort = server.Address.Port;
        listener.Start();
        _ = Task.Run(async () =>
        {
            while (true) _ = Carry(await listener.AcceptSocketAsync());
        });
    }

    public Uri Address => new($"http://{listener.LocalEndpoint}/");

    public bool HasStruck => waiting is null;

    /// <summary>
    /// Spoils the answer to the next request that holds this text: the game gets all but its end; then this happens, and then the line is
    /// cut.
    /// </summary>
    /// <param name="spared">So many of those requests go well before.</param>
    public void Strike(string request, Func<Task> happen, int spared = 0) => waiting = new(request, happen) { Spared = spared };

    async Task Carry(Socket game)
    {
        using var server = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        using (game)
        {
            game.NoDelay = true;
            await server.ConnectAsync(IPAddress.Loopback, serverPort);
            Mishap? due = null;
            await Task.WhenAny(
                Pump(game, async piece =>
                {
                    var next = waiting;
                    if (next != null && Encoding.ASCII.GetString(piece.Span).Contains(next.Request) && next.Spared-- == 0) due = next;
                    await server.SendAsync(piece);
                }),
                Pump(server, async piece =>
                {
                    await game.SendAsync(due is null ? piece : piece[..^5]);
                    if (due is null) return;
                    waiting = null;
                    await due.Happen();
                    game.Shutdown(SocketShutdown.Send); // a reset could swallow what was sent, and the game would quietly ask again
                }));
        }
    }

    static async Task Pump(Socket from, Func<ReadOnlyMemory<byte>, Task> pass)
    {
        var buffer = new byte[1 << 16];
        while (await from.ReceiveAsync(buffer) is > 0 and var count) await pass(buffer.AsMemory(0, count));
    }

    public void Dispose() => listener.Dispose();
}
