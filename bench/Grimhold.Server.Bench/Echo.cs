/*
 * Answers each request, whatever its path, with the userId of its posted form, in JSON that begins
 * as Listener.MustSucceed demands. So the same forms and the same load can be put on it as on the
 * real server.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Grimhold.Server.Bench;

/// <summary>The yardstick for the server's speed: Kestrel reads a form and answers one of its fields.</summary>
static class Echo
{
    public static void Serve()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls(Listener.AnyPort);
        var app = builder.Build();
        app.Run(async http =>
        {
            string answer = $$"""{"status":0,"userId":"{{(await http.Request.ReadFormAsync())["userId"]}}"}""";
            http.Response.ContentLength = answer.Length;
            await http.Response.WriteAsync(answer);
        });
        app.Start();
        // Listener takes the last word of this line as the address. It can be printed only after
        // Start, when port 0 has become a real port.
        Console.WriteLine($"listening on {app.Urls.Single()}");
        app.WaitForShutdown();
    }
}
