using System.Net;
using System.Text;

namespace Grimhold.Tests.Server;

/// <summary>What the program adds to the rules: HTTP, limits, the operator, and more than one of it.</summary>
public class ServerProgramTests(ServerProgramTests.Running running) : IClassFixture<ServerProgramTests.Running>
{
    const string FormType = "application/x-www-form-urlencoded";

    readonly ServerProcess server = running.Server;

    public sealed class Running : IDisposable
    {
        public ServerProcess Server { get; } = new("--SupportText=Ask <Ann>");

        public void Dispose() => Server.Dispose();
    }

    async Task<HttpResponseMessage> Send(string method, string path, string? type = null, string body = "", string? from = null)
    {
        using var request = new HttpRequestMessage(new(method), new Uri(server.Address, path));
        if (type is not null) request.Content = new StringContent(body, Encoding.UTF8, type);
        if (from is not null) request.Headers.Add("X-Forwarded-For", from);
        request.Headers.ExpectContinue = body.Length > 4 << 20;
        return await ServerProcess.Web.SendAsync(request, TestContext.Current.CancellationToken);
    }

    static Task<string> Body(HttpResponseMessage response) => response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);

    [Fact]
    public async Task ErrorsOfHTTPHaveNoBody()
    {
        const string Boss = "GameService2/BossEventServlet?";
        foreach (var (status, method, path, type, body) in new (int, string, string, string?, string)[]
        {
            (404, "POST", "GameService2/Nothing", FormType, ""), (404, "GET", "EndLessServlet", null, ""), (405, "GET", Boss, null, ""),
            (405, "POST", "GameService2/EndLessServlet", FormType, ""), (415, "POST", Boss, "application/json", "{}"), (415, "POST", Boss, null, ""),
            (400, "POST", Boss, FormType, "userId=a%00b"), (400, "POST", Boss, FormType, new string('&', 5000)), (413, "POST", Boss, FormType, new string('a', (4 << 20) + 1)),
        })
        {
            using var response = await Send(method, path, type, body);
            Assert.Equal((status, ""), ((int)response.StatusCode, await Body(response)));
        }
        foreach (var odd in new[] { "", "=", "userId", "userId=%&%zz=%ff%fe" }) Assert.StartsWith("""{"round":""", await Body(await Send("POST", Boss, FormType, odd)));
    }

    [Fact]
    public async Task FormsAndPagesAreServedAndNothingOfThemIsLogged()
    {
        var ann = await server.NewClient().Linked("Änn & 🦊");
        string data = "a+b c&d=ü" + new string('/', (1 << 20) - 9);
        await ann.Upload("Notes", data);
        Assert.Equal(data, (await ann.Download("Notes")).Text("keyData"));
        await ann.Score(1, 5);
        Assert.Equal("Änn & 🦊", Assert.Single((await ann.Board(1)).Rows("list")).Text("userName"));

        using var support = await Send("GET", $"GameService2/Support.jsp?deviceId={ann.DeviceId}");
        Assert.Equal(("text/plain", "Ask <Ann>"), (support.Content.Headers.ContentType!.MediaType, await Body(support)));
        Assert.Contains("listbonusItem", await Body(await Send("GET", "GameService2/EndLessServlet?")));
        Assert.Equal($"listening on {server.Address}", server.Output + "/"); // and no sockets unless asked for
    }

    [Fact]
    public async Task AnAddressMayAsk600TimesAMinuteAndLogIn30Times()
    {
        async Task<int> Admitted(int times, string servlet, Func<int, string?> from)
        {
            int admitted = 0;
            for (int i = 0; i < times; i++)
                using (var response = await Send("POST", $"GameService2/{servlet}", FormType, from: from(i)))
                    if (response.StatusCode != HttpStatusCode.TooManyRequests) admitted++;
            return admitted;
        }
        Assert.Equal(30, await Admitted(32, "ChallengeDevice", i => $"192.0.2.{i}, 198.51.100.1")); // only the proxy's own entry counts
        Assert.Equal(570, await Admitted(572, "Nothing", _ => "198.51.100.1"));
        Assert.Equal(1, await Admitted(1, "SynFacebookServlet", _ => "198.51.100.2"));
        Assert.Equal(32, await Admitted(32, "ChallengeDevice", _ => null));
    }

    [Fact]
    public async Task TheOperatorLeavesGiftsWhileItRunsAndItDoesNotStartWithoutKeys()
    {
        var ann = server.NewClient();
        Assert.Equal((0, ""), server.Operate("gift", ann.PublicId, "gem=5", "boss=2"));
        Assert.Equal((0, ""), server.Operate("purchase", ann.PublicId, "some.pack"));
        Assert.Equal((5, "some.pack"), ((await ann.Gifts()).Number("gem"), (await ann.LostPurchase()).Text("data")));

        foreach (var (words, complaint) in new[] { ($"gift {ann.PublicId} gem=5 --Database elsewhere", "no database"), ("--SigningKey k", "FormKey is not set") })
        {
            var (code, errors) = server.Operate(words.Split(' '));
            Assert.Equal(1, code);
            Assert.Contains(complaint, errors);
        }
    }

    [Fact]
    public async Task WhatWasAnsweredSurvivesAKill()
    {
        using var own = new ServerProcess();
        var ann = await own.NewClient().Linked("Ann");
        await ann.Upload("Notes", "kept");
        own.Kill();
        own.Start();
        Assert.Equal("kept", (await ann.Download("Notes")).Text("keyData"));
    }

    [Fact]
    public async Task TwoInstancesSharePostgreSQLAndAnswer503WhileItIsAway()
    {
        Assert.SkipUnless(Postgres.IsThere, "PGPORT is not set");
        using var postgres = new Postgres();
        using ServerProcess one = new("--Postgres", postgres.Connection), two = new("--Postgres", postgres.Connection);
        Client here = await one.NewClient().Linked("Ann"), there = two.NewClient();
        there.UserId = here.UserId;
        string match = (await here.Match(100, 100)).Text("matchId");
        await Task.WhenAll(here.Report(match, here.Id), there.Report(match, here.Id));

        postgres.CutConnections();
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await Assert.ThrowsAsync<HttpRequestException>(there.Season)).StatusCode);
        Assert.Equal(30, (await there.Season()).GetProperty("pvpUser").Number("point"));
        Assert.DoesNotContain(here.UserId, two.Output);
    }
}
