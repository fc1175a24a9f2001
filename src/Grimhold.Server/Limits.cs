using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Grimhold.Server;

/// <summary>Limits how much one address may do. This is all that an instance keeps in memory.</summary>
/// <param name="requests">The requests that an address may send in a minute, a twentieth of them to log in. 0 is any number.</param>
/// <param name="strangers">
/// The players that an address may bring in a day, for each of them takes room for good. 0 is any number. A player comes with his device
/// and then with a name: each way in counts by itself.
/// </param>
sealed class Limits(int requests, int strangers) : IDisposable
{
    const int MostConnections = 250, LoginsAmongRequests = 20, PrefixOfIPv6 = 8;

    static readonly TimeSpan minute = TimeSpan.FromMinutes(1), day = TimeSpan.FromDays(1);

    readonly PartitionedRateLimiter<IPAddress> asks = Each<IPAddress>(minute, requests);
    readonly PartitionedRateLimiter<IPAddress> logins =
        Each<IPAddress>(minute, (int)((requests - 1L + LoginsAmongRequests) / LoginsAmongRequests));
    readonly PartitionedRateLimiter<(IPAddress, string Servlet)> newcomers = Each<(IPAddress, string)>(day, strangers);
    readonly PartitionedRateLimiter<IPAddress> connections = PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
        IPAddress.IsLoopback(address) ? RateLimitPartition.GetNoLimiter(address) // a proxy comes with everybody's
            : RateLimitPartition.GetConcurrencyLimiter(address, _ => new() { PermitLimit = MostConnections }));

    /// <summary>
    /// The address that a request counts for. Only this machine, as a proxy, is believed when it names another one, and
    /// it writes that last: what stands before came from the client. Of an IPv6 address the first half counts, for
    /// anybody has all of the second to himself.
    /// </summary>
    public static IPAddress Source(IPAddress? peer, string? forwardedFor = null)
    {
        var address = Plain(peer ?? IPAddress.Loopback);
        if (!IPAddress.IsLoopback(address) || string.IsNullOrEmpty(forwardedFor)) return address;
        return IPEndPoint.TryParse(forwardedFor.Split(',')[^1].Trim(), out var named) ? Plain(named.Address) : IPAddress.None;
    }

    public bool Admits(IPAddress source, bool isLogin = false) => (!isLogin || Takes(logins, source)) && Takes(asks, source);

    public bool AdmitsStranger(IPAddress source, string servlet) => Takes(newcomers, (source, servlet));

    /// <summary>
    /// Takes one of the connections that an address may have. None if it has too many; else to be disposed when the connection ends.
    /// </summary>
    public IDisposable? Connect(IPAddress source)
    {
        var lease = connections.AttemptAcquire(source);
        if (lease.IsAcquired) return lease;
        lease.Dispose();
        return null;
    }

    static IPAddress Plain(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6 || IPAddress.IsLoopback(address)) return address;
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(PrefixOfIPv6).Clear();
        return new(bytes);
    }

    static bool Takes<T>(PartitionedRateLimiter<T> limiter, T source)
    {
        using var lease = limiter.AttemptAcquire(source);
        return lease.IsAcquired;
    }

    static PartitionedRateLimiter<T> Each<T>(TimeSpan window, int most) where T : notnull =>
        PartitionedRateLimiter.Create<T, T>(source => most == 0 ? RateLimitPartition.GetNoLimiter(source)
            : RateLimitPartition.GetFixedWindowLimiter(source, _ => new() { PermitLimit = most, Window = window }));

    public void Dispose()
    {
        foreach (var limiter in new[] { asks, logins, connections }) limiter.Dispose();
        newcomers.Dispose();
    }
}
