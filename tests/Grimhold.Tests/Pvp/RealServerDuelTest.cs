/*
 * Runs one duel against a server in a process of its own, with a second client as the other
 * player. InRealTime waits wherever something depends on that process, and Do drives the game in
 * between.
 */
using Grimhold.Tests.Server;

namespace Grimhold.Tests.Pvp;

/// <summary>
/// The game has to boot after PointGameAtIt, so the base class must not boot it.
/// </summary>
public class RealServerDuelTest() : DuelTest(boot: false)
{
    [Fact]
    public void OnePlayerMeetsTheTeamOfAnother()
    {
        using var server = new ServerProcess();
        server.PointGameAtIt();
        GameHost.Boot();
        ProgressCommand.Make("7 5 1:80:3 2:80:3");
        InRealTime(DuelsCommand.SignIn());
        PopupManager.Instance.CloseAll();
        Do("scene PvpScene");
        InRealTime(() => Standing.HasSeason && Duel.dictHeroTeam.Count == 2);

        var team = Duel.dictHeroTeam.Values;
        double damage = team.Sum(hero => hero._heroDataModel.damage), blood = team.Sum(hero => hero.startBlood);
        var other = Task.Run(async () =>
        {
            var player = await server.NewClient().Linked("Mothwick");
            // Reports the strength of our own team, so that both are equal; the text holds slot
            // and hero, 2_5 being hero 5 in slot 2.
            await player.Match(Math.Round(damage), Math.Round(blood), "2_5#15_7");
        }, TestContext.Current.CancellationToken);
        InRealTime(() => other.IsCompleted);
        // IsCompleted is also true for a failed task, hence this second check.
        Assert.True(other.IsCompletedSuccessfully);

        Do("wait 0.3", "tap btnFight", "wait 0.9");
        InRealTime(() => Duel.pvpOpponentData is not null);
        Do("wait until btnPause", "expect opponentUI/lblName Mothwick");
        Assert.Equal([(2, 5), (15, 7)], Duel.dictOpponentTeam.Select(place => (place.Key, place.Value.CurHero!.charID)));
        Assert.InRange(Duel.opponentUI.totalBlood / blood, 0.95, 1.05);

        Do("duel win");
        InRealTime(() => Duel.endMatchData is not null);
        Assert.Equal((30, 1, "Mothwick", PvpHistoryDBModel.Answered),
            (Standing.User.point, Standing.User.win, History[0].opponentName, History[0].status));
    }
}
