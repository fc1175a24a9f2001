/*
 * Checks the helpers other tests lean on: the error log, the progress command, scripts that
 * restart and the restart itself. The tests drive the game through Do or direct calls, then read
 * the state that is left, often after Restart, so that only saved values count.
 */
using Xunit.Sdk;

namespace Grimhold.Tests;

/// <summary>Tests of what all other tests rely on.</summary>
public class GameTestTests : GameTest
{
    [Fact]
    public void AnErrorFailsATestUnlessItIsExpectedAndThenItMustCome()
    {
        MainThread.Post(() => throw new InvalidOperationException("torn rope"));
        Frame();
        Assert.Contains("torn rope", Assert.Throws<FailException>(LoggedErrors.Check).Message);

        // An expected error that does not come is a failure too. That check also uses the
        // expectation up, so it is announced anew before the error is really thrown.
        ExpectError("torn rope");
        Assert.Throws<FailException>(LoggedErrors.Check);

        ExpectError("torn rope");
        MainThread.Post(() => throw new InvalidOperationException("torn rope"));
        Do("wait 0.1");
    }

    [Fact]
    public void ProgressBringsHomeAPlayerWhoCanTouchEverythingAndIsSaved()
    {
        Do("progress 7 5 1:20:2 5 ally2:10", "expect lblStage Stage 66", "expect not Lesson", "tap btnMap");
        Assert.Contains("there is no btnNone", Assert.Throws<FailException>(() => Do("tap btnNone")).Message);
        Restart();
        // The command names the last stage won, so the next is 7-6, shown on the label as 66
        // because six chapters of ten come before it. Hero 1 has level 20 and the ally level 10.
        Assert.Equal((new StagePlace(7, 6), 20, 10),
            (StagePlace.Next, Profile.listMainHeroesDB[1].level, Profile.listAllyHeroesDB.Values.Single().level));
        Assert.Equal(5, CastleManager.GetInstance().curCastleDBModel.mainHero2);
    }

    [Fact]
    public void AScriptNeedNotWaitForTheGamesStart()
    {
        Do("progress 3 5", "restart", "progress 3 6");
        Assert.Empty(SaveAudit.Differences());
    }

    [Fact]
    public void ARestartFindsOnlyWhatWasSavedAndMayComeOnAnotherDay()
    {
        ProgressCommand.Make("1 10");
        Player.diamond = 7;
        Player.coinLootBox = 0;
        Save.SavePlayerData();
        Frame();
        Player.coinLootBox = 1; // no balance: nothing saves it
        Assert.Equal((7, 0), AfterRestart(() => (Player.diamond, Player.coinLootBox)));
        // The loot box is back at its saved 0 after the first restart; a day away brings it to 5.
        Restart(away: TimeSpan.FromDays(1));
        Assert.Equal(5, Player.coinLootBox);
    }
}
