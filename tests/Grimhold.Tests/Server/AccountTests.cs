/*
 * Sends requests to the server as game clients do and checks how accounts are made, entered,
 * filled, barred and deleted. A reply's status carries the result: 0 is success, 2 a field or
 * value that is refused, 3 a changed signed field, 4 something that isn't there or a copy that has
 * moved on, 5 a barred account and 99 a session that doesn't hold. Everything gives the database's
 * content as text, so comparing it before and after shows that refused requests changed nothing.
 * Tests move the server's clock through Now and close it to newcomers through MayAdd.
 */
using System.Text.Json;
using Grimhold.Server;

namespace Grimhold.Tests.Server;

public abstract class AccountTests(bool onPostgres) : ServerTest(onPostgres)
{
    /// <summary>
    /// xUnit runs no abstract class, so the tests run through these two, once on each database.
    /// </summary>
    public class OnSqlite() : AccountTests(false);
    public class OnPostgres() : AccountTests(true);

    [Fact]
    public async Task AnAccountBelongsToATokenAndADeviceTogether()
    {
        var ann = NewClient();
        var first = await ann.Link("Ann", "social-1");
        Assert.Matches("^[0-9a-f]{32}$", first.Text("sessionKey"));
        // The user id is the account's number and the session key joined by a dash; later requests
        // send it as their proof.
        Assert.Equal(($"{ann.Id}-{first.Text("sessionKey")}", 1, "Ann", "hero_1", 0, ""),
            (first.Text("userId"), first.Number("userNew"), first.Text("userName"), first.Text("avatar"), first.Number("stage"),
                first.Text("lastSyn")));
        int id = ann.Id;
        Assert.Equal((0, id), ((await ann.Link("Ann", "social-1")).Number("userNew"), ann.Id));

        // The same token on another device makes a new account, and so does the same device with
        // another token or with none.
        Assert.Equal(1, (await NewClient().Link("Ann", "social-1")).Number("userNew"));
        Assert.Equal(1, (await ann.Link("Ann")).Number("userNew"));
        var device = await ann.LoginAsDevice();
        Assert.Equal((1, $"Player {ann.Id}"), (device.Number("userNew"), device.Text("userName")));

        // The same letters, parted elsewhere.
        await NewClient("bcccccccccccccccc").Link("", "a");
        // Token and device joined read the same for both clients, "a" + "bcc…" and "ab" + "cc…",
        // so a key made by plain joining would let the second into the first one's account.
        Assert.Equal(1, (await NewClient("cccccccccccccccc").Link("", "ab")).Number("userNew"));

        string stored = Everything();
        // Device, token and session key must not be readable in the database, where a hash is
        // enough to recognize them.
        Assert.All([ann.DeviceId, "social-1", first.Text("sessionKey")], secret => Assert.DoesNotContain(secret, stored));
    }

    [Fact]
    public async Task LoginsAtOnceMakeOneAccountAndTheNewestEightSessionsHold()
    {
        var ann = NewClient();
        var logins = await AtOnce(12, _ => ann.Link("Ann"));
        // One of the twelve replies says that the account is new. If two logins both found no
        // account and made one, the sum would be higher.
        Assert.Equal(1, logins.Sum(login => login.Number("userNew")));
        Assert.Equal(["8"], Sql("select count(*) from session"));

        List<string> sessions = [];
        // The clock goes back a day after each login, so the newest sessions have the oldest
        // times. Of the nine, the first must be the one pushed out, which shows that order of
        // creation counts and not the clock.
        for (int i = 0; i < 9; i++, Now = Now.AddDays(-1)) sessions.Add((await ann.Link("Ann")).Text("userId"));
        foreach (var (session, status) in new[] { (0, 99), (1, 0), (8, 0) })
        {
            ann.UserId = sessions[session];
            Assert.Equal(status, (await ann.Score(1, 5)).Status());
        }
    }

    [Fact]
    public async Task NamesArePlainAndShort()
    {
        var ann = await NewPlayer();
        // The rows build on each other, as each renames the same account. A name of which nothing
        // visible remains keeps the one before it, hence "Ann" three times in a row. "Android"
        // counts as no name, brackets and invisible characters are dropped, and the limit counts
        // whole emoji: 24 of them, though each takes two chars.
        foreach (var (sent, kept) in new[]
        {
            ("Android", $"Player {ann.Id}"), ("<color=red>Ann</color>", "color=redAnn/color"), (" Ann [bot]\n", "Ann bot"),
            ("\u202eA\u200bn\tn\U000E0041", "Ann"),
            ("<> \u200b", "Ann"), ("\u3164\u2800", "Ann"), ("", "Ann"),
            (string.Concat(Enumerable.Repeat("🦊", 200)), string.Concat(Enumerable.Repeat("🦊", 24))),
            ("'); drop table save--", "'); drop table save--"),
        })
            Assert.Equal(kept, (await ann.Link(sent)).Text("userName"));
    }

    [Fact]
    public async Task NobodyGetsInWithAnotherNumberOrAMadeUpKey()
    {
        Client ann = await NewPlayer(), eve = await NewPlayer();
        await ann.Upload("Notes", "mine");
        var match = await ann.Match(100, 100);
        string key = eve.UserId.Split('-')[1], before = Everything();
        // Among the claims are Ann's number with Eve's valid key, which shows that a key holds for
        // its own account alone, and Eve's own claim with a zero in front, which shows that a
        // number has one accepted spelling.
        foreach (var claim in new[] { $"{ann.Id}", $"{ann.Id}-", $"{ann.Id}-{key}", $"{ann.Id}-{new string('0', 32)}", $"-{key}",
            $"0{eve.UserId}", "-1", "" })
        {
            eve.UserId = claim;
            var replies =
                await Task.WhenAll(eve.Download("Notes"), eve.Upload("Notes", "hers"), eve.Score(1, 5), eve.Season(), eve.Match(1, 1),
                eve.Report(match.Text("matchId"), ann.Id), eve.BossDamage(9, "5"));
            // The whole reply is compared, so a refusal can't carry any further field.
            Assert.All(replies, reply => Assert.Equal("""{"status":99}""", reply.GetRawText()));
        }
        Assert.Equal(before, Everything());
    }

    [Fact]
    public async Task EveryFieldIsNeededOnceAndSignedOnesCannotBeChanged()
    {
        var ann = await NewPlayer("Ann");
        // The text beside each form names the fields whose change must be noticed with status 3.
        // Upload is there twice, because it signs the table's name and data just when asked to.
        string match = (await ann.Match(100, 100)).Text("matchId"), before = Everything();
        (Func<Task<JsonElement>> Send, string Signed)[] forms =
        [
            (() => ann.Link("Bea"), "fbToken mac"), (ann.LoginAsDevice, "deviceToken mac"),
            (() => ann.Upload("A", "b"), "userId sessionKey mac"),
            (() => ann.Upload("A", "b", signAll: true), "keyName keyData"), (() => ann.Download("A"), "keyName sessionKey mac"),
            (() => ann.Score(1, 2), "type point userId sessionKey mac"), (() => ann.Board(1), "type sessionKey mac"),
            (ann.Season, "userId version date mac"),
            (() => ann.Match(1, 1), "userId version date mac"), (() => ann.Report(match, ann.Id), "userId matchId win date mac"),
            (() => ann.BossDamage(9, "5"), "userId eventId damage txRef mac"), (ann.Gifts, "sckey"), (ann.LostPurchase, ""),
            (() => ann.Register("x"), "scKey"),
            (() => ann.Invited(ann.PublicId, "x"), "scKey"),
        ];
        foreach (var (send, signed) in forms)
        {
            (string Name, string Value)[] whole = [];
            // The first call sends no field at all; it serves to catch the list of those the form
            // would have sent.
            ann.Tamper = fields => (whole = fields).Take(0);
            await send();
            // The device name may be left out, so it is not tried.
            foreach (var field in whole.Where(field => field is not ("deviceName", "a machine")))
            {
                await Expect(2, "missing");
                await Expect(2, "repeated", field.Value, field.Value);
                // One character above the limit of the field: 1 MiB for keyData, 1024 for data and
                // 256 for the others.
                await Expect(2, "too long", new string('1', field.Name switch { "keyData" => 1 << 20, "data" => 1024, _ => 256 } + 1));
                if (signed.Split(' ').Contains(field.Name)) await Expect(3, "changed", field.Value + "1");

                async Task Expect(int status, string how, params string[] values)
                {
                    // Takes the field out and puts the given values in its place: none, two equal
                    // ones, or a single altered one.
                    ann.Tamper = fields => fields.Where(other => other != field).Concat(values.Select(value => (field.Name, value)));
                    // The field and the kind of change stand on both sides, so that a failure
                    // names its case.
                    Assert.Equal((field.Name, how, status), (field.Name, how, (await send()).Status()));
                }
            }
        }
        Assert.Equal(before, Everything());
    }

    [Fact]
    public async Task BadValuesAreRefusedAfterTheSessionAndChangeNothing()
    {
        var ann = await NewPlayer();
        string before = Everything();
        // Most values lie just past a limit: board 4 after 3, a table name of 41 letters, or one
        // more than the largest long. The text with the teams begins with its separator, so the
        // first team tried is an empty one.
        Func<Task<JsonElement>>[] forms =
        [
            () => ann.Upload("", "x"), () => ann.Upload("../a", "x"), () => ann.Upload("é", "x"), () => ann.Download(new string('a', 41)),
            () => ann.Score(0, 1), () => ann.Score(4, 1), () => ann.Score(1, -1), () => ann.Score(2, 100_001),
            () => ann.Score(3, "9223372036854775808"), () => ann.Score(1, ""),
            () => ann.Match(0, 1), () => ann.Match(1, "NaN"), () => ann.Match("Infinity", 1), () => ann.Match(1, "1.1E+30"),
            () => ann.Match(-1, -1),
            .. "|1_1#|16_1|1_0|1_12|1_1#1_2|1_1#2_1|1_1_1|-1_1".Split('|')
                .Select(team => (Func<Task<JsonElement>>)(() => ann.Match(1, 1, team))),
            () => ann.Report("m", "me"), () => ann.BossDamage(9, "9.1E+18"), () => ann.BossDamage(9, "-1"),
            () => ann.BossDamage(9, "1", "1E+999"), () => ann.BossDamage("x", "1"),
        ];
        foreach (var (index, send) in forms.Index()) Assert.Equal((index, 2), (index, (await send()).Status()));
        // Device ids of 15 and 129 characters are too short and too long; one of 16 is accepted in
        // the first test.
        var (shortId, longId) = (NewClient(new string('d', 15)), NewClient(new string('d', 129)));
        Assert.All(await Task.WhenAll(ann.Board(4), ann.Link("Ann", ""), shortId.Link("Ann"), shortId.LoginAsDevice(), shortId.Gifts(),
            longId.LoginAsDevice()),
            reply => Assert.Equal(2, reply.Status()));
        Assert.Equal(before, Everything());

        ann.UserId = "-1";
        // Board 4 alone would give 2. The 99 shows that the session is looked at first.
        Assert.Equal(99, (await ann.Score(4, 1)).Status());
    }

    [Fact]
    public async Task ATableComesBackAsItWasLastSentAndToItsOwnerOnly()
    {
        Client ann = await NewPlayer(), bea = await NewPlayer();
        // Each round replaces the table before it, also with an empty text. The third holds
        // characters that form encoding or trimming would spoil, and the last is exactly as long
        // as allowed.
        foreach (var (data, signAll) in new[] { ("first", false), ("", false), ("a+b/c= &%\r\n\"ü🦊\ufeff", true),
            (new string('z', 1 << 20), false) })
        {
            Assert.Equal(0, (await ann.Upload("Notes", data, signAll)).Status());
            Assert.Equal(data, (await ann.Download("Notes")).Text("keyData"));
        }
        // Bea sees nothing of Ann's table, and the name's letter case counts.
        Assert.Equal((4, 4), ((await bea.Download("Notes")).Status(), (await ann.Download("notes")).Status()));
    }

    [Fact]
    public async Task AnAccountHolds64TablesAnd8MiBAlsoWhenTheyComeAtOnce()
    {
        Client ann = await NewPlayer(), bea = await NewPlayer();
        // Exactly 64 of 70 get in. If requests at once each counted the tables before the others
        // were stored, more would.
        Assert.Equal(64, (await AtOnce(70, i => ann.Upload($"T{i}", "x"))).Count(reply => reply.Status() == 0));
        // A full account can still replace a table that it has.
        Assert.Equal(0, (await ann.Upload(Sql("select name from save")[0], "changed")).Status());

        // "ü" takes two bytes in UTF-8, so half a million of them make 1 MiB; the limit counts
        // bytes and not characters.
        string mebibyte = new('ü', 1 << 19);
        Assert.All(await AtOnce(8, i => bea.Upload($"T{i}", mebibyte)), reply => Assert.Equal(0, reply.Status()));
        // One byte more doesn't fit into the full 8 MiB, but a table of the same size does, as the
        // one it replaces is not counted.
        Assert.Equal((2, 0), ((await bea.Upload("More", "x")).Status(), (await bea.Upload("T0", mebibyte)).Status()));
        await bea.Mark("one", "", false);
        // Between marks the upload is accepted, since it doesn't touch the copy yet. The closing
        // mark would add it to the 8 MiB already there and is refused, so the table never arrives.
        Assert.Equal((0, 2), ((await bea.Upload("More", "x")).Status(), (await bea.Mark("one", "", true)).Status()));
        Assert.Equal(4, (await bea.Download("More")).Status());
    }

    [Fact]
    public async Task StageAndPortraitComeFromThePlayersRowIfItCanBeRead()
    {
        var ann = await NewPlayer();
        // Order matters here. The first two rows show the limits: a stage from 0 to 10,000 and a
        // hero from 1 to 11. The third sets 65 and 5, which all later rows must leave alone
        // because they can't be read. The last of these is valid JSON, but followed by 64 KiB of
        // spaces and so too long.
        foreach (var (payload, stage, hero) in new[]
        {
            (Table("""{"stageID":-5,"zoneID":0,"mainHero":0}"""), 0, 1),
            (Table("""{"stageID":1,"zoneID":9000000000000000000,"mainHero":99}"""), 10_000, 11),
            (Table(Json.Write(new PlayerDataModel { stageID = 4, zoneID = 7, mainHero = 5 }, indented: true)), 65, 5),
            ("no base64", 65, 5), ("AAAA", 65, 5), (Client.Pack(""), 65, 5), (Table("[1]"), 65, 5), (Table("""{"stageID":"x"}"""), 65, 5),
            (Table("""{"zoneID":2}""" + new string(' ', 64 << 10)), 65, 5),
        })
        {
            await ann.Upload("PlayerDataModel", payload);
            var login = await ann.Link("");
            Assert.Equal((stage, $"hero_{hero}", "2026-03-05 14:25 UTC"),
                (login.Number("stage"), login.Text("avatar"), login.Text("lastSyn")));
            // A row that can't be read is still stored and returned as it was sent; just the stage
            // and portrait ignore it.
            Assert.Equal(payload, (await ann.Download("PlayerDataModel")).Text("keyData"));
        }

        static string Table(string row) => Client.Pack(Client.Pack(row) + "#");
    }

    [Fact]
    public async Task WhatIsSentBetweenMarksReplacesTheCopyAtOnceAndOnlyIfNobodyElseDid()
    {
        // Three clients with one device and one token are three sessions of the same account.
        Client ann = await NewPlayer("Ann"), laptop = NewClient(ann.DeviceId), older = NewClient(ann.DeviceId);
        await laptop.Link("Ann");
        await older.Link("Ann");
        // Gives the first character of each table's data, or a dash where there is none, so "2 -
        // e" means that A holds 2, B is absent and the player's row is there.
        async Task<string> Copy() => string.Join(' ', await Task.WhenAll(new[] { "A", "B", "PlayerDataModel" }.Select(async table =>
            await ann.Download(table) is var reply && reply.Status() == 0 ? reply.Text("keyData")[..1] : "-")));
        // "A1" sends the text 1 to table A. The uploads go one after the other, as their order
        // decides what is in the draft.
        async Task<string> Send(Client from, params string[] tables)
        {
            List<int> replies = [];
            foreach (var table in tables) replies.Add((await from.Upload(table[..^1], table[^1..])).Status());
            return string.Join(' ', replies);
        }

        // Broken off, begun anew, whole.
        await ann.Mark("one", "", false);
        Assert.Equal("0 0", await Send(ann, "A1", "B1"));
        Assert.Equal(("- - -", ""), (await Copy(), (await laptop.Link("")).Text("lastSyn")));
        // A new opening mark throws away what was sent after "one": B1 never reaches the copy.
        await ann.Mark("two", "", false);
        await Send(ann, "A2");
        await ann.Upload("PlayerDataModel", Client.Pack(Client.Pack("""{"stageID":4,"zoneID":7,"mainHero":5}""") + "#"));
        // The stage changes with the closing mark, together with the tables, and not when the
        // player's row is sent.
        Assert.Equal((0, 0), ((await laptop.Link("")).Number("stage"), (await ann.Mark("two", "", true)).Status()));
        Assert.Equal(("2 - e", 65), (await Copy(), (await laptop.Link("")).Number("stage")));

        // Two at once: the later to begin has the room, and who did not know the copy changes nothing.
        await ann.Mark("three", "two", false);
        await laptop.Mark("other", "two", false);
        Assert.Equal(("99", 4), (await Send(ann, "A3"), (await ann.Mark("three", "two", true)).Status()));
        Assert.Equal(("0", 0), (await Send(laptop, "A4"), (await laptop.Mark("other", "two", true)).Status()));
        // Ann may begin and send, but the copy is now "other" and no longer the "two" she knows,
        // so closing is refused and her A5 is dropped.
        await ann.Mark("late", "two", false);
        Assert.Equal(("0", 4, "4 - e"), (await Send(ann, "A5"), (await ann.Mark("late", "two", true)).Status(), await Copy()));
        Assert.Equal(4, (await laptop.Mark("other", "two", true)).Status());
        // A session that works with marks can't write straight into the copy once its draft is
        // gone.
        Assert.Equal("99", await Send(laptop, "A7"));

        // A game that knows no marks writes as it always did. Then the copy is nobody's, and has to be asked about.
        Assert.Equal(("0", "4 6 e", 4), (await Send(older, "B6"), await Copy(), (await ann.Download("CloudCopyDBModel")).Status()));
        await laptop.Mark("last", "other", false);
        Assert.Equal(4, (await laptop.Mark("last", "other", true)).Status());
    }

    [Fact]
    public async Task TheOperatorSeesWhoTakesMostRoomAndDeletesOrBarsHim()
    {
        Client ann = await NewPlayer("Ann"), bea = await NewPlayer("Bea"), eve = await NewPlayer("Ève");
        // The sizes put the players in the order Bea, Ève, Ann, both by room taken and by score on
        // board 3.
        foreach (var (player, size) in new[] { (ann, 2_000), (bea, 500_000), (eve, 90_000) })
        {
            await player.Upload("Notes", new('x', size));
            await player.Score(3, size);
            await player.Match(100, 100);
        }
        Assert.Equal("Bea Ève Ann", await Found(""));
        // The search takes any part of a name in either case, also for accented letters, and "%"
        // is an ordinary character in it. The second page is empty.
        Assert.Equal(("Bea Ève", "Ève", "", ""), (await Found("E"), await Found("èv"), await Found("%"), await Found("", "2")));
        await Assert.ThrowsAsync<FormatException>(() => Found("", "x"));

        await Accounts.Bar(Database, $"{eve.Id}");
        // Barring ends the session at once, hence 99, and then turns away both kinds of login.
        Assert.Equal((99, 5, 5),
            ((await eve.Score(1, 5)).Status(), (await eve.Link("Eve")).Status(), (await eve.LoginAsDevice()).Status()));
        Assert.Equal("Bea Ann", await Listed());
        await Accounts.Admit(Database, $"{eve.Id}");
        // Admitting gives the tables back, but not the place on the board: Ève is not in the list
        // below.
        Assert.Equal((0, 90_000), ((await eve.Link("Eve")).Status(), (await eve.Download("Notes")).Text("keyData").Length));

        await Accounts.Delete(Database, $"{bea.Id}");
        Assert.Equal((99, 1), ((await bea.Download("Notes")).Status(), (await bea.Link("Bea")).Number("userNew")));
        Assert.Equal((4, "Ann"), ((await bea.Download("Notes")).Status(), await Listed()));

        await Accounts.Bar(Database, $"{eve.Id}");
        await Accounts.Delete(Database, $"{eve.Id}");
        // Deleting doesn't lift the bar, or a barred player could simply begin anew.
        Assert.Equal(5, (await eve.Link("Eve")).Status());
        foreach (var nobody in new[] { "", "-1", "999", "Ann" })
            await Assert.ThrowsAsync<FormatException>(() => Accounts.Delete(Database, nobody));

        // Skips the heading and takes the last word of each line, so the names used here may hold
        // no space.
        async Task<string> Found(string name, params string[] page) =>
            string.Join(' ', (await Accounts.List(Database, name, page)).Split('\n').Skip(1).Select(line => line.Split(' ')[^1]));
        async Task<string> Listed() => string.Join(' ', (await ann.Board(3)).Rows("list").Select(row => row.Text("userName")));
    }

    [Fact]
    public async Task WhoIsDeletedWhileHisGameSendsLeavesNoSave()
    {
        // The delay grows from 0 to 9 ms, so that the deletion falls at different moments among
        // the forty requests.
        for (int time = 0; time < 10; time++)
        {
            var eve = await NewPlayer("Eve");
            var playing = AtOnce(40, i => (i % 4) switch
            {
                0 => eve.Upload($"T{i}", new('x', 50_000)),
                1 => eve.Score(1 + i % 3, i),
                2 => eve.Match(100, 100),
                _ => eve.Mark($"{i}", "", false),
            });
            await Task.Delay(time, TestContext.Current.CancellationToken);
            await Accounts.Delete(Database, $"{eve.Id}");
            // A request either came before the deletion or finds its session gone; no other status
            // may come out of the collision.
            Assert.All(await playing, reply => Assert.Contains(reply.Status(), new[] { 0, 99 }));
        }
        // An upload that checked its session before the deletion and wrote after it would leave a
        // row here.
        foreach (var table in new[] { "session", "save", "draft" }) Assert.Empty(Sql($"select account from {table}"));
        Assert.Equal(0, (await (await NewPlayer("Ann")).Match(100, 100)).Status());
    }

    [Fact]
    public async Task OnlyAccountsThatWereNeverLinkedAreForgotten()
    {
        var device = NewClient();
        await device.LoginAsDevice();
        await device.Upload("Notes", "x");
        var linked = await NewPlayer("Ann");
        Now = Now.AddDays(100);
        var present = NewClient();
        await present.LoginAsDevice();
        // The login with the wrong clock must not move the time last seen back, or the account
        // would count as unused for 200 days below.
        Now = Now.AddDays(-200); // a wrong clock, for once
        await present.LoginAsDevice();
        Now = Now.AddDays(200);
        // The limit lies one day after the start. The first device account was last seen before it
        // and goes; the linked one is as old but stays.
        Assert.Equal(1, await Accounts.DeleteUnused(Database, Now.AddDays(-99)));
        Assert.Equal(0, await Accounts.DeleteUnused(Database, Now.AddDays(-99)));
        Assert.Equal(99, (await device.Download("Notes")).Status());
        Assert.Equal((0, 0), ((await linked.Score(1, 1)).Status(), (await present.Score(1, 1)).Status()));
        Assert.Equal(["0"], Sql("select count(*) from save"));
    }

    /// <summary>The server was off for two of these days. Then its clock is wrong once, by more than a year.</summary>
    [Fact]
    public async Task OnlyDaysOnWhichTheServerRanMakeAnAccountUnused()
    {
        var start = new DateTime(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        foreach (int day in new[] { 0, 1, 2 }) Assert.Null(await Accounts.DaysAgo(Database, start.AddDays(day), 3));
        // Counts back over days on which it was called: from day 5 over 2 and 1 to 0, without the
        // two days between.
        Assert.Equal(start.Date, await Accounts.DaysAgo(Database, start.AddDays(5), 3));
        Assert.Equal(start.Date.AddDays(1), await Accounts.DaysAgo(Database, start.AddDays(400), 3));
        // Day 400 lies ahead of day 6 and is not counted, so the way back is 5, 2, 1, as it was
        // from day 400 itself.
        Assert.Equal(start.Date.AddDays(1), await Accounts.DaysAgo(Database, start.AddDays(6), 3));
    }

    [Fact]
    public async Task ADatabaseOfTheFirstVersionIsTakenOver()
    {
        var ann = await NewPlayer("Ann");
        await ann.Upload("Notes", "kept");
        // Takes away the columns and tables that a first-version database doesn't have and sets
        // its number back, so that reopening has to add them.
        foreach (var column in new[] { "linked", "barred", "seen", "upload" }) Sql($"alter table account drop column {column}");
        Sql("alter table session drop column upload");
        Sql("drop table draft");
        Sql("drop table served");
        Sql("update version set number = 1");
        await Reopen();
        Assert.Equal(("kept", 0), ((await ann.Download("Notes")).Text("keyData"), (await ann.Link("Ann")).Number("userNew")));
        await ann.Mark("one", "", false);
        // The limit is a day ahead, so the account's age doesn't protect it; being linked does.
        Assert.Equal((0, 0), ((await ann.Mark("one", "", true)).Status(), await Accounts.DeleteUnused(Database, Now.AddDays(1))));
    }

    [Fact]
    public async Task WhoIsNotKnownYetMayBeKeptOut()
    {
        var ann = await NewPlayer("Ann");
        MayAdd = false;
        Assert.Equal(0, (await ann.Link("Ann")).Status());
        string before = Everything();
        // All four would make an account, even Ann's login as a device, which is separate from her
        // linked one.
        Func<Task<JsonElement>>[] strangers =
            [() => NewClient().Link("Eve"), ann.LoginAsDevice, () => ann.Register("x"), () => ann.Invited(ann.PublicId, "x")];
        foreach (var send in strangers) Assert.Equal(429, (await send()).Status());
        Assert.Equal(before, Everything());
    }
}
