using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Grimhold.Server;

/// <summary>Opens the ports, says which, and serves until the program is told to end.</summary>
static class Listeners
{
    public static async Task Serve(Settings settings)
    {
        var (rules, urls) = (settings.Rules, settings.Urls);
        using var database = await settings.OpenDatabase();
        using var limits = new Limits();
        var core = new ServerCore(database, rules, TimeProvider.System);

        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls(urls).ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = FormEndpoint.LargestBody;
        });
        // Below warnings the framework logs addresses with their queries; its other complaint, a port in use, is told once by Program.
        builder.Logging.AddSimpleConsole(console => console.SingleLine = true).SetMinimumLevel(LogLevel.Warning)
            .AddFilter("Microsoft.Extensions.Hosting", LogLevel.None).AddFilter("Microsoft.AspNetCore.Hosting.Diagnostics", LogLevel.None);
        await using var app = builder.Build();
        app.Run(new FormEndpoint(core, limits, app.Logger).Serve);

        var sockets = new SocketEndpoint(core, limits, app.Logger, app.Lifetime.ApplicationStopping);
        var address = AddressOf(urls[0]);
        if (settings.SocketPort is { } port) Console.WriteLine($"sockets on {sockets.Listen(new(address, port), SocketFrames.Reply)}");
        if (settings.OldSocketPort is { } old) Console.WriteLine($"older sockets on {sockets.Listen(new(address, old), SocketFrames.OldReply)}");
        try { await app.StartAsync(); }
        catch (InvalidOperationException wrong) { throw new FormatException($"Urls: {wrong.Message}"); }
        foreach (var url in app.Urls) Console.WriteLine($"listening on {url}");
        await app.WaitForShutdownAsync();
    }

    /// <summary>Sockets are open to those to whom the forms are.</summary>
    static IPAddress AddressOf(string url) => BindingAddress.Parse(url) switch
    {
        { IsUnixPipe: true } or { Host: "localhost" } => IPAddress.Loopback,
        { Host: var host } => IPAddress.TryParse(host, out var address) ? address : IPAddress.Any,
    };
}
