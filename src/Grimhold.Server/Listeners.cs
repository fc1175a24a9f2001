using System.Data.Common;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Grimhold.Server;

/// <summary>Opens the ports, says which, and serves until the program is told to end.</summary>
static class Listeners
{
    /// <summary>
    /// The greatest number of connections. Without a free handle the runtime ends the program, so they get half
    /// of them, and sockets a quarter.
    /// </summary>
    static readonly int mostConnections = Math.Min(2500, Handles() / 2);
    static readonly int mostSockets = Math.Min(1000, Handles() / 4);

    public static async Task Serve(Settings settings)
    {
        var (rules, urls) = (settings.Rules, settings.Urls);
        using var database = await settings.OpenDatabase();
        using var limits = settings.Limits;
        var core = new ServerCore(database, rules, TimeProvider.System);

        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls(urls).ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = FormEndpoint.LargestBody;
            kestrel.Limits.MaxRequestBufferSize = 64 << 10; // each connection has one, which Transfers does not count
            kestrel.Limits.MaxConcurrentConnections = mostConnections;
            kestrel.ConfigureEndpointDefaults(endpoint => endpoint.Use(next => async connection =>
            {
                using var place = limits.Connect(Limits.Source((connection.RemoteEndPoint as IPEndPoint)?.Address));
                if (place is not null) await next(connection);
            }));
        });
        // Below warnings the framework logs addresses with their queries, and each connection that is one too many as a warning. Its other
        // complaint, a port in use, is told once by Program.
        builder.Logging.AddSimpleConsole(console => console.SingleLine = true).SetMinimumLevel(LogLevel.Warning)
            .AddFilter("Microsoft.AspNetCore.Server.Kestrel.Connections", LogLevel.Error)
            .AddFilter("Microsoft.Extensions.Hosting", LogLevel.None)
            .AddFilter("Microsoft.AspNetCore.Hosting.Diagnostics", LogLevel.None);
        // A game sends again what was cut off; a peer that never ends its request would hold up the stop for as long as it may.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(3));
        await using var app = builder.Build();
        app.Run(new FormEndpoint(core, limits, app.Logger).Serve);

        var sockets = new SocketEndpoint(core, limits, mostSockets, app.Logger, app.Lifetime.ApplicationStopping);
        var address = AddressOf(urls[0]);
        if (settings.SocketPort is { } port) Console.WriteLine($"sockets on {sockets.Listen(new(address, port), SocketFrames.Reply)}");
        if (settings.OldSocketPort is { } old)
            Console.WriteLine($"older sockets on {sockets.Listen(new(address, old), SocketFrames.OldReply)}");
        try { await app.StartAsync(); }
        catch (InvalidOperationException wrong) { throw new FormatException($"Urls: {wrong.Message}"); }
        foreach (var url in app.Urls) Console.WriteLine($"listening on {url}");
        if (settings.UnusedDays is { } days) _ = DeleteUnused(database, days, app);
        await app.WaitForShutdownAsync();
    }

    /// <summary>The number of handles that this program may have open. Other systems than Linux give plenty.</summary>
    static int Handles()
    {
        const string List = "/proc/self/limits", Line = "Max open files";
        var lines = File.Exists(List) ? File.ReadAllLines(List) : [];
        string? found = Array.Find(lines, line => line.StartsWith(Line, StringComparison.Ordinal));
        return int.TryParse(found?[Line.Length..].TrimStart().Split(' ')[0], out int handles) ? handles : int.MaxValue;
    }

    /// <summary>Deletes unused accounts at the start, and then once a day.</summary>
    static async Task DeleteUnused(Database database, int days, WebApplication app)
    {
        using var daily = new PeriodicTimer(TimeSpan.FromDays(1));
        do
            try
            {
                int gone = await Accounts.DaysAgo(database, DateTime.UtcNow, days) is { } since
                    ? await Accounts.DeleteUnused(database, since) : 0;
                if (gone > 0) Console.WriteLine($"{gone} unused accounts deleted");
            }
            catch (DbException failure) { app.Logger.LogError("unused accounts stay for now: {Why}", failure.Message); }
        while (await daily.WaitForNextTickAsync(app.Lifetime.ApplicationStopping));
    }

    /// <summary>The address at which sockets listen: they are open to those to whom the forms are.</summary>
    static IPAddress AddressOf(string url) => BindingAddress.Parse(url).Host switch
    {
        "*" or "+" => IPAddress.Any,
        var host => IPAddress.TryParse(host, out var address) ? address : IPAddress.Loopback,
    };
}
