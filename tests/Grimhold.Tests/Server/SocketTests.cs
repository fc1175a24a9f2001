/*
 * Drives the game's two socket clients, and bare sockets, against one server process that the
 * tests here share. The constructor points the game at that server and has the newer client's
 * channel add the opponents it is given to a list; the tests then wait with InRealTime until that
 * list, a client's state or the log shows the answer. A team goes to the server by a form, through
 * Ask, before a match is expected to succeed on a socket. The frames are also checked byte by
 * byte, once with a peer that the test plays itself.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Grimhold.Tests.Server;

/// <summary>Tests of the frames, and of both clients against the ports of a real server.</summary>
public class SocketTests : GameTest, IClassFixture<SocketTests.Running>
{
    readonly ServerProcess server;
    readonly List<PvpOpponentDataModel> opponents = [];
    readonly UDPGeneric channel;

    public sealed class Running : IDisposable
    {
        public ServerProcess Server { get; } = new("--SocketPort=0", "--OldSocketPort=0");

        public void Dispose() => Server.Dispose();
    }

    public SocketTests(Running running) : base(boot: false)
    {
        server = running.Server;
        // The address has to be set before the boot, which is why the base is told not to boot.
        // The channel is fetched after it, as getInstance gives null without a world.
        server.PointGameAtIt();
        GameHost.Boot();
        channel = UDPConnection.getInstance()!;
        channel.port = server.PortOf("sockets");
        channel.onRevDataMatching += opponents.Add;
    }

    public override void Dispose()
    {
        channel.disconnectServer();
        base.Dispose();
    }

    static ServerReply Ask(string path, Func<string, Form> form)
    {
        var call = GameServer.Ask(path, form);
        InRealTime(() => call.IsDone);
        return call.Reply!;
    }

    static void SendTeam() =>
        Ask(SaveGameConfig.PVP_FIND_OPPONENT,
            user => Request.PvPMatchingRequest(user, string.Join('#', Enumerable.Range(1, 11).Select(hero => $"{hero}_{hero}")), "90000",
                "200000"));

    /// <summary>
    /// With NoDelay small pieces leave as they are sent instead of being joined, and after 20
    /// seconds a silent server causes an exception, not a hang. The caller disposes of the socket.
    /// </summary>
    static Socket Connect(int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 20_000 };
        socket.Connect(IPAddress.Loopback, port);
        return socket;
    }

    static byte[] Packed(string text) => QuorlClientUtil.GzipCompress(Encoding.UTF8.GetBytes(text));

    [Fact]
    public void TheClientQueuesConnectsAndGetsOpponentsWhoseMatchesCount()
    {
        SendTeam();
        // Both requests wait in the queue, as nothing is connected yet. Once the first opponent
        // has come the line is ready, so the third request leaves the queue empty.
        channel.sendRequest(RequestDataModel.loginData());
        channel.sendRequest(RequestDataModel.matching());
        Assert.Equal((false, 2), (channel.Ready, channel.queueData.Count));
        InRealTime(() => opponents.Count == 1);
        channel.sendRequest(RequestDataModel.matching());
        Assert.Empty(channel.queueData);
        InRealTime(() => opponents.Count == 2);

        Assert.Equal((11, 1), (opponents[1].listHeroModel.Count, opponents[1].GetListReSearchSkillModel().Count));
        Assert.True(Ask(SaveGameConfig.PVP_END_MATCH,
            user => Request.PvpUpdateMatchResult(user, opponents[1].matchId, SaveGameController.PlayerSave.UserId)).IsOk);

        // Without a network the channel is no longer ready, and the request is dropped: the queue
        // stays at 0.
        Network.Pretend = false;
        channel.sendRequest(RequestDataModel.matching());
        Assert.Equal((false, 0), (channel.Ready, channel.queueData.Count));
    }

    [Fact]
    public void TheClientKeepsItsFramesUntilItGetsThroughAndReadsPastNonsense()
    {
        // Bound but not yet listening, the peer holds its port while the first attempt to connect
        // is refused.
        using var peer = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        peer.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        channel.port = ((IPEndPoint)peer.LocalEndPoint!).Port;
        var frame = QuorlClientUtil.packRequest("{}");
        channel.StartSendToServer(frame);
        InRealTime(() => !channel.IsConnecting);

        peer.Listen();
        channel.StartSendToServer(frame);
        Assert.Single(channel.queueData);
        InRealTime(() => channel.Ready);
        using (var line = peer.Accept())
        {
            var received = new byte[2048];
            // The frame was handed over twice but arrives once: the second read finds nothing more
            // and gives up after 10 milliseconds.
            Assert.Equal(frame, received[..QuorlClientUtil.ReceiveData(line, received, 0, received.Length, 20_000)]);
            Assert.Equal("Timeout.",
                Assert.Throws<TimeoutException>(() => QuorlClientUtil.ReceiveData(line, received, 0, received.Length, 10)).Message);

            string record =
                JsonSerializer.Serialize("""{"id":5,"listHeroPlace":[{"place":0,"heroId":1}],"listHeroModel":[{"heroId":1,"level":1}],"listItemModel":[{"itemID":1,"level":1}]}""");
            // A reply's length counts its own two bytes. So 0, 1 is too short even for itself, and
            // 0, 5 announces the three bytes 1, 2, 3, which are no gzip. The next replies unpack,
            // but hold no results, a refusal, an unknown kind, or records that are broken or
            // empty. The last one, though its numbers are texts, gives the one opponent: 5 with
            // m1.
            byte[] replies =
            [
                0, 1, 0, 5, 1, 2, 3, .. Reply("[]"), .. Reply(new string(' ', 2 << 20)),
                .. Reply($$"""{"res":[7,{"0":2,"9":0,"1":{{record}}},"""
                    + $$"""{"0":99,"9":1,"1":{{record}}},{"0":2,"9":1,"1":"{"},{"0":2,"9":1,"1":"{}"}]}"""),
                .. Reply($$"""{"res":[{"0":"2","9":"1","1":{{record}},"8":"m1"}]}"""),
            ];
            line.NoDelay = true;
            // Seven bytes at a time cut through lengths and packed texts, so the client must join
            // a frame from several reads.
            foreach (var piece in replies.Chunk(7)) line.Send(piece);
        }
        InRealTime(() => !channel.Ready);
        Assert.Equal([(5, "m1")], opponents.Select(opponent => (opponent.id, opponent.matchId)));

        World.Now.Exit();
        Assert.Null(UDPConnection.getInstance());

        static byte[] Reply(string text) => [.. QuorlClientUtil.shortToByteArray(Packed(text).Length + 2), .. Packed(text)];
    }

    [Fact]
    public void TheOlderClientIsAnsweredInItsLayoutAndReplacedWhenItsConnectionEnds()
    {
        SendTeam();
        ConcurrentQueue<string> heard = [];
        Log.Sink = heard.Enqueue;
        var client = TCPConnection.getInstance("localhost", server.PortOf("older sockets"))!;
        for (int i = 0; i < 20; i++) client.sendRequest(i == 0 ? RequestDataModel.matching() : RequestDataModel.loginData());
        // A line whose third word is 3 and whose fourth is "of" adds 3, so this waits until the
        // counts come to 20. Fewer than 20 lines then prove that some line stands for several
        // requests.
        InRealTime(() => heard.Sum(line => line.Split(' ') is ["older", _, var count, "of", ..] ? int.Parse(count) : 0) == 20);
        Assert.InRange(heard.Count, 2, 19);
        Assert.Same(client, TCPConnection.getInstance());

        client.sendRequest(new() { ["b"] = new string(' ', 64 << 10) });
        InRealTime(() => client.mStatus == TCPConnection.DIS_CONNECTED);
        var next = TCPConnection.getInstance("localhost", server.PortOf("older sockets"))!;
        InRealTime(() => next.mStatus == TCPConnection.CONNECTED);
        next.disconnectServer();
    }

    [Fact]
    public void TheServerAnswersEachMessageOfFramesThatComeInPieces()
    {
        Ask(SaveGameConfig.PVP_GET_SEASON_INFO, Request.PvpGetSeason);
        using var socket = Connect(channel.port);
        using var stream = new NetworkStream(socket);
        // Five messages and then two give seven replies in the same order, with "9" as 1 for
        // success and 0 for a refusal. The login passes; the rest are refused, among them the
        // matching, which comes before SendTeam. A refused message neither ends the connection nor
        // stops those behind it.
        byte[] frames =
        [
            .. SocketFrame.Request([RequestDataModel.loginData(), With("s", new string('0', 40)),
                With("3", SaveGameController.PlayerSave.UserId), With("0", 9), RequestDataModel.matching()]),
            .. QuorlClientUtil.packRequest("""{"req":[null,{"0":1,"s":7}]}"""),
        ];
        foreach (var piece in frames.Chunk(5)) socket.Send(piece);
        var replies = SocketFrame.Messages(SocketFrame.ReadReply(stream))
            .Concat(SocketFrame.Messages(SocketFrame.ReadReply(stream))).ToList();
        Assert.Equal("""{"0":1,"9":1}""", replies[0].GetRawText());
        Assert.Equal([(1, 0), (1, 0), (9, 0), (2, 0), (0, 0), (1, 0)],
            replies[1..].Select(reply => (reply.Number("0"), reply.Number("9"))));
        Assert.All(replies[1..], reply => Assert.NotEmpty(reply.Text("2")));

        // The largest team fits the kilobyte that other clients read at once.
        SendTeam();
        using var older = Connect(server.PortOf("older sockets"));
        older.Send(SocketFrame.Request([RequestDataModel.matching()]));
        var frame = new byte[2048];
        int length = QuorlClientUtil.ReceiveData(older, frame, 0, frame.Length, 20_000);
        Assert.InRange(length, 300, 1023);
        // The older layout is 0, two bytes of length, 1 and the packed text, and the length counts
        // what follows it. A frame of 515 bytes would begin 0, 2, 0, 1, since 2 * 256 + 0 = 512.
        Assert.Equal((0, length - 3, 1), (frame[0], frame[1] * 256 + frame[2], frame[3]));
        Assert.Equal(1, JsonElement.Parse(QuorlClientUtil.GzipDecompress(frame[4..length])).Rows("res")[0].Number("9"));

        static JsonObject With(string key, JsonNode value)
        {
            var message = RequestDataModel.loginData();
            message[key] = value;
            return message;
        }
    }

    [Fact]
    public void TheServerEndsAConnectionThatSendsNonsense()
    {
        // Besides wrong shapes there are half a surrogate pair, a request of seventeen entries,
        // and a well-formed one with 64 KB of blanks, which gzip makes so small that its size
        // shows only after unpacking.
        string[] texts = ["", "[]", "{}", """{"req":1}""", """{"req":[{"0":1,"s":"\ud800"}]}""",
            $$"""{"req":[{{string.Join(',', new int[17])}}]}""", """{"req":[]}""" + new string(' ', 64 << 10)];
        foreach (var frame in texts.Select(QuorlClientUtil.packRequest).Append([0, 3, 1, 2, 3]))
        {
            using var socket = Connect(channel.port);
            Assert.True(TCPConnection.SocketConnected(socket));
            socket.Send(frame);
            // Receive gives 0 when the other side has closed in order; a reset or a timeout would
            // throw.
            Assert.Equal(0, socket.Receive(new byte[1]));
            Assert.False(TCPConnection.SocketConnected(socket));
        }
        Assert.DoesNotContain("fail", server.Output);
    }

    [Fact]
    public void FramesKeepWithinTheirLengths()
    {
        Assert.Equal([1, 2, 3, 0xff], QuorlClientUtil.intToByteArray(0x010203ff));
        Assert.Equal((65535, -2),
            (QuorlClientUtil.byteArrayToShort([0xff, 0xff]), QuorlClientUtil.byteArrayToInt([0xff, 0xff, 0xff, 0xfe])));
        Assert.Equal("", Encoding.UTF8.GetString(QuorlClientUtil.GzipDecompress(QuorlClientUtil.packRequest("")[2..])));
        Assert.InRange(QuorlClientUtil.packRequest("").Length, 20, 24);
        // Random hex digits hold four bits each, so 200,000 of them pack to no less than about
        // 100,000 bytes, more than the 65,535 that two bytes of length can tell.
        Assert.Throws<ArgumentException>(() => QuorlClientUtil.packRequest(new Random(1).GetHexString(200_000)));

        // The first reply has length 0 and is refused after its three bytes, so the next read
        // begins at the second 9. There the length 3 counts the 0, which stands before plain text,
        // and the two bytes of {}.
        var older = new MemoryStream([9, 0, 0, 9, 0, 3, 0, .. "{}"u8]);
        Assert.Throws<InvalidDataException>(() => SocketFrame.ReadOldReply(older));
        Assert.Equal("{}", SocketFrame.ReadOldReply(older));
    }
}
