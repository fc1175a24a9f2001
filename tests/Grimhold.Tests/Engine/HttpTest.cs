/*
 * Tests the Http client against a plain TCP listener on this machine, so that a test decides
 * exactly what comes back, or that nothing does. The constructor points Http.Server at the
 * listener, and Dispose puts the static settings back. Tests start a call, run frames until it is
 * done and then look at its Answer, which is null if no answer came. The routine test needs no
 * socket, as Http.LocalServer answers in its place.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using SkiaSharp;

namespace Grimhold.Tests.Engine;

public class HttpTest : WorldTest
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which can be read only after Start.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Kept because Http.Patience is static: a test that shortens it would otherwise shorten it for
    /// later tests too.
    /// </summary>
    readonly TimeSpan patience = Http.Patience;

    public HttpTest()
    {
        server.Start();
        Http.Server = new Uri($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/");
    }

    public override void Dispose()
    {
        server.Dispose();
        Http.Server = null;
        Http.LocalServer = null;
        Http.Patience = patience;
        base.Dispose();
    }

    /// <summary>Takes one request, answers it and hands back what was sent.</summary>
    async Task<string> Serve(string answer)
    {
        using var peer = await server.AcceptTcpClientAsync();
        var stream = peer.GetStream();
        var sent = new MemoryStream();
        var buffer = new byte[65536];
        // Once the blank line has been found, head is the offset of the body's first byte and
        // length the size of the body, so reading goes on until head + length bytes are there.
        int head = -1, length = 0;
        while (head < 0 || sent.Length < head + length)
        {
            int n = await stream.ReadAsync(buffer);
            if (n == 0) break;
            sent.Write(buffer, 0, n);
            // Latin-1 turns each byte into one character, so an index in this text is also an
            // offset in bytes. UTF-8 would shift it after the first accented letter.
            var text = Encoding.Latin1.GetString(sent.GetBuffer(), 0, (int)sent.Length);
            if (head >= 0 || (head = text.IndexOf("\r\n\r\n") + 4) < 4) continue;
            var found = text.Split("\r\n").FirstOrDefault(l => l.StartsWith("Content-Length: ", StringComparison.OrdinalIgnoreCase));
            // The name with its colon and space has 16 characters, and the number follows. A
            // request without this header counts as one without a body.
            length = found is null ? 0 : int.Parse(found[16..]);
        }
        if (answer != "") await stream.WriteAsync(Encoding.UTF8.GetBytes(answer));
        return Encoding.UTF8.GetString(sent.ToArray());
    }

    [Fact]
    public async Task ACertificateThatThisMachineDoesNotTrustIsTold()
    {
        using var key = ECDsa.Create();
        using var made = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        // The way through PKCS#12 gives a key that SslStream can also use on Windows, which does
        // not take one held only in memory for a server.
        using var certificate = X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pfx), null);
        var call = Http.Get($"https://localhost:{((IPEndPoint)server.LocalEndpoint).Port}/");
        using var peer = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        await using var stream = new SslStream(peer.GetStream());
        // The client may break off the handshake when it refuses the certificate, which shows up
        // here as one of these two exceptions.
        try { await stream.AuthenticateAsServerAsync(certificate); }
        catch (Exception e) when (e is IOException or AuthenticationException) { }
        while (!call.IsDone)
        {
            await Task.Delay(10, TestContext.Current.CancellationToken);
            Frame();
        }
        Assert.Null(call.Answer);
        Assert.Contains(log, line => line.Contains("certificate") && line.Contains("this machine has to trust it first"));
    }

    [Fact]
    public async Task PostsFieldsInTheirOrderAndTakesAnErrorWithABodyAsAnAnswer()
    {
        // Content-Length counts bytes, not letters: "müde!" and the line break are six characters
        // but seven bytes, since ü takes two.
        var served = Serve("HTTP/1.1 500 Broken\r\nContent-Length: 7\r\nConnection: close\r\n\r\nmüde!\n");
        // Larger than the buffer of Serve, so the body has to arrive in several reads.
        var big = new string('x', 200_000);
        var call = Http.Post("GameService2/Pvp?", [new("z", "1 & 2"), new("a", "Zoë=ở"), new("z2", ""), new("data", big)]);
        InRealTime(() => call.IsDone);
        Assert.Equal((500, false, "müde!\n"), (call.Answer!.Status, call.Answer.IsSuccess, call.Answer.Text));
        var sent = await served;
        Assert.StartsWith("POST /GameService2/Pvp? HTTP/1.1", sent);
        Assert.Contains("application/x-www-form-urlencoded; charset=UTF-8", sent);
        // Values are encoded as UTF-8 forms: a space becomes +, ë becomes %C3%AB, and an empty
        // value still sends its key.
        Assert.EndsWith("\r\n\r\nz=1+%26+2&a=Zo%C3%AB%3D%E1%BB%9F&z2=&data=" + big, sent);
    }

    [Theory]
    [InlineData(false)] // accepts and stays silent
    [InlineData(true)] // refuses
    public void NobodyAnsweringIsNoConnection(bool refuses)
    {
        // While the listener runs, the system takes the connection though nobody accepts it, so
        // only the end of this patience ends the call.
        Http.Patience = TimeSpan.FromSeconds(0.2);
        if (refuses) server.Stop();
        var call = Http.Get("picture.png");
        InRealTime(() => call.IsDone);
        Assert.Null(call.Answer);
    }

    [Fact]
    public void ABodyCanBeAPicture()
    {
        using var drawn = new SKBitmap(3, 2);
        drawn.Erase(new SKColor(255, 0, 0));
        var sprite = new HttpAnswer(200, drawn.Encode(SKEncodedImageFormat.Png, 100).ToArray()).Picture;
        Assert.Equal((new Vector2(3, 2), false), (sprite!.Size, sprite.IsMissing));
        Assert.Null(new HttpAnswer(200, "<html>").Picture);
    }

    sealed class Asker : Component
    {
        public string Got = "";

        public IEnumerator<Wait> Ask()
        {
            var call = Http.Get("time");
            yield return call;
            Got = call.Answer!.Text;
        }
    }

    [Fact]
    public void ARoutineWaitsAndAnEndedOneNeverSeesTheAnswer()
    {
        Http.Server = null;
        // The answer is the path and the number of fields, so a Get of "time" without fields gives
        // "time0".
        Http.LocalServer = (path, fields) => new(200, path + fields.Count);
        Asker stays = Put<Asker>(), leaves = Put<Asker>();
        stays.Run(stays.Ask());
        leaves.Run(leaves.Ask());
        // Switched off while its routine still waits, so the line after the yield never runs and
        // Got stays empty.
        leaves.Node.IsOn = false;
        // Even a local answer does not come within Run, but only once frames pass.
        Assert.Equal("", stays.Got);
        Play(0.1);
        Assert.Equal(("time0", ""), (stays.Got, leaves.Got));
    }
}
