/*
 * Checks what a match does to the player's energy, gems and points, to his standing and to the
 * stored history. The tests drive the game through Do commands, while Spoil, SpoilOpponent and
 * Mend change, drop or restore what the embedded server answers. Purse is taken before a match and
 * compared as a whole afterwards. Restart and AfterRestart start the game afresh, so the values
 * read then are the stored ones and not those left in memory. A match in the history stays Ended
 * while its result waits for the server, and becomes Answered once that is settled.
 */
using System.Text.Json.Nodes;

namespace Grimhold.Tests.Pvp;

/// <summary>Tests of what a match costs and brings, whatever the server and the player do to it.</summary>
public class MatchTests : DuelTest
{
    /// <summary>
    /// Builds a new tuple at each call, so one that was kept before a match is not changed by it.
    /// </summary>
    static (int Energy, int Gems, int Points) Purse => (Player.pvpEnergy, Player.diamond, Player.pvpPoint);

    /// <summary>
    /// Each entry spoils a record in one way, and its key names the fault when the assertion fails.
    /// The changes go by index, so the record needs at least two places and one hero, weapon and
    /// perk.
    /// </summary>
    static readonly Dictionary<string, Action<JsonNode>> useless = new()
    {
        ["unknown hero"] = record => (record["listHeroPlace"]![0]!["heroId"], record["listHeroModel"]![0]!["heroId"]) = (12, 12),
        ["another hero than the place names"] = record => record["listHeroModel"]![0]!["heroId"] = 99,
        ["no weapon"] = record => record["listItemModel"]![0]!["itemID"] = 999,
        ["unknown perk"] = record => record["listResearchModel"]![0]!["itemID"] = 999,
        ["off the board"] = record => record["listHeroPlace"]![0]!["place"] = 16,
        ["two on one slot"] = record => (record["listHeroPlace"]![0]!["place"], record["listHeroPlace"]![1]!["place"]) = (3, 3),
        ["no place"] = record => record["listHeroPlace"]![0]!.AsObject().Remove("place"),
        ["no level"] = record => record["listHeroModel"]![0]!.AsObject().Remove("level"),
        ["no evolution"] = record => record["listItemModel"]![0]!.AsObject().Remove("evolutionLevel"),
        ["a perk without a level"] = record => record["listResearchModel"]![0]!.AsObject().Remove("level"),
        ["no id"] = record => record.AsObject().Remove("id"),
        ["a word for a number"] = record => record["listItemModel"]![0]!["level"] = "many",
        ["a hole"] = record => record["listItemModel"]![0] = null,
        ["a short list"] = record => record["listItemModel"]!.AsArray().RemoveAt(0),
        ["nobody"] = record =>
        {
            foreach (string list in new[] { "listHeroPlace", "listHeroModel", "listItemModel" }) record[list] = new JsonArray();
        },
    };

    [Fact]
    public void AnOpponentOfNoUseCostsNothing()
    {
        AtBoard("1:80:3 2:80:3");
        var before = Purse;
        foreach (var (fault, spoil) in useless)
        {
            // Spoil starts again from the plain embedded server each time, so the faults do not
            // pile up.
            SpoilOpponent(spoil);
            Do("tap btnFight");
            Play(1.3, rate: 20);
            Assert.True(Duel.pvpOpponentData is null, fault);
            Do($"expect lblContent {Texts.Get("pvp_not_opponent")}", "expect not findOpponentUI", "key back", "wait 0.4");
        }
        Assert.Equal((before, 0), (Purse, History.Count));
    }

    [Fact]
    public void RankAndPointsAreWrittenDownAndLeaguePrizesNotedOnce()
    {
        var stats = PvpTeamManager.GetInstance().GetPvpStatData();
        Assert.Equal((-1, -1), (stats.rank, stats.point));
        stats.rank = 12;
        stats.point = 340;
        PvpTeamManager.GetInstance().SavePvpStat(stats);
        // The second call with the same 5 must update the row of the first, leaving one row with
        // status 1.
        foreach (int status in new[] { 0, 1 }) Standing.AddRankPrizeData(5, status);
        Restart();
        Assert.Equal((12, 340), (PvpTeamManager.GetInstance().GetPvpStatData().rank, PvpTeamManager.GetInstance().GetPvpStatData().point));
        Assert.Equal((1, 1), (Assert.Single(Db.Table<PvpRankPrizeDBModel>()).status, Standing.GetPvpRankPrizeDBModel(5)!.status));
    }

    [Fact]
    public void HugeNumbersAreClampedAndNamesStayPlain()
    {
        AtBoard();
        SpoilOpponent(record =>
        {
            // The brackets and the line break must go, so the name appears as size=900Boo and
            // cannot act as markup.
            record["name"] = "<size=900>Boo\n";
            (record["rank"], record["listResearchModel"]![0]!["level"]) = (long.MaxValue, 1e300);
            foreach (string list in new[] { "listHeroModel", "listItemModel" })
                (record[list]![0]!["level"], record[list]![0]!["evolutionLevel"]) = (1e30, int.MaxValue);
        });
        Do("tap btnFight", "wait until btnPause", "expect opponentUI/lblName size=900Boo", "expect opponentUI/lblRank Legendary");
        var foe = Duel.dictOpponentTeam.Values.Single();
        // Evolution is cut to 8 and the level to the highest of the last evolution; int.MaxValue
        // and 1e30 must not overflow on the way.
        Assert.Equal((8, foe.CurHero!.evolutionList[^1].maxLevel), (foe.CurHero.evolutionLevel, foe.CurHero.level));
        Assert.InRange(foe._heroDataModel.damage, 1, 1e15);
    }

    [Fact]
    public void ACancelledSearchIsFreeAlsoIfTheAnswerComesAfterAll()
    {
        AtBoard();
        var before = Purse;
        Spoil(Matching, _ => null);
        // With the answer lost, the button to cancel must still be hidden after 10.5 seconds and
        // appear some time later.
        Do("tap btnFight", "wait 10.5", "expect not btnCancel", "wait until btnCancel");
        Mend();
        PvpAPIManager.GetInstance().FindOpponent(); // on its way when the player gives up
        Duel.CancelSearch();
        Do("wait 1", "expect not findOpponentUI");
        Assert.Equal((before, 0), (Purse, History.Count));
        Do("tap btnFight", "wait until vsOBj");
        Assert.Equal(before.Energy - 2, Player.pvpEnergy);
    }

    [Fact]
    public void WhoClosesTheGameInAFightHasPaidOnceAndLost()
    {
        AtBoard();
        Player.pvpEnergy = 1;
        Player.diamond = 70;
        Do("tap btnFight", "wait until vsOBj");
        Restart();
        Do("duels");
        // A match costs 2 energy; with only 1 left, 50 gems are taken instead: 70 - 50 = 20, and
        // the energy stays at 1. Closing the game counts as one defeat.
        Assert.Equal(((1, 20, 0), 1, 0), (Purse, Standing.User.lose, Standing.User.win));
        // The field win holds the id of the winner, here the opponent.
        Assert.Equal((PvpHistoryDBModel.Answered, History[0].opponentID), (History[0].status, History[0].win));
    }

    [Fact]
    public void ADefeatWithoutAnAnswerTakesNoPointsFromWhoHasNone()
    {
        AtBoard();
        Spoil(Report, _ => null);
        Do("tap btnFight", "duel lose", "wait until PopupLosePVP", "expect lblWinPoint 0");
    }

    [Fact]
    public void AWinWhoseAnswerIsLostIsPaidOnceAndItsPrizeComesLater()
    {
        AtBoard();
        for (int wins = 0; wins < 3; wins++) Do("tap btnFight", "duel win", "wait 0.2", "scene PvpScene", "wait 0.5");
        var before = Purse;
        Spoil(Report, _ => null);
        Do("tap btnFight", "duel win", "wait until PopupWinPVP", "expect lblWinPoint +30");
        // 2 energy paid and 1 won back make -1; the 10 points come without the server's answer.
        var paid = before with { Energy = before.Energy - 1, Points = before.Points + 10 };
        Assert.Equal((paid, PvpHistoryDBModel.Ended), AfterRestart(() => (Purse, History[^1].status)));

        Mend();
        Do("duels", "expect PopupSystemsClaimListItem3");
        var withPrize = paid with { Gems = paid.Gems + 7, Points = paid.Points + 12 };
        // Four wins of 30 make 120, which is league 2; the rise to it brings the 7 gems and 12
        // points.
        Assert.Equal((withPrize, 120, 2, 30), (Purse, Standing.User.point, Standing.User.league, History[^1].winPoint));

        // The same rise once more, as after a fall.
        History[^1].status = PvpHistoryDBModel.Ended;
        // Reports the match a second time; the prize of the league is already noted, so the purse
        // must not change.
        Do("scene PvpScene", "wait 0.5");
        Assert.Equal((withPrize, PvpHistoryDBModel.Answered), AfterRestart(() => (Purse, History[^1].status)));
    }

    [Fact]
    public void AMatchThatTheServerDoesNotKnowIsNotReportedForEver()
    {
        AtBoard();
        Meet(Opponent((0, 10, 1)));
        Do("duel lose", "wait 0.2");
        // The match id in Opponent is made up by the test and not by the server. The report has to
        // be closed all the same, or it would stay open and be sent again.
        Assert.Equal(PvpHistoryDBModel.Answered, History.Single().status);
    }

    [Fact]
    public void UnlinkingForgetsTheStandingAndTheMatches()
    {
        AtBoard();
        Do("tap btnFight", "duel win", "wait 0.2", "scene HomeScene2", "wait until lblRank Bronze 1");
        SaveGameVelmoraManager.Instance.UnlinkAccount();
        Do("wait 0.1", "expect not lblRank");
        Assert.Null(Standing.pvpUserModel);
        Assert.Empty(AfterRestart(() => History));
    }

    [Fact]
    public void WhoLeavesADuelAndUnlinksHasLostItOnceWhenHeIsBack()
    {
        AtBoard();
        Spoil(Report, _ => null);
        Do("tap btnFight", "duel win", "wait 0.2", "scene PvpScene", "wait 0.5", "tap btnFight", "wait until btnPause");
        Do("tap btnPause", "wait 0.5", "tap btnHome", "wait until scene HomeScene2", "wait 3");
        Do("tap btnProfile", "wait 0.5", "tap btnUnlink", "wait 0.5", "tap btnYes", "wait 0.1");
        Restart();
        Mend();
        Do("scene HomeScene2", "wait 1", "tap btnProfile", "wait 0.5", "tap linkAccountObj", "wait 0.5", "tap btnLogin");
        Do("wait until scene SynDataScene", "wait 1.5", "tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2", "wait 3");
        for (int visits = 0; visits < 3; visits++) Do("duels", "wait 0.5", "scene HomeScene2", "wait 1");
        // A win of 30 and a defeat of -10 leave 20. After three visits, a report that is counted
        // twice would show here.
        Assert.Equal((20, 1, 1), (Standing.User.point, Standing.User.win, Standing.User.lose));
        Assert.Equal([PvpHistoryDBModel.Answered, PvpHistoryDBModel.Answered], AfterRestart(() => History.Select(match => match.status)));
    }

    [Fact]
    public void AFightThatCannotBeginGivesTheEnergyBack()
    {
        AtBoard();
        int energy = Player.pvpEnergy;
        ExpectError("beginning a duel");
        Do("tap btnFight");
        var opponent = Opponent((0, 10, 1));
        Duel.OnRevDataMatching(opponent);
        // Emptied after the record has been accepted, so the fault shows only when the fight is
        // built from it.
        opponent.listItemModel.Clear();
        var failed = Duel;
        Do("wait until PopupSystemsConfirm", "wait 0.6", "key back", "wait 2");
        Assert.NotSame(failed, Duel);
        Assert.Equal((energy, 0), AfterRestart(() => (Player.pvpEnergy, History.Count)));
    }
}
