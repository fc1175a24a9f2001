/*
 * Plays the Endless tab of the home scene through text commands and reads the outcome from
 * widgets, the player and the saved row. The usual path starts with AtHome, which sets up a run
 * and opens the tab. Then the clock moves, by ComeBack with a restart or by Clock.Set without one,
 * and the round or the absence is settled. Checks made inside AfterRestart show what the save has
 * kept.
 */
namespace Grimhold.Tests;

/// <summary>Tests of the endless road's rounds, their ladder, and absences.</summary>
public class EndlessHomeTests : RoadTest
{
    /// <summary>
    /// A valid ladder of a single rung; its length of 1 is what the test counts, on screen and
    /// after a restart, once it is taken.
    /// </summary>
    const string OneRung = """{"list":[{"star":7,"listbonusItem":[{"bonusItemTypes":14,"bonusValue":900}]}]}""";

    static readonly TimeSpan round = TimeSpan.FromDays(3);

    /// <summary>
    /// Restarts with the clock moved by the given span and opens the tab again. A negative span
    /// sets the clock back; default lets no time pass, which shows what was really saved.
    /// </summary>
    static void ComeBack(TimeSpan away)
    {
        Restart(away);
        Do("scene HomeScene2", "wait 0.1");
        HomeController.instance!.ShowTab(GameTabbar.Tabbar.Endless);
        Do("wait 0.8");
    }

    [Theory]
    [InlineData("4 4")]
    [InlineData("4 5")]
    public void ThePlateOpensTheRoadFromItsStageOn(string progress)
    {
        // One stage decides: at 4 5 the tap opens the road's popup, at 4 4 it only brings
        // something up in PopupManager.
        Do($"progress {progress}", "tap EndlessPlate", "wait 0.4");
        Assert.Equal(progress == "4 5", GamePopupController.instance!.Top is not null);
        Assert.Equal(progress == "4 4", PopupManager.Instance.Top is not null);
    }

    [Fact]
    public void RoundsAreCountedFromTheirStart()
    {
        var start = new DateTime(2020, 5, 14, 0, 0, 0, DateTimeKind.Utc).ToLocalTime();
        // Nine days are three rounds, yet the counter must stay at 0 before the first start
        // instead of falling to -3, and the end is that of the first round.
        Clock.Set(start.AddDays(-9));
        Assert.Equal((0, start + round), (EndlessRounds.numbEndlessCounter, EndlessRounds.End));
        Row.lastKmGo = 3;
        // The instant at which a round ends already belongs to the next one: exactly three days
        // after the start the counter is 1.
        Clock.Set(start + round);
        Assert.Equal((1, true), (EndlessRounds.numbEndlessCounter, EndlessRounds.GetInstance().CheckCounterTime()));
    }

    [Theory]
    [InlineData(15, 10, 0)]
    [InlineData(100, 55, 28891)]
    public void AnEndedRoundPaysItsRungsOnceAndBeginsAnew(int km, int gems, int research)
    {
        AtHome($"road {km} 2");
        Player.token = 500;
        int before = Player.diamond;
        Frame();
        // Five rounds go by at once, but the rungs are paid a single time.
        ComeBack(round * 5);
        Do("expect not btnGo", "expect not PopupOfflineTokens", "tap btnClaim", "wait 0.4");
        var question = Widget("lblContent").Get<Label>()!.Text;
        Assert.Contains($"{km} km, 500 tokens, booster points and the heroes' endless levels are lost.", question);
        Assert.Equal(research > 0, question.EndsWith("research points."));
        // The question alone changes nothing; gems and kilometres move only after btnYes.
        Assert.Equal((before, km), (Player.diamond, Row.numbKm));
        Do("tap btnYes", "wait 3");
        Assert.Equal(research > 0, Scene.All<BonusItemUI>().Exists(cell => cell.lblItemName.Text == Texts.Get("research_point")));
        Assert.Empty(EndlessRounds.GetInstance().Claim());
        ComeBack(default);
        Do("expect btnGo", "expect lblKM 0 km", "expect lblHighestDistance Best: 0 km");
        // A total level of 3 means three heroes back at level 1. The 28891 research points equal
        // GetNewRPPrestige(100, 0).
        Assert.Equal((before + gems, research, 0, 3),
            (Player.diamond, (int)Player.reSearchPoint, (int)Player.token, Profile.GetTotalEndlessLevel()));
    }

    [Fact]
    public void ARoundThatTheClockBeginsAgainPaysOnlyTheRungsThatItHasNotPaid()
    {
        AtHome("road 15 2");
        int before = Player.diamond;
        // Gems are counted from the start of the test, not per pass: the first pass pays 10, the
        // second repeats the same rungs and adds nothing, and the third reaches 30 km and adds
        // only the 10 that are new.
        foreach (var (km, gems) in new[] { (15, 10), (15, 10), (30, 20) })
        {
            Do($"road {km} 2");
            Frame();
            ComeBack(round);
            Do("tap btnClaim", "wait 0.4", "tap btnYes", "wait 0.5");
            Assert.Equal(before + gems, Player.diamond);
            // Going back by one round makes the round just paid begin again.
            ComeBack(-round);
        }
    }

    [Fact]
    public void ARoundWithoutPrizesGivesWayInSilence()
    {
        AtHome("road 2");
        ComeBack(round);
        Do("expect btnGo", "expect lblKM 0 km", "expect not PopupOfflineTokens");
        Assert.InRange(EndlessRounds.End - Clock.Now, TimeSpan.Zero, round);
    }

    [Theory]
    [InlineData(136)]
    [InlineData(9000)] // before the first round
    public void AClockSetBackKeepsTheRunAndShowsNoMoreThanARound(int days)
    {
        AtHome("road 15");
        Clock.Set(Clock.Now.AddDays(-days));
        Do("wait 1.2", "expect btnGo", "expect lblKM 15 km");
        // Hours from 0 to 72 are accepted, which is one round of three days.
        Assert.Matches(@" ([0-6]?\d|7[0-2]):\d\d(:\d\d)?$", Widget("roundClock/lblTime").Get<Label>()!.Text);
        // The row takes over the counter of the earlier round while its 15 kilometres stay.
        Assert.Equal((EndlessRounds.numbEndlessCounter, 15), AfterRestart(() => (Row.endlessCounter, Row.lastKmGo)));
    }

    [Fact]
    public void ARoundEndsWhileItIsWatched()
    {
        AtHome("road 5");
        // The wait of 1.2 seconds crosses the end while the tab is open, without a restart.
        Clock.Set(EndlessRounds.End.AddSeconds(-1));
        Do("wait 1.2", "expect roundClock/lblTime End", "expect btnClaim", "expect not btnGo");
    }

    /// <summary>There is nothing to claim then, and claiming would end the run.</summary>
    [Fact]
    public void ARoundWithoutPrizesGivesWayWhileItIsWatched()
    {
        AtHome("road 2");
        Clock.Set(EndlessRounds.End.AddSeconds(-1));
        Do("wait 1.2", "expect btnGo", "expect not btnClaim", "expect lblKM 0 km");
        Assert.InRange(EndlessRounds.End - Clock.Now, TimeSpan.Zero, round);
    }

    [Theory]
    [InlineData(OneRung, true)]
    [InlineData(null, false)]
    [InlineData("<html>", false)]
    [InlineData("{}", false)]
    [InlineData("""{"list":[]}""", false)]
    [InlineData("""{"list":[null]}""", false)]
    [InlineData("""{"list":[{"star":7},{"star":7}]}""", false)]
    [InlineData("""{"list":[{"star":7,"listbonusItem":[{"bonusItemTypes":"MainHero","bonusValue":999}]}]}""", false)]
    public void OnlyALadderThatCanBeClimbedReplacesTheShippedOne(string? answer, bool isTaken)
    {
        var own = Http.LocalServer;
        int asked = 0, shipped = Tuning.listEndlessPrizeModel.Count;
        Do($"progress {Progress}");
        // Only the ladder's request is answered and counted here; other paths still reach the
        // server that was set before. It must be in place before the tab is tapped, since opening
        // the tab sends the request.
        Http.LocalServer = (path, fields) =>
        {
            if (!path.Contains("EndLessServlet")) return own!(path, fields);
            asked++;
            return answer is null ? null : new(200, answer);
        };
        Do("tap tabEndless", "wait 0.6");
        Assert.Equal((1, isTaken ? 1 : shipped), (asked, Scene.All<EndlessRewardCellUI>().Count));
        // A ladder that was taken is saved, and a refused one leaves no trace in the save.
        Assert.Equal(isTaken ? 1 : shipped, AfterRestart(() => EndlessRounds.GetInstance().Ladder.Count));
    }

    [Fact]
    public void ASavedLadderThatCannotBeReadIsAskedForAgain()
    {
        // The text breaks off before any rung, so finding listbonusItem afterwards proves that it
        // was replaced.
        EndlessPrizeDBAsset.SetEndlessPrize("{\"list\":");
        AtHome();
        Assert.Contains("listbonusItem", EndlessPrizeDBAsset.GetEndlessPrize());
    }

    [Fact]
    public void ANewDawnAtHomeKeepsTheRecord()
    {
        AtHome("road 100 8");
        Do("tap btnPrestige", "wait 0.5", "tap PopupPrestige/btnPrestige", "wait 0.1");
        Assert.Equal((29154, 0, 100, 3),
            AfterRestart(() => (Player.reSearchPoint, Row.numbKm, Row.lastKmGo, Profile.GetTotalEndlessLevel())));
    }

    [Theory]
    [InlineData("tap PopupRaidLevel/btnClose")]
    [InlineData("key back")]
    public void WhoTurnsAwayFromTheRoadIsInTheCampaign(string away)
    {
        AtHome();
        Do("tap btnGo", "wait 0.5");
        // The mode changes as soon as the popup opens, so both ways out have to change it back.
        Assert.Equal(GamePlayType.EndLess, Game.gamePlayType);
        Do(away, "wait 0.1");
        Assert.Equal(GamePlayType.Campain, Game.gamePlayType);
    }

    // ---------------------------------------------------------------- absences

    [Theory]
    [InlineData(1.5)]
    [InlineData(-600)]
    public void AShortAbsenceOrAClockSetBackPaysNothing(double minutes)
    {
        AtHome("road 10");
        ComeBack(TimeSpan.FromMinutes(minutes));
        Do("expect not PopupOfflineTokens");
        Assert.Equal((0, 10), (Player.token, Row.numbKm));
    }

    [Theory]
    [InlineData(0, "tap btnClaimToken", "1#2#3", 29, 367190)]
    [InlineData(2, "key back", "", 10, 13512)]
    public void AnAbsenceIsPaidOnceWithAllThatMultipliedIt(int vip, string claim, string squad, int km, double tokens)
    {
        // With an empty squad nobody walks: the run stays at 10 km, and 13512 is twice
        // GetLevelToken2(10), 6756. Squad 1#2#3 gets from 10 to 29 km in the same 50 minutes.
        AtHome("road 10 400");
        EndlessSquadDBModel.SetEndlessSquad(squad);
        Player.vipLevel = vip;
        Save.SavePlayerData();
        Frame();
        ComeBack(TimeSpan.FromMinutes(50));
        MaxMediationHelper.PaysAtOnce = true;
        Do("tap btnX2OfflineToken");
        Do(vip > 0 ? ["tap btnVip"] : ["tap btnX20_OfflineToken", "wait 0.4", "tap PopupPurchase/btnBuy", "wait 0.5"]);
        ComeBack(default); // killed with the offer open
        Do(claim, "wait 1.5", $"expect lblKM {km} km");
        double paid = Player.token;
        // The factor 40 is the doubling times the twentyfold; both must outlive the restart made
        // while the offer was open.
        Assert.InRange(paid / (tokens * 40), 1, 1.01);
        ComeBack(default);
        Do("expect not PopupOfflineTokens");
        // The claim uses up the twentyfold, so the next absence starts without it.
        Assert.Equal((paid, km, false), (Player.token, Row.lastKmGo, OfflineOffer.GetInstance().IsTwentyfold));
    }
}
