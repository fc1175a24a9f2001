/*
 * Checks what the game's client sends to its server and what it makes of the replies, with no
 * network in between. The constructor puts a handler in Http.LocalServer that notes each request
 * in asked and returns the next entry of answers, so a test queues its replies before it lets a
 * call run and then waits for it with Await. SetConfig and GetConfig get fixed replies and touch
 * neither collection. Dispose gives the handler back, because it is static and outlives the test.
 */
using System.Security.Cryptography;
using System.Text;

namespace Grimhold.Tests;

/// <summary>Tests of the client's side of the talk, against a server that says what the test wants.</summary>
public class GameServerTests : GameTest
{
    /// <summary>
    /// Field initialisers run before the constructors, so this holds the handler from before the
    /// test.
    /// </summary>
    readonly Func<string, IReadOnlyList<FormField>, HttpAnswer?>? own = Http.LocalServer;
    readonly Queue<HttpAnswer?> answers = [];
    readonly List<string> asked = [];

    public GameServerTests() => Http.LocalServer = (path, fields) =>
    {
        // After a login the save goes up.
        if (path.Contains("SetConfig")) return new(200, """{"status":0}""");
        if (path.Contains("GetConfig")) return new(200, """{"status":4}""");
        // Notes the first part of the path and the user, as in "PvpGetSeasonServlet 7-a". A form
        // without a userId leaves the bare name, as Trim takes the space away.
        asked.Add($"{path.Split('/', '?')[1]} {fields.FirstOrDefault(field => field.Name == "userId").Value}".Trim());
        return answers.Dequeue();
    };

    public override void Dispose()
    {
        Http.LocalServer = own;
        base.Dispose();
    }

    void Answer(params string[] texts) => Array.ForEach(texts, text => answers.Enqueue(new(200, text)));

    static string Session(string key) => $$"""{"status":0,"userId":"7-{{key}}","sessionKey":"{{key}}"}""";

    ServerReply? Await(ServerCall call)
    {
        Until(() => call.IsDone, 1);
        return call.Reply;
    }

    /// <summary>
    /// Hands over the method that builds the form and not a finished form, so that the user's id
    /// can be filled in after the login, and anew after a second one.
    /// </summary>
    static ServerCall AskSeason() => GameServer.Ask(SaveGameConfig.PVP_GET_SEASON_INFO, Request.PvpGetSeason);

    [Fact]
    public void FormsHaveTheirFieldsInOrderAndAreSigned()
    {
        // The signed text does not follow the order of the fields: SetConfig sends user, key and
        // data but signs key, data, user and time. The login signs its token alone. 1L << 40 is
        // 1099511627776, too much for an int.
        const string Time = "20260503142500";
        var (id, version) = (Device.Id, GameVersion.Number);
        (Form Form, string Fields, string Signed)[] forms =
        [
            (Request.Login("t", "Bram", 1), $"fbToken=t group=3 deviceName=Bram deviceType=1 deviceToken={id} version={version}", "t"),
            (Request.ChallengeServer(1), $"deviceName={Device.Name} deviceType=1 deviceToken={id} version={version} group=3", id),
            (Request.GetConfig("u", "k"), $"userId=u keyName=k sessionKey={Time}", $"k{Time}"),
            (Request.SetConfig("u", "k", "d"), $"userId=u keyName=k keyData=d sessionKey={Time}", $"kdu{Time}"),
            (Request.GetTopUser("", 2), $"userId=-1 deviceType=1 type=2 sessionKey={Time}", $"2{Time}"),
            (Request.SendTopUser("u", 3, 1L << 40), $"userId=u sessionKey={Time} type=3 point=1099511627776", $"31099511627776u{Time}"),
            (Request.PvPMatchingRequest("u", "t", "5", "6"),
                $"deviceType=1 userId=u version={version} date={Time} team=t team_dps=5 team_hp=6 cheat=0", $"u{version}{Time}"),
            (Request.PvpGetSeason("u"), $"deviceType=1 userId=u version={version} date={Time} cheat=0", $"u{version}{Time}"),
            (Request.PvpUpdateMatchResult("u", "m", "w"), $"deviceType=1 version={version} date={Time} userId=u matchId=m win=w",
                $"umw{Time}"),
        ];
        foreach (var (form, fields, signed) in forms)
        {
            var mac = Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(ServiceSettings.GetInstance().SigningKey + signed)));
            Assert.Equal($"{fields} mac={mac}",
                string.Join(' ', Request.BuildHttpForm(form).Select(field => $"{field.Name}={field.Value}")));
        }
    }

    [Fact]
    public void RequestsShareOneLoginAndAForgottenSessionIsOpenedOnceMore()
    {
        Answer(Session("a"), """{"status":0}""", """{"status":0}""");
        var (first, second) = (AskSeason(), AskSeason());
        Assert.True(Await(first)!.IsOk && Await(second)!.IsOk);
        // Status 99 makes the client log in again and repeat the request under the new id. The
        // second 99 goes to the caller, so there is no third try.
        Answer("""{"status":99}""", Session("b"), """{"status":99}""");
        Assert.Equal(99, Await(AskSeason())!.Status);
        Assert.Equal(["ChallengeDevice", "PvpGetSeasonServlet 7-a", "PvpGetSeasonServlet 7-a", "PvpGetSeasonServlet 7-a", "ChallengeDevice",
            "PvpGetSeasonServlet 7-b"], asked);
        Assert.Equal(("7", 0), (SaveGameController.PlayerSave.UserId, Save.playerSaveLoginDBModel!.login));
    }

    [Theory]
    [InlineData(503, """{"status":0}""")]
    [InlineData(200, "<html>")]
    [InlineData(200, "[0]")]
    [InlineData(200, "")]
    public void ErrorsAndNonsenseCountAsNoConnection(int status, string body)
    {
        answers.Enqueue(new(status, body));
        Assert.Null(Await(GameServer.Get(SaveGameConfig.ENDLESS_CONFIG)));
    }

    [Fact]
    public void WhatIsOfTheWrongKindOrSizeReadsAsNoneAndNamesLoseTheirMarkup()
    {
        var reply = ServerReply.Parse(Encoding.UTF8.GetBytes($$"""
            {"status":"0","big":1e30,"name":" <size=900>Bram\n\u202e ","half":"\ud800","long":"{{new string('x', 300)}}","list":[1,{},{}],"record":{"packID":"x"} }
            """))!;
        // A status in quotes still counts, but 1e30 fits no whole number. The name loses its angle
        // brackets, line break, direction mark and outer spaces. Half a surrogate pair and a text
        // of 300 characters both read as null.
        Assert.Equal((true, null, "size=900Bram", null, null),
            (reply.IsOk, reply.Whole("big"), reply.Name("name"), reply.Text("half"), reply.Text("long")));
        Assert.Equal((1, null, null), (reply.List("list", 1)!.Count, reply.List("name", 1), reply.Read<InAppModel>("record")));
    }

    [Fact]
    public void AnAnswerForASaveThatIsGoneIsDropped()
    {
        Answer("""{"status":0}""");
        var call = GameServer.Get(SaveGameConfig.ENDLESS_CONFIG).Then(_ => Assert.Fail("it was told"));
        // The save goes while the call is still under way, so its answer must reach neither the
        // callback nor the reply.
        Stores.Forget();
        Assert.Null(Await(call));
    }

    [Theory]
    [InlineData("""{"address":"example.org/game","signingKey":"a","formKey":"b"}""", "https://example.org/game/")]
    [InlineData("""{"address":"http://127.0.0.1:8080/","signingKey":"a","formKey":"b"}""", "http://127.0.0.1:8080/")]
    [InlineData("""{"address":"example.org"}""", null)]
    [InlineData("""{"address":"file:///tmp","signingKey":"a","formKey":"b"}""", null)]
    [InlineData("""{"signingKey": secret}""", null)]
    public void FaultySettingsMeanNoConnectionAndNotTheGamesOwnServer(string json, string? address)
    {
        File.WriteAllText(DataFolder.PathOf("services.json"), json);
        ServiceSettings.Forget();
        Network.Pretend = true;
        Assert.Equal((address, address is not null),
            (ServiceSettings.GetInstance().Address?.ToString(), OstrelHelper.checkInternetAvail()));
        if (address is null) Assert.Null(Await(AskSeason()));
        Assert.Empty(asked);
        // The word stands in the last row's broken JSON: a complaint about the file must not quote
        // it.
        Assert.DoesNotContain(log, line => line.Contains("secret"));
    }

    [Theory]
    [InlineData("127.0.0.1", true)] // as near as a machine in the same room, also where no way leads out
    [InlineData("255.255.255.255", false)]
    public void AServerThatIsANumberNeedsAWayToItselfAlone(string host, bool isThere) => Assert.Equal(isThere, Network.HasWayTo(host));
}
