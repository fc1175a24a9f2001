/*
 * Asks the embedded server in the test's own process. Ask posts a form through Http, plays one
 * frame and parses the answer; NewClient makes a Client that sends through Ask, and the helpers of
 * Replies read what comes back. Between requests the tests change the surroundings: a restart, the
 * clock, the seed, or the server's file. With boot: false, a test that needs the game booted does
 * so itself.
 */
using System.Text.Json;

namespace Grimhold.Tests.Server;

/// <summary>Tests of the game's own server, asked as the game asks it.</summary>
public class EmbeddedServerTests() : GameTest(boot: false)
{
    static string File => Path.Combine(DataFolder.Root, EmbeddedServer.FileName);

    /// <summary>
    /// Without an id the client is this device's own player, so two clients made this way share one
    /// account, as the script test relies on.
    /// </summary>
    internal static Client NewClient(string? deviceId = null) =>
        new(Ask, EmbeddedServer.SigningKey, EmbeddedServer.FormKey, deviceId ?? Device.Id);

    static Task<JsonElement> Ask(string servlet, (string Name, string Value)[] fields)
    {
        var call = Http.Post($"GameService2/{servlet}?", [.. fields.Select(field => new FormField(field.Name, field.Value))]);
        // In simulated time one frame brings the answer; if it doesn't, Answer is null and the
        // next line fails the test.
        Frame();
        return Task.FromResult(JsonElement.Parse(call.Answer!.Text));
    }

    [Fact]
    public async Task ItOpensAtTheFirstRequestAndKeepsAccountAndCopyOverARestart()
    {
        Assert.False(System.IO.File.Exists(File));
        var player = await NewClient().Linked("Ann");
        await player.Upload("Notes", "kept");
        // The same client goes on without linking again, so account and copy have to come from the
        // file.
        Restart();
        Assert.Equal("kept", (await player.Download("Notes")).Text("keyData"));
    }

    [Fact]
    public void TheFormsOfTheGameAreAcceptedWithoutAnySetting()
    {
        GameHost.Boot();
        var call = GameServer.Ask(SaveGameConfig.PVP_GET_SEASON_INFO, Request.PvpGetSeason);
        Until(() => call.IsDone);
        Assert.Equal(0, call.Reply?.Status);
    }

    [Fact]
    public async Task RivalsFillTheBoardsAndCanBeOvertaken()
    {
        var player = await NewClient().Linked("Ann");
        await player.Score(2, 1);
        var board = await player.Board(2);
        // A score of 1 puts Ann last of 50, behind 49 rivals; 330 then puts her first.
        Assert.Equal(("50", 50), (board.Text("yourRank"), board.Rows("list").Length));
        Assert.All(board.Rows("list")[..49], row => Assert.EndsWith(" [bot]", row.Text("userName")));

        await player.Score(2, 330);
        board = await player.Board(2);
        Assert.Equal(("1", "Ann"), (board.Text("yourRank"), board.Rows("list")[0].Text("userName")));
    }

    [Fact]
    public async Task RivalsInTheBossRoundKeepPaceWithTheFirstDpsByTheClockOfTheGame()
    {
        var player = await NewClient().Linked("Ann");
        Clock.Set(new DateTime(2026, 1, 15, 12, 0, 0, DateTimeKind.Utc).ToLocalTime()); // half of round 2
        async Task<double> Best() => (await player.BossRound()).Rows("topList")[0].Number("damage");

        // Before Ann reports any damage the rivals go by 480,000 / 8 = 60,000, so the best has 150
        // * 40 * 0.5 * 60,000 = 180,000,000. After her two reports the first DPS, 1000, counts and
        // not the later 9000: 3,000,000.
        Assert.Equal(1, await Best() / (150 * 40 * 0.5 * 480_000 / 8), 3);
        await player.BossDamage(2, "10", "1000");
        await player.BossDamage(2, "20", "9000");
        Assert.Equal(1, await Best() / (150 * 40 * 0.5 * 1000), 3);
        Assert.Equal(50, (await player.BossRound()).Number("rank"));
    }

    [Fact]
    public async Task TheSeedOfTheGameDecidesTheOpponent()
    {
        async Task<string> Opponent(int seed)
        {
            // A fresh home, and a seed set only after linking, keep earlier runs out of the draw.
            // The match id is cut out of what is compared.
            TestHome.Fresh();
            var player = await NewClient().Linked("Ann");
            Rand.Seed(seed);
            var match = await player.Match(20_000, 60_000);
            return match.Text("data").Replace(match.Text("matchId"), "");
        }
        Assert.Equal(await Opponent(3), await Opponent(3));
        Assert.NotEqual(await Opponent(3), await Opponent(4));
    }

    [Fact]
    public async Task ScriptsLeaveGiftsAndLostPurchases()
    {
        Do("gift gem=5 boss=2", "lost grimhold.pack500");
        var gifts = await NewClient().Gifts();
        Assert.Equal((5, 2), (gifts.Number("gem"), gifts.Number("boss")));
        Assert.Equal("grimhold.pack500", (await NewClient().LostPurchase()).Text("data"));
    }

    [Fact]
    public async Task ADamagedFileIsSetAside()
    {
        System.IO.File.WriteAllText(File, new string('x', 5000));
        Assert.Equal(1, (await NewClient().Link("Ann")).Number("userNew"));
        // The new file takes Ann as a new player, and the old one keeps its 5000 bytes under
        // another name.
        Assert.Equal(5000, new FileInfo(Assert.Single(Directory.GetFiles(DataFolder.Root, "server.damaged-*"))).Length);
    }

    /// <summary>On a full disk, or one that is pulled out, the system ends a program that touches a mapped file.</summary>
    [Fact]
    public async Task NoFileIsMappedIntoMemory()
    {
        var player = await NewClient().Linked("Ann");
        await player.Upload("Notes", "kept");
        Assert.Equal("kept", (await player.Download("Notes")).Text("keyData"));
        // SQLite makes a -shm file when programs share the index of a write-ahead log through
        // mapped memory. On Linux, /proc/self/maps lists what this process has mapped.
        Assert.False(System.IO.File.Exists(File + "-shm"));
        if (OperatingSystem.IsLinux()) Assert.DoesNotContain(File, System.IO.File.ReadAllText("/proc/self/maps"));
    }

    /// <summary>An empty file would know neither account nor session, and what goes into the old one would be lost.</summary>
    [Fact]
    public async Task WhileItsFileIsAwayItDoesNotAnswerAndThenItKnowsAll()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "open files can't be moved there");
        var player = await NewClient().Linked("Ann");
        await player.Upload("Notes", "old");
        string home = DataFolder.Root, away = home + ".away";
        Directory.Move(home, away);
        for (int i = 0; i < 2; i++)
        {
            var call = Http.Get("GameService2/BossEventServlet?");
            Frame();
            Assert.Null(call.Answer);
        }
        Assert.False(Directory.Exists(home));
        Directory.Move(away, home);
        Assert.Equal("old", (await player.Download("Notes")).Text("keyData"));
        await player.Upload("Notes", "new");
        // After the restart the copy is read from the file, so the upload must have reached the
        // one that was moved back.
        Restart();
        Assert.Equal("new", (await player.Download("Notes")).Text("keyData"));
    }

    [Fact]
    public void InRealTimeNoFrameWaitsForAnAnswerAndRequestsKeepTheirOrder()
    {
        World.Restart(simulated: false);
        using var go = new ManualResetEventSlim();
        int answered = 0;
        // If a frame waited for the slow answer, go.Set would come too late and the wait would end
        // after 5 seconds with the wrong text. The counter shows the order: next gets "2" only
        // when slow was answered first.
        Http.LocalServer = (path, _) => new(200, path == "slow" && !go.Wait(5000) ? "a frame has waited" : $"{++answered}");
        HttpCall slow = Http.Get("slow"), next = Http.Get("next");
        Play(0.1);
        Assert.False(slow.IsDone || next.IsDone);
        go.Set();
        InRealTime(() => next.IsDone);
        Assert.Equal(("1", "2"), (slow.Answer?.Text, next.Answer?.Text));
    }
}
