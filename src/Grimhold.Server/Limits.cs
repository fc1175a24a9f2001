using System.Net;
using System.Threading.RateLimiting;

namespace Grimhold.Server;

/// <summary>How often one address may ask in a minute. This is all that an instance keeps in memory.</summary>
sealed class Limits : IDisposable
{
    readonly PartitionedRateLimiter<IPAddress> requests = EachMinute(600), logins = EachMinute(30);

    /// <summary>
    /// This machine is free to ask, and only it, as a proxy, is believed when it names another. It writes that address last; what
    /// stands before came from the client.
    /// </summary>
    public bool Admits(IPAddress? peer, string? forwardedFor = null, bool isLogin = false)
    {
        var address = Plain(peer ?? IPAddress.Loopback);
        if (IPAddress.IsLoopback(address) && !string.IsNullOrEmpty(forwardedFor))
            address = IPEndPoint.TryParse(forwardedFor.Split(',')[^1].Trim(), out var named) ? Plain(named.Address) : IPAddress.None;
        return IPAddress.IsLoopback(address) || (!isLogin || Takes(logins, address)) && Takes(requests, address);
    }

    static IPAddress Plain(IPAddress address) => address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address;

    static bool Takes(PartitionedRateLimiter<IPAddress> limiter, IPAddress address)
    {
        using var lease = limiter.AttemptAcquire(address);
        return lease.IsAcquired;
    }

    static PartitionedRateLimiter<IPAddress> EachMinute(int most) => PartitionedRateLimiter.Create<IPAddress, IPAddress>(address =>
        RateLimitPartition.GetFixedWindowLimiter(address, _ => new() { PermitLimit = most, Window = TimeSpan.FromMinutes(1) }));

    public void Dispose()
    {
        requests.Dispose();
        logins.Dispose();
    }
}
