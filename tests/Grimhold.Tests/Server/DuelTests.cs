/*
 * Tests the duels: finding an opponent, reporting the result, and the points, leagues and seasons
 * that follow from it. A duel takes two requests: Match returns an opponent and a matchId, and
 * Report sends that id back with the winner's id. Fight does both, and Standing reads the player's
 * numbers from a reply. When no fitting player is found the opponent is a bot, whose strength
 * follows a handicap stored with the fighter. Tests move Now to change the season and use Sql to
 * set or read what no request can.
 */
using System.Text.Json;

namespace Grimhold.Tests.Server;

public abstract class DuelTests(bool onPostgres) : ServerTest(onPostgres)
{
    public class OnSqlite() : DuelTests(false);
    public class OnPostgres() : DuelTests(true);

    /// <summary>Fights one match, and reports it.</summary>
    static async Task<JsonElement> Fight(Client player, bool wins)
    {
        var match = await player.Match(20_000, 60_000);
        return await player.Report(match.Text("matchId"), wins ? player.Id : match.Opponent().Number("id"));
    }

    /// <summary>
    /// The pattern always matches and only gives the element a name. A reply without pvpUser throws
    /// in GetProperty instead of giving the default.
    /// </summary>
    static (long Point, long Wins, long Losses, long League) Standing(JsonElement reply) =>
        reply.GetProperty("pvpUser") is var user
            ? (user.Number("point"), user.Number("win"), user.Number("lose"), user.Number("league")) : default;

    [Fact]
    public async Task PointsMoveThroughTheLeaguesAndARiseCarriesItsPrize()
    {
        var ann = await NewPlayer("Ann");
        // A loss at 0 points takes nothing, so points do not go below zero.
        Assert.Equal("""{"increaseLeague":0,"currLeague":1,"winPoint":0,"listbonusItem":[]}""",
            (await Fight(ann, false)).GetProperty("result").GetRawText());
        // Three wins of 30 give 90 points, still league 1. The fourth gives 120 and league 2, and
        // only that reply carries a prize.
        for (int i = 0; i < 3; i++) await Fight(ann, true);
        var rise = await Fight(ann, true);
        Assert.Equal((120, 4, 1, 2), Standing(rise));
        var result = rise.GetProperty("result");
        Assert.Equal((1, 2, 30), (result.Number("increaseLeague"), result.Number("currLeague"), result.Number("winPoint")));
        // The expected prize comes from the game's own definitions but is spelled out as text, so
        // the names and order of the fields on the wire are checked as well.
        Assert.Equal(Definitions.Get<SeasonData>().listLeaguePrize.Single(prize => prize.id == 2).listbonusItem
                .Select(item =>
                    $$"""{"id":{{item.id}},"itemRank":{{item.itemRank}},"bonusValue":{{item.bonusValue}},"numbBonus":"""
                        + $$"""{{item.numbBonus}},"bonusItemTypes":"{{item.bonusItemTypes}}"}"""),
            result.Rows("listbonusItem").Select(item => item.GetRawText()));

        // A loss costs 10 points: 120, 110, 100, and the third loss gives 90, which is league 1
        // again.
        for (int i = 0; i < 2; i++) await Fight(ann, false);
        Assert.Equal("""{"increaseLeague":-1,"currLeague":1,"winPoint":-10,"listbonusItem":[]}""",
            (await Fight(ann, false)).GetProperty("result").GetRawText());

        // 3590 + 30 = 3620 points. The league is 36 before and after, so it neither rises further
        // nor brings a prize.
        Sql("update fighter set point = 3590");
        Assert.Equal("""{"increaseLeague":0,"currLeague":36,"winPoint":30,"listbonusItem":[]}""",
            (await Fight(ann, true)).GetProperty("result").GetRawText());
    }

    [Fact]
    public async Task AResultCountsOnceAndOnlyForItsSeeker()
    {
        Client ann = await NewPlayer("Ann"), bea = await NewPlayer("Bea");
        // Bea's own search enters her with the same strength, so that Ann can be given her as
        // opponent.
        await bea.Match(100, 100);
        string match = (await ann.Match(100, 100)).Text("matchId");
        // Another player's match and an unknown one are refused with 4, a winner who took no part
        // with 2. None of these uses up the match, which is reported below.
        Assert.Equal((4, 4, 2), ((await bea.Report(match, bea.Id)).Status(), (await ann.Report("none", ann.Id)).Status(),
            (await ann.Report(match, 77)).Status()));

        var reports = await AtOnce(12, _ => ann.Report(match, ann.Id));
        // The last report names Bea as the winner, but is answered with the result already stored:
        // 30 points and one win.
        Assert.All(reports.Append(await ann.Report(match, bea.Id)),
            report => Assert.Equal((30, (30, 1, 0, 1)), (report.GetProperty("result").Number("winPoint"), Standing(report))));
        // Ann's win costs Bea no points and does not count as a loss for her.
        var other = await bea.Season();
        Assert.Equal(((0, 0, 0, 1), 2), (Standing(other), other.GetProperty("pvpUser").Number("rank")));
    }

    [Fact]
    public async Task ResultsOfSeveralMatchesAtOnceAllCount()
    {
        var ann = await NewPlayer();
        await AtOnce(10, _ => Fight(ann, true));
        // Ten wins of 30 points. A lost update between two reports would give less than 300.
        Assert.Equal((300, 10, 0, 4), Standing(await ann.Season()));
    }

    [Fact]
    public async Task ARequestInWhichTheDatabaseFailsChangesNothingAndHarmsNoLaterOne()
    {
        var ann = await NewPlayer();
        await ann.Match(100, 100);
        string before = Everything();
        // Without its table the search fails inside the server. The table gets its name back
        // before the contents are compared, so that only what the failed request left behind could
        // differ.
        Sql("alter table duel rename to away");
        await Assert.ThrowsAnyAsync<System.Data.Common.DbException>(() => ann.Match(200, 200));
        Sql("alter table away rename to duel");
        Assert.Equal(before, Everything());
        Assert.Equal(0, (await ann.Match(200, 200)).Status());
    }

    [Fact]
    public async Task ANewSeasonHalvesThePointsOnceAndOldMatchesGo()
    {
        var ann = await NewPlayer("Ann");
        var season = (await ann.Season()).GetProperty("season");
        Assert.Equal("""{"id":3,"name":"pvp_season","startDate":"20260302","endDate":"20260330","dmgFactor":2000,"energyLose":0,"energyWin":1,"pvpPunchLose":4,"pvpPunchWin":10,"maxHeroPVP":4}""",
            season.GetRawText());
        // 30 + 30 - 10 = 50 points, of which 25 are left in the new season.
        foreach (bool wins in new[] { true, true, false }) await Fight(ann, wins);
        string unreported = (await ann.Match(1, 1)).Text("matchId");

        // The season ends on 30 March. Going back to the 29th must not restore the old points, and
        // the second 30th must not halve 25 again.
        foreach (var day in new[] { 30, 29, 30 }) // as two instances see it whose clocks differ
        {
            Now = new(2026, 3, day);
            Assert.Equal($$"""{"id":{{ann.Id}},"league":1,"rank":1,"win":0,"lose":0,"point":25,"name":"Ann","avatar":"hero_1","locale":""}""", (await ann.Season()).GetProperty("pvpUser").GetRawText());
        }

        Now = new(2026, 4, 5);
        Assert.Equal(4, (await ann.Report(unreported, ann.Id)).Status());
        // After this search its own row is the only one in duel; the matches of the old season are
        // gone.
        await ann.Match(1, 1);
        Assert.Single(Sql("select id from duel"));
    }

    [Fact]
    public async Task OpponentsAreTheNearestOfThisSeasonAndNeverTwiceInARow()
    {
        // Entering takes a search, because that is what stores a team and its strength. Only the
        // damage varies; the health stays at 5000.
        async Task<Client> Entered(string name, double strength)
        {
            var player = await NewPlayer(name);
            await player.Match(1000 * strength, 5000, "15_11#0_2#7_4");
            return player;
        }
        // 28 days is the length of a season, so this player's team belongs to the one before.
        Now = Now.AddDays(-28);
        await Entered("Gone", 1);
        Now = Now.AddDays(28);
        // Ann searches with strength 1. The 1.41 here and the 1.39 of Bea below enclose the limit,
        // which holds as a ratio in both directions.
        await Entered("Too strong", 1.41);
        await Entered("Too weak", 1 / 1.41);
        // Asking for the season makes a fighter but stores no team, so there is nobody to fight.
        await (await NewPlayer("No team")).Season();
        var ann = await NewPlayer("Ann");
        async Task<JsonElement> Next() => (await ann.Match(1000, 5000)).Opponent();
        Assert.EndsWith(" [bot]", (await Next()).Text("name"));

        var bea = await Entered("Bea", 1 / 1.39);
        var met = await Next();
        Assert.Equal((bea.Id, "Bea", "hero_1", "", 1),
            (met.Number("id"), met.Text("name"), met.Text("avatar"), met.Text("locale"), met.Number("rank")));
        Assert.Equal("""[{"place":15,"heroId":11},{"place":0,"heroId":2},{"place":7,"heroId":4}]""",
            met.GetProperty("listHeroPlace").GetRawText());
        // Bea is the only fitting player, but she was the last opponent, so a bot comes instead.
        Assert.EndsWith(" [bot]", (await Next()).Text("name"));

        // Strengths 1.01 to 1.12. Forty searches must give at least eight different names, so it
        // is not enough to return the nearest one or two each time, and the twelfth must not turn
        // up.
        for (int i = 1; i <= 12; i++) await Entered($"{i}", 1 + i / 100.0);
        HashSet<string> names = [];
        for (int i = 0; i < 40; i++) names.Add((await Next()).Text("name"));
        // the eleventh moves up for the last opponent
        Assert.Subset(new HashSet<string>(["Bea", .. Enumerable.Range(1, 11).Select(i => $"{i}")]), names);
        Assert.InRange(names.Count, 8, 12);
    }

    [Fact]
    public async Task RivalsGrowWithWinsAgainstThemAndShrinkWithLosses()
    {
        var ann = await NewPlayer();
        double Handicap() => double.Parse(Sql($"select handicap from fighter where account = {ann.Id}")[0]);
        await Fight(ann, true);
        await Fight(ann, false);
        // The handicap starts at 0.9, a win multiplies it by 1.06 and a loss by 0.92, which gives
        // 0.87768.
        Assert.Equal(0.9 * 1.06 * 0.92, Handicap(), 9);

        List<long> levels = [];
        // Both steps go past a limit: 0.31 * 0.92 = 0.2852 is raised to 0.3, and 2.9 * 1.06 =
        // 3.074 is lowered to 3.
        foreach (var (from, wins, to) in new[] { (0.31, false, 0.3), (2.9, true, 3) })
        {
            Sql($"update fighter set handicap = {from}, point = 500");
            await Fight(ann, wins);
            Assert.Equal(to, Handicap());
            var rival = (await ann.Match(20_000, 60_000)).Opponent();
            // Bots have ids in a range of their own, and points within 60 of the player's.
            Assert.InRange(rival.Number("id"), 2_000_000_000, 2_000_000_048);
            Assert.InRange(rival.Number("point") - Standing(await ann.Season()).Point, -60, 60);
            levels.Add(rival.Rows("listHeroModel")[0].Number("level"));
        }
        // The totals sent were the same both times, so the higher level comes from the handicap
        // alone.
        Assert.True(levels[1] > 1.5 * levels[0]);

        // This player enters with Ann's strength, so she meets a person instead of a bot. Her loss
        // leaves the handicap at 3; against a bot it would fall to 2.76.
        await (await NewPlayer()).Match(20_000, 60_000);
        await Fight(ann, false);
        Assert.Equal(3, Handicap());
    }

    [Fact]
    public async Task AbsurdTotalsGetTheStrongestOrWeakestTeamThereIs()
    {
        var ann = await NewPlayer();
        // The totals are sent as text far outside what a team can have, and the heroes' levels
        // must stop at 400 and at 1.
        foreach (var (total, level) in new[] { ("1E+30", 400), ("1E-300", 1) })
        {
            var rival = (await ann.Match(total, total)).Opponent();
            Assert.All(rival.Rows("listHeroModel"), hero => Assert.Equal(level, hero.Number("level")));
            // Items have to be at level 1 for the weakest team, and none may be at level 1 for the
            // strongest.
            Assert.All(rival.Rows("listItemModel"), item => Assert.Equal(level == 1, item.Number("level") == 1));
        }
    }
}
