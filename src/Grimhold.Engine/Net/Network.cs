using System.Net;
using System.Net.Sockets;

namespace Grimhold.Engine;

/// <summary>Tells whether this machine has a working network, but nothing of any server.</summary>
public static class Network
{
    static readonly TimeSpan fresh = TimeSpan.FromSeconds(1);
    static long asked = -1;
    static bool online;

    /// <summary>An answer that tests and tours settle, instead of asking the system.</summary>
    public static bool? Pretend { get; set; }

    static Network() => World.Reset += () => Pretend = null;

    /// <summary>Whether the machine is online. Answers at once.</summary>
    public static bool IsOnline
    {
        get
        {
            if (Pretend is { } settled) return settled;
            if (asked < 0 || TimeProvider.System.GetElapsedTime(asked) > fresh)
            {
                asked = TimeProvider.System.GetTimestamp();
                online = HasRoute(IPAddress.Parse("192.0.2.1")) || HasRoute(IPAddress.Parse("2001:db8::1"));
            }
            return online;
        }
    }

    /// <summary>
    /// Whether the system knows a way to an address outside. "Connecting" a datagram socket sends nothing: the system only looks for
    /// a way to that (reserved) address.
    /// </summary>
    static bool HasRoute(IPAddress outside)
    {
        try
        {
            using var socket = new Socket(outside.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            socket.Connect(outside, 9);
            return true;
        }
        catch (SocketException) { return false; }
    }
}
