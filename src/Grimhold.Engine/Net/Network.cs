using System.Net;
using System.Net.Sockets;

namespace Grimhold.Engine;

/// <summary>Tells whether this machine has a network that leads to a server, but not whether that answers.</summary>
public static class Network
{
    static readonly TimeSpan fresh = TimeSpan.FromSeconds(1);
    static long asked = -1;
    static (string To, bool IsThere) way = ("", false);

    /// <summary>An answer that tests and tours settle, instead of asking the system.</summary>
    public static bool? Pretend { get; set; }

    static Network() => World.Reset += () => Pretend = null;

    /// <summary>
    /// Whether this machine can reach a host, as far as it knows. A name stands for any address outside; a number may be that of another
    /// machine in a room from which no way leads out. Answers at once.
    /// </summary>
    public static bool HasWayTo(string host)
    {
        if (asked < 0 || way.To != host || TimeProvider.System.GetElapsedTime(asked) > fresh)
        {
            asked = TimeProvider.System.GetTimestamp();
            way = (host, IPAddress.TryParse(host, out var address) ? HasRoute(address)
                : HasRoute(IPAddress.Parse("192.0.2.1")) || HasRoute(IPAddress.Parse("2001:db8::1")));
        }
        return way.IsThere;
    }

    /// <summary>
    /// Whether the system knows a way to an address. "Connecting" a datagram socket sends nothing: the system only looks for a way; the
    /// addresses outside are reserved ones.
    /// </summary>
    static bool HasRoute(IPAddress address)
    {
        try
        {
            using var socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            socket.Connect(address, 9);
            return true;
        }
        catch (SocketException) { return false; }
    }
}
