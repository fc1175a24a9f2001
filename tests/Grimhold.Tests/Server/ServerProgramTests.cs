/*
 * Starts real server processes and tests them from outside: over HTTP with Send and Client, with
 * half-finished requests on raw sockets from Begin, through the operator's command line, and as a
 * second program on the database. Running holds two servers for the whole class, one without
 * limits and one that counts requests and new players. They keep accounts, counters and log from
 * test to test, so a test must neither make the unlimited one log nor put scores on its board 1.
 * Tests that stall, starve, kill or damage a server start their own.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using Dapper;

namespace Grimhold.Tests.Server;

/// <summary>Tests of what the program adds to the rules: HTTP, limits, the operator, and more than one of it.</summary>
public class ServerProgramTests(ServerProgramTests.Running running) : IClassFixture<ServerProgramTests.Running>
{
    const string FormType = "application/x-www-form-urlencoded";

    readonly ServerProcess server = running.Server, counting = running.Counting;

    public sealed class Running : IDisposable
    {
        /// <summary>
        /// ServerProcess puts --Requests=0 and --NewPlayers=0 before these options, so this one
        /// counts nothing, while for the second the later values hold.
        /// </summary>
        public ServerProcess Server { get; } = new("--SupportText=Ask <Ann>");
        public ServerProcess Counting { get; } = new("--Requests=600", "--NewPlayers=3");

        public void Dispose()
        {
            Server.Dispose();
            Counting.Dispose();
        }
    }

    Task<HttpResponseMessage> Send(string method, string path, string? type = null, string body = "") =>
        Send(server, method, path, type, body);

    /// <summary>
    /// A null type sends no content at all, and the body is then ignored. The from address goes out
    /// as the header that a proxy would write.
    /// </summary>
    static async Task<HttpResponseMessage> Send(
        ServerProcess server, string method, string path, string? type, string body, string? from = null)
    {
        using var request = new HttpRequestMessage(new(method), new Uri(server.Address, path));
        if (type is not null) request.Content = new StringContent(body, Encoding.UTF8, type);
        if (from is not null) request.Headers.Add("X-Forwarded-For", from);
        // Above 4 MiB (4,194,304 characters) the client asks before it sends the body. Otherwise
        // the server could refuse and close while the body is still under way, and the client
        // would report a broken connection instead of the 413.
        request.Headers.ExpectContinue = body.Length > 4 << 20;
        return await ServerProcess.Web.SendAsync(request, TestContext.Current.CancellationToken);
    }

    static Task<string> Body(HttpResponseMessage response) => response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);

    [Fact]
    public async Task ErrorsOfHTTPHaveNoBody()
    {
        const string Boss = "GameService2/BossEventServlet?";
        // Each row is the expected status and the request that earns it. EndLessServlet is read
        // with GET and the boss servlet with POST, so the other method gives 405. The form a%00b
        // decodes to a text with a NUL character, and the last body is one byte over 4 MiB.
        foreach (var (status, method, path, type, body) in new (int, string, string, string?, string)[]
        {
            (404, "POST", "GameService2/Nothing", FormType, ""), (404, "GET", "EndLessServlet", null, ""), (405, "GET", Boss, null, ""),
            (405, "POST", "GameService2/EndLessServlet", FormType, ""), (415, "POST", Boss, "application/json", "{}"),
            (415, "POST", Boss, null, ""),
            (400, "POST", Boss, FormType, "userId=a%00b"), (400, "POST", Boss, FormType, new string('&', 5000)),
            (413, "POST", Boss, FormType, new string('a', (4 << 20) + 1)),
        })
        {
            using var response = await Send(method, path, type, body);
            Assert.Equal((status, ""), ((int)response.StatusCode, await Body(response)));
        }
        // Empty, nameless or wrongly escaped fields are no error of HTTP: the servlet still
        // answers with its usual JSON.
        foreach (var odd in new[] { "", "=", "userId", "userId=%&%zz=%ff%fe" })
            Assert.StartsWith("""{"round":""", await Body(await Send("POST", Boss, FormType, odd)));
    }

    [Fact]
    public async Task FormsAndPagesAreServedAndNothingOfThemIsLogged()
    {
        var ann = await server.NewClient().Linked("Änn & 🦊");
        // The nine characters in front include some that a form must escape and one that takes two
        // bytes in UTF-8; slashes fill the text up to 1 << 20 = 1,048,576 characters.
        string data = "a+b c&d=ü" + new string('/', (1 << 20) - 9);
        await ann.Upload("Notes", data);
        Assert.Equal(data, (await ann.Download("Notes")).Text("keyData"));
        await ann.Score(1, 5);
        // Single holds only while no other test scores on board 1 of the shared server.
        Assert.Equal("Änn & 🦊", Assert.Single((await ann.Board(1)).Rows("list")).Text("userName"));

        using var support = await Send("GET", $"GameService2/Support.jsp?deviceId={ann.DeviceId}");
        Assert.Equal(("text/plain", "Ask <Ann>"), (support.Content.Headers.ContentType!.MediaType, await Body(support)));
        Assert.Contains("listbonusItem", await Body(await Send("GET", "GameService2/EndLessServlet?")));
        // Address ends with a slash and the logged line does not, hence the one added here. Any
        // further line in the log, from whichever test, breaks the equality.
        Assert.Equal($"listening on {server.Address}", server.Output + "/"); // and no sockets unless asked for
    }

    /// <summary>
    /// In the first case 100 bytes are promised and only "userId" comes. In the second the text
    /// after the blank line is a chunk size too large for a signed 64-bit number.
    /// </summary>
    [Theory]
    [InlineData("Content-Length: 100")]
    [InlineData("Transfer-Encoding: chunked\r\n\r\nFFFFFFFFFFFFFFFFF")]
    public async Task ALineThatBreaksInTheMiddleOfAFormIsNotLogged(string rest)
    {
        using var own = new ServerProcess();
        for (int i = 0; i < 5; i++)
            using (var player = await Begin(own,
                $"POST /GameService2/BossEventServlet? HTTP/1.1\r\nHost: any\r\nContent-Type: {FormType}\r\n{rest}\r\n\r\nuserId"))
            {
                await Task.Delay(100, TestContext.Current.CancellationToken); // until it reads
                // Lingering for zero seconds makes Dispose reset the connection instead of closing
                // it in order, so the server's read fails in the middle of the form.
                player.LingerState = new(true, 0);
            }
        Assert.Equal(0, (await own.NewClient().Link("Ann")).Status());
        Assert.Equal($"listening on {own.Address}", own.Output + "/");
    }

    /// <summary>
    /// The {0} becomes the number of the request, so the sender seems to change while the part that
    /// counts stays: the last address in the list, or the first four groups of an IPv6 address.
    /// Each case has addresses of its own, because all of them spend the allowances of the same
    /// server.
    /// </summary>
    [Theory]
    [InlineData("192.0.2.{0}, 198.51.100.1", "198.51.100.2")] // only what the proxy itself has written counts
    [InlineData("2001:db8:0:1::{0}", "2001:db8:0:2::1")]
    [InlineData("[2001:db8:0:3::{0}]:443", "2001:db8:0:4::1")]
    [InlineData(null, "198.51.100.3")] // a proxy that names nobody
    public async Task AnAddressMayAsk600TimesAMinuteLogIn30TimesAndBringSomeNewPlayersADay(string? address, string other)
    {
        static string? Nth(string? from, int n) => from is null ? null : string.Format(from, n);
        async Task<int> Admitted(int times, string servlet, string? from)
        {
            int admitted = 0;
            // Anything but 429 counts as admitted, also the 404 for the servlet "Nothing": the
            // limit applies before the path is known to be wrong.
            for (int i = 0; i < times; i++)
                using (var response = await Send(counting, "POST", $"GameService2/{servlet}", FormType, "", Nth(from, i)))
                    if (response.StatusCode != HttpStatusCode.TooManyRequests) admitted++;
            return admitted;
        }
        async Task<int> Brought(int times, string? from)
        {
            int brought = 0;
            // A refused login brings nobody and the loop goes on; any other failure ends the test.
            for (int i = 0; i < times; i++)
                try { brought += (int)(await counting.NewClient(Nth(from, i)).LoginAsDevice()).Number("userNew"); }
                catch (HttpRequestException refused) when (refused.StatusCode == HttpStatusCode.TooManyRequests) { }
            return brought;
        }
        var known = await counting.NewClient(other).Linked("Ann");
        Assert.Equal((3, 3), (await Brought(5, address), await Brought(5, other))); // a linked name is no other player
        // Ann's name is known already, so she gets in although her address has used up its new
        // players.
        await known.Linked("Ann");
        // The five logins in Brought, two of them refused as new players, leave 30 - 5 = 25 of the
        // 27 tried here. Those 30 also count as requests, but the two beyond the login limit
        // don't: 600 - 30 = 570 of the 572. All this has to happen within the same minute.
        Assert.Equal((25, 570), (await Admitted(27, "ChallengeDevice", address), await Admitted(572, "Nothing", address)));
        Assert.Equal(1, await Admitted(1, "Nothing", other));
        // Each limit is named in one line of the log for the server's whole life, however many
        // cases have run into it.
        foreach (var told in new[] { "--Requests", "--NewPlayers" })
            Assert.Single(counting.Output.Split('\n'), line => line.Contains(told));
    }

    [Fact]
    public async Task OthersAreServedBeside2000StalledConnectionsAnd150StalledBodies()
    {
        const int Body = 4 << 20;
        using var own = new ServerProcess();
        List<Socket> stalled = [];
        try
        {
            const string Line = "POST /GameService2/BossEventServlet? HTTP/1.1\r\n";
            // The body lacks its last byte, so the server has to hold nearly 4 MiB and wait. The
            // 150 of them together come to about 600 MiB, the most that the process may occupy
            // below.
            string head = $"{Line}Host: any\r\nContent-Type: {FormType}\r\nContent-Length: {Body}\r\n\r\n", body = new('a', Body - 1);
            // These stop after the request line, before any header. They take the places 0 to
            // 1999, so stalled[2000] is the first one with a body.
            for (int i = 0; i < 2000; i++) stalled.Add(await Begin(own, Line));
            for (int i = 0; i < 150; i++) stalled.Add(await Begin(own, head + body));

            // The clock starts after the stalled connections are made, so only Ann's own requests
            // are timed.
            var clock = Stopwatch.StartNew();
            var ann = await own.NewClient().Linked("Ann");
            string data = new('x', 1 << 20);
            await ann.Upload("Notes", data);
            Assert.Equal(data, (await ann.Download("Notes")).Text("keyData"));
            Assert.InRange(clock.Elapsed.TotalSeconds, 0, 5);
            Assert.InRange(own.Memory >> 20, 0, 600);

            // The first was given up for the last, which may still end.
            Assert.StartsWith("HTTP/1.1 408", await Answer(stalled[2000]));
            // The missing byte completes the newest form, which must have been kept while the
            // oldest was given up.
            await stalled[^1].SendAsync("a"u8.ToArray());
            Assert.StartsWith("HTTP/1.1 200", await Answer(stalled[^1]));
        }
        finally { stalled.ForEach(socket => socket.Dispose()); }

        static async Task<string> Answer(Socket socket)
        {
            var answer = new byte[1000];
            return Encoding.ASCII.GetString(answer, 0, await socket.ReceiveAsync(answer).WaitAsync(TimeSpan.FromSeconds(20)));
        }
    }

    [Fact]
    public async Task ASmallServerStands400PlayersWhoNeverReadItsAnswers()
    {
        // The 400 unread answers of 1 MiB each are 400 MiB of text even without copies or buffers,
        // and the heap may not grow beyond 600 MiB.
        using var own = new ServerProcess(megabytes: 600);
        var ann = await own.NewClient().Linked("Ann");
        string data = new('x', 1 << 20), question = ann.DownloadForm("Notes");
        await ann.Upload("Notes", data);
        List<Socket> deaf = [];
        try
        {
            for (int i = 0; i < 400; i++)
                deaf.Add(await Begin(own, $"POST /GameService2/GetConfigServlet? HTTP/1.1\r\nHost: any\r\nContent-Type: {FormType}\r\n"
                    + $"Content-Length: {question.Length}\r\n\r\n{question}"));
            var clock = Stopwatch.StartNew();
            Assert.Equal(0, (await ann.Score(1, 5)).Status());
            Assert.InRange(clock.Elapsed.TotalSeconds, 0, 5);
            string? received = null;
            // Only statuses from 408 upwards are tried again, such as 429 or 503. An error like
            // 400, or a failure without a status, leaves the loop and fails the test.
            while (received is null) // on a busy machine her turn may not come in time; games ask again, too
                try { received = (await ann.Download("Notes")).Text("keyData"); }
                catch (HttpRequestException late) when (late.StatusCode >= HttpStatusCode.RequestTimeout) { }
            Assert.Equal(data, received);
            Assert.DoesNotContain("OutOfMemory", own.Output);
        }
        finally { deaf.ForEach(socket => socket.Dispose()); }
    }

    [Fact]
    public async Task ASmallServerStandsTheLargeFormsOf400Strangers()
    {
        using var own = new ServerProcess(megabytes: 384); // as .NET takes of 512
        // Exactly 4 MiB is the largest body that isn't refused for its size. All 400 senders share
        // this array, but to the server they are 1600 MiB against a heap of 384.
        var form = Encoding.ASCII.GetBytes(new string('a', 4 << 20));
        await Task.WhenAll(Enumerable.Range(0, 400).Select(_ => Send()));
        Assert.Equal(0, (await own.NewClient().Link("Ann")).Status());
        Assert.Equal($"listening on {own.Address}", own.Output + "/");

        async Task Send()
        {
            using var content = new ByteArrayContent(form) { Headers = { ContentType = new(FormType) } };
            try { (await ServerProcess.Web.PostAsync(new Uri(own.Address, "GameService2/BossEventServlet"), content)).Dispose(); }
            catch (HttpRequestException) { } // the oldest are given up
        }
    }

    /// <summary>Opens a connection that has sent so much and then neither sends nor reads.</summary>
    static async Task<Socket> Begin(ServerProcess server, string request)
    {
        // With a small receive buffer the unread answer can't disappear into this side's system,
        // so the server is left holding it.
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 4096 };
        await socket.ConnectAsync(IPAddress.Loopback, server.Address.Port, TestContext.Current.CancellationToken);
        var bytes = Encoding.ASCII.GetBytes(request);
        // A socket may take only part of the bytes at once, so this goes on until all are sent.
        for (int sent = 0; sent < bytes.Length;)
            sent += await socket.SendAsync(bytes.AsMemory(sent), TestContext.Current.CancellationToken);
        return socket;
    }

    [Fact]
    public async Task AFailingDatabaseIsLoggedOnceAndItsFileIsForTheOperatorAlone()
    {
        using var own = new ServerProcess();
        var ann = await own.NewClient().Linked("Ann");
        // Only the scores are broken: each of the five attempts gets 503, while the upload after
        // them still works.
        own.ChangeDatabase("drop table score");
        for (int i = 0; i < 5; i++)
        {
            var failure = await Assert.ThrowsAsync<HttpRequestException>(() => ann.Score(1, 5));
            Assert.Equal(HttpStatusCode.ServiceUnavailable, failure.StatusCode);
        }
        Assert.Equal(0, (await ann.Upload("Notes", "x")).Status());
        Assert.Single(own.Output.Split('\n'), line => line.Contains("the database failed"));
        if (OperatingSystem.IsWindows()) return;
        // DatabaseFiles also matches what SQLite lays beside the database, such as its log, and
        // those files must be closed to others too.
        foreach (var file in own.DatabaseFiles) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task WhileAnotherProgramLocksTheDatabaseBoardsAreReadAndWritersWait()
    {
        using var own = new ServerProcess();
        var ann = await own.NewClient().Linked("Ann");
        Task<JsonElement>[] scores;
        // In SQLite "begin immediate" takes the write lock at once. Disposing of the connection
        // rolls back and lets the 50 writers go on.
        using (own.BesideIt("begin immediate"))
        {
            // The spread into an array starts all 50 requests now; a lazy sequence would send them
            // only when it is read.
            scores = [.. Enumerable.Range(1, 50).Select(score => ann.Score(1, score))];
            await Task.Delay(500, TestContext.Current.CancellationToken); // until all of them wait
            var board = ann.Board(1).WaitAsync(TimeSpan.FromSeconds(20), TestContext.Current.CancellationToken);
            Assert.Equal(0, (await board).Status());
            Assert.DoesNotContain(scores, score => score.IsCompleted);
        }
        Assert.All(await Task.WhenAll(scores), answer => Assert.Equal(0, answer.Status()));
    }

    [Fact]
    public async Task AScoreThatWaitsWhileItsPlayerIsDeletedComesOnNoBoard()
    {
        using var own = new ServerProcess();
        var ann = await own.NewClient().Linked("Ann");
        var eve = await own.NewClient().Linked("Eve");
        Task<JsonElement> score;
        using (var command = own.BesideIt("begin immediate"))
        {
            // The deletion isn't committed yet, so Eve's request can still find her session. By
            // the time the score may be written, her account is gone.
            command.Execute("delete from session where account = @Id; delete from account where id = @Id", new { eve.Id });
            score = eve.Score(1, 9);
            await Task.Delay(500, TestContext.Current.CancellationToken); // until it waits
            command.Execute("commit");
        }
        await score;
        await ann.Score(1, 5);
        // A leftover score of 9 would put Eve first and Ann, with 5, second.
        Assert.Equal("1", (await ann.Board(1)).Text("yourRank"));
    }

    [Fact]
    public async Task TheOperatorLeavesGiftsWhileItRunsAndItDoesNotStartWithoutKeys()
    {
        var ann = server.NewClient();
        Assert.Equal((0, ""), server.Operate("gift", ann.PublicId, "gem=5", "boss=2"));
        Assert.Equal((0, ""), server.Operate("purchase", ann.PublicId, "grimhold.pack500"));
        Assert.Equal((5, "grimhold.pack500"), ((await ann.Gifts()).Number("gem"), (await ann.LostPurchase()).Text("data")));

        // After "--" a word that begins with dashes is a name to look for and no option.
        Assert.Equal((0, ""), server.Operate("find", "--", "--Ann"));

        string notes = Path.Combine(server.Folder, "notes.txt");
        File.WriteAllText(notes, "no database");
        var rights = new FileInfo(notes).UnixFileMode;
        const string Keys = "--SigningKey 0123456789abcdef --FormKey 0123456789abcdef";
        (string Words, string Complaint)[] mistakes =
        [
            ($"gift {ann.PublicId} gem=5 --Database elsewhere", "no database"), ($"purchase {ann.PublicId} some.pack", "no product"),
            ("bar 77", "no account"),
            ("--SigningKey 0123456789abcdef", "FormKey is not set"), ("--SigningKey k", "SigningKey is too short"),
            ($"{Keys} --Urls http://127.0.0.1:80a", "port from 0"), ($"{Keys} --Urls http://[::1]:99999", "port from 0"),
            ($"{Keys} --Urls http://example.org:0", "no name but localhost"),
            ($"{Keys} --Database notes.txt", "notes.txt can't be used"),
        ];
        foreach (var (words, complaint) in mistakes)
        {
            var (code, errors) = server.Operate(words.Split(' '));
            Assert.Equal(1, code);
            Assert.Contains(complaint, errors);
        }
        Assert.Equal(rights, new FileInfo(notes).UnixFileMode); // others may still read what is no database
        if (!OperatingSystem.IsLinux()) return;
        Assert.Contains("no ordinary file", server.Operate([.. Keys.Split(' '), "--Database", "/dev/null"]).Errors);
    }

    [Fact]
    public async Task WhatWasAnsweredSurvivesAKillAlsoAfterABackup()
    {
        using var own = new ServerProcess();
        // Opening and closing the database from outside does what a backup does. If the server
        // didn't have the file open by then, this program would be the last to close it.
        own.ChangeDatabase("select * from account"); // the last program to close a database deletes its log
        var ann = await own.NewClient().Linked("Ann");
        await ann.Upload("Notes", "kept");
        own.Kill();
        // Start uses the port of the first start again, and Ann's client goes on without linking
        // anew.
        own.Start();
        Assert.Equal("kept", (await ann.Download("Notes")).Text("keyData"));
    }

    [Fact]
    public async Task AFullBtrfsRefusesWhatItCantHoldAndEndsNoServer()
    {
        using var disk = SmallBtrfs.Mount();
        Assert.SkipWhen(disk is null, "only root can mount a small btrfs, with btrfs-progs and Linux 6.16");
        string file = Path.Combine(disk.Folder, "server.sqlite"), filling = Path.Combine(disk.Folder, "filling");
        // The database lies on the small disk and not in the server's own folder, so it outlives
        // this server, whose folder is deleted.
        using (var old = new ServerProcess("--Database", file)) await old.NewClient().LoginAsDevice(); // is killed, and leaves its files
        using var own = new ServerProcess("--Database", file);
        var ann = await own.NewClient().Linked("Ann");
        await ann.Upload("Notes", "kept");
        disk.Fill(filling);

        for (int i = 0; i < 5; i++)
        {
            // Each refused upload must leave the earlier copy readable, and the server must still
            // be there for the next round.
            await Assert.ThrowsAsync<HttpRequestException>(() => ann.Upload("Notes", new string('x', 1 << 20)));
            Assert.Equal("kept", (await ann.Download("Notes")).Text("keyData"));
        }
        File.Delete(filling);
        disk.Settle();
        // The same process has to write again once there is room, without a restart.
        Assert.Equal(0, (await ann.Upload("Notes", "new")).Status());
    }

    [Theory]
    [InlineData("0")]
    [InlineData("2000000000")]
    public async Task ALimitOfNoDaysOrOfMillionsDeletesNobody(string days)
    {
        using var own = new ServerProcess($"--UnusedDays={days}", "--Requests=2147483647");
        var ann = own.NewClient();
        await ann.LoginAsDevice();
        own.Kill();
        own.Start();
        await Task.Delay(500, TestContext.Current.CancellationToken); // it deletes beside its work
        // Zero means that the login found the old account and did not make a new one.
        Assert.Equal(0, (await ann.LoginAsDevice()).Number("userNew"));
        Assert.DoesNotContain("deleted", own.Output);
    }

    [Fact]
    public async Task TwoInstancesSharePostgreSQLAndAnswer503WhileItIsAway()
    {
        Assert.SkipUnless(Postgres.IsThere, "PGPORT is not set");
        using var postgres = new Postgres();
        using ServerProcess one = new("--Postgres", postgres.Connection), two = new("--Postgres", postgres.Connection);
        Client here = await one.NewClient().Linked("Ann"), there = two.NewClient();
        // Both clients now act for the same account, each through its own instance.
        there.UserId = here.UserId;
        string match = (await here.Match(100, 100)).Text("matchId");
        // Both instances receive the same result at the same time, and the season below must show
        // 30 points after the two reports.
        await Task.WhenAll(here.Report(match, here.Id), there.Report(match, here.Id));

        postgres.CutConnections();
        // The first request meets a dead connection and gets 503; the next one must succeed
        // without a restart of the server.
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await Assert.ThrowsAsync<HttpRequestException>(there.Season)).StatusCode);
        Assert.Equal(30, (await there.Season()).GetProperty("pvpUser").Number("point"));
        // The failure may be logged, but not with the id of the player whose request it was.
        Assert.DoesNotContain(here.UserId, two.Output);
    }
}
