/*
 * Tests the score boards, the weekly boss round and the endless ladder from outside, through the
 * forms that Client sends and the JSON that comes back. The abstract class holds the tests, and
 * its two nested classes inherit them, so each test runs once on SQLite and once on PostgreSQL.
 * Time comes from Now, which the tests set to move between days and rounds. Where a test needs
 * thousands of rivals, Sql writes them straight into the tables.
 */
namespace Grimhold.Tests.Server;

public abstract class BoardTests(bool onPostgres) : ServerTest(onPostgres)
{
    public class OnSqlite() : BoardTests(false);
    public class OnPostgres() : BoardTests(true);

    [Fact]
    public async Task TheHighestStaysAndEqualsShareARankInTheOrderTheyCame()
    {
        Client ann = await NewPlayer("Ann"), bea = await NewPlayer("Bea"), cid = await NewPlayer("Cid"), nil = await NewPlayer("Nil");
        // The clock moves a day after each score, so the dates below tell which score was kept.
        // Bea's repeat of long.MaxValue on 8 March leaves her 5 March, Ann's rise from 7 gives her
        // 7 March, and Cid's later 8 does not replace his 9.
        foreach (var (who, point) in new[] { (bea, long.MaxValue), (ann, 7), (ann, long.MaxValue), (bea, long.MaxValue), (cid, 9), (cid, 8),
            (nil, 0) })
        {
            Assert.Equal(0, (await who.Score(3, point)).Status());
            Now = Now.AddDays(1);
        }
        var board = await cid.Board(3);
        // Two players share rank 1, so the next rank is 3, not 2. Nil's 0 was accepted with status
        // 0 but is not listed.
        Assert.Equal([(1, "Bea", long.MaxValue, "2026-03-05"), (1, "Ann", long.MaxValue, "2026-03-07"), (3, "Cid", 9, "2026-03-09")],
            board.Rows("list").Select(row => (row.Number("rank"), row.Text("userName"), row.Number("point"), row.Text("date"))));
        Assert.All(board.Rows("list"), row => Assert.Equal(("hero_1", ""), (row.Text("fbToken"), row.Text("country"))));
        // A player whose only score is 0 and a client that never logged in both get the text
        // UnRank instead of a number.
        Assert.Equal(["3", "1", "UnRank", "UnRank"],
            (await Task.WhenAll(cid.Board(3), ann.Board(3), nil.Board(3), NewClient().Board(3))).Select(reply => reply.Text("yourRank")));
        Assert.Empty((await cid.Board(1)).Rows("list"));
    }

    [Fact]
    public async Task FiftyAreListedAndRanksAreCountedToTenThousand()
    {
        var ann = await NewPlayer("Ann");
        const string Crowd = "with recursive crowd (n) as (select 101 union all select n + 1 from crowd where n < 10100)";
        // The crowd is 10,000 rows with points 101 to 10100. Only numbers above 10000 get an
        // account, which is enough for the names of the fifty listed, 10100 down to 10051. Board
        // 109 is the one in which the damage of boss round 9 is ranked.
        Sql($"""
            {Crowd} insert into account (id, login, name, hero, stage) select n, cast(cast(n as text) as {(IsPostgres ? "bytea" : "blob")}), 'Somebody', 1, 0 from crowd where n > 10000;
            {Crowd} insert into score (board, account, point, at, dps) select board, n, n, 0, 0 from crowd, (select 1 as board union select 109) as boards;
            {Crowd} insert into fighter (account, season, point, wins, losses, handicap, foe) select n, 3, n, 0, 0, 1, 0 from crowd
            """);
        // With 100 points Ann has all 10,000 above her, which makes her rank 10,001, one past what
        // is counted.
        await ann.Score(1, 100);
        await ann.BossDamage(9, "100");
        var board = await ann.Board(1);
        Assert.Equal(("10000+", 50, 10_051), (board.Text("yourRank"), board.Rows("list").Length, board.Rows("list")[^1].Number("point")));
        Assert.Equal((99_999, 99_999),
            ((await ann.BossRound()).Number("rank"), (await ann.Season()).GetProperty("pvpUser").Number("rank")));
        // Now she ties with the crowd's 101. Only 102 to 10100 are above her, 9,999 rows, so her
        // rank is exactly 10000 and is shown without the plus.
        await ann.Score(1, 101);
        Assert.Equal("10000", (await ann.Board(1)).Text("yourRank"));
    }

    [Fact]
    public async Task ABossRoundIsABoardForSevenDays()
    {
        var ann = await NewPlayer("Ann");
        foreach (var damage in new[] { "0", "1.5E+15", "8999999999999999999", "7" })
            Assert.Equal(0, (await ann.BossDamage(9, damage, "1E+15")).Status());
        // Round 9 is running, so damage for round 8 is refused. Its 9E+18 would beat all the
        // others, and must not show in the list below.
        Assert.Equal(4, (await ann.BossDamage(8, "9E+18")).Status());
        // The raw text is compared because the damage must keep all its digits: as a double,
        // 8999999999999999999 would become 9E+18.
        Assert.Equal("""{"round":9,"eventStatus":1,"status":1,"rank":1,"startDate":"202603020000","endDate":"202603090000","name":"boss_event","topList":"""
            + """[{"damage":8999999999999999999,"rank":1,"fbToken":"hero_1","locale":"","userName":"Ann"}]}""",
            (await ann.BossRound()).GetRawText());
        var unknown = await Ask("BossEventServlet");
        Assert.Equal((1, -1, 1), (unknown.Status(), unknown.Number("rank"), unknown.Rows("topList").Length));

        // The end date is exclusive: at midnight on 9 March round 10 has begun with an empty list,
        // and round 9 takes no more damage.
        Now = new(2026, 3, 9);
        var next = await ann.BossRound();
        Assert.Equal((10, -1, 0, 4),
            (next.Number("round"), next.Number("rank"), next.Rows("topList").Length, (await ann.BossDamage(9, "5")).Status()));

        // Round 9 starts on 2 March, eight weeks after 5 January, so this is the last second
        // before round 1. The reply names the coming start, but damage is refused even for the
        // round number it gives.
        Now = new DateTime(2026, 1, 5).AddSeconds(-1);
        var early = await ann.BossRound();
        Assert.Equal((-1, "202601050000", 4),
            (early.Status(), early.Text("startDate"), (await ann.BossDamage(early.Number("round"), "5")).Status()));
    }

    [Fact]
    public async Task TheEndlessLadderIsThatOfTheGameInRoundsOfThreeDays()
    {
        Now = new(2020, 5, 17);
        var ladder = await Ask("EndLessServlet");
        Assert.Equal((1, "20200517"), (ladder.Number("round"), ladder.Text("startDate")));
        // The server's list is read into the game's own model and written again, so both sides are
        // compared by their values and order, not by how the server spells them.
        Assert.Equal(Json.Write(Definitions.Get<EndlessAssetData>().listEndlessPrizeModel),
            Json.Write(Json.Read<List<StarRewardModel>>(ladder.GetProperty("list").GetRawText())));
    }
}
