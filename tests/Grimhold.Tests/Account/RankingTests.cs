/*
 * Checks the ranking from both ends: what the game sends about the player, and what it makes of a
 * server's answer. Most tests swap the answer through meddle and read the board's cells, while
 * asked records which servlets were called. One test runs two games in turn against a real server
 * process, and the last two need no board: they check the praise for a boss and the reports to the
 * platform's games service.
 */
using Grimhold.Tests.Server;

namespace Grimhold.Tests;

public class RankingTests : AccountTest
{
    void OpenRanking()
    {
        Main.ShowPopupTopUser();
        Settle();
    }

    [Fact]
    public void OnlyALinkedPlayerIsRankedAndALostScoreIsSentAgain()
    {
        ComeHome("3 5");
        OpenRanking();
        Do("expect btnLink", "key back", "wait 0.5");
        Assert.DoesNotContain("UpUserPointServlet", asked);

        Link();
        // No answer at all stands for a broken connection; the score is lost here and has to go
        // out when the board is next opened.
        meddle = (_, _) => null;
        OpenRanking();
        Do($"expect PopupSystemsAlert/lblContent {Texts.Get("ranking_error")}", "key back", "wait 0.5", "key back", "wait 0.5");

        meddle = (_, answer) => answer();
        OpenRanking();
        var bests = TopUserManager.GetInstance();
        // Progress 3 5 counts as level 25 with 75 stars, three for each level.
        Assert.Equal((25, 75, LineUp.Power), (bests.topLevel, bests.topStar, bests.topCombatPower));
        Assert.NotEqual(0, bests.topCombatPower); // though the castle's screen was never open
        Assert.InRange(int.Parse(Shown("own/lblRank")), 2, 50);

        asked.Clear();
        Do("tap tabLevel", "wait 0.5", "tap tabStars", "wait 0.5", "tap tabLevel", "wait 0.5");
        // Three changes of tab cost one request: a board that has been fetched is shown again from
        // memory.
        Assert.Equal(["GetTopUserServlet"], asked);

        SaveGameVelmoraManager.Instance.UnlinkAccount();
        // Unlinking must also forget the best scores, or the next account would start with them.
        Assert.Equal(0, bests.topLevel);
    }

    [Fact]
    public void NoMarkupAndNoOddPictureOfAServerReachesTheBoard()
    {
        ComeHome("3 5");
        // Nearly every field is wrong in its own way: markup and a line break in the name, a
        // negative score, a picture path leading out of its folder, and a list entry that is a
        // bare number.
        meddle = (_, _) => new(200,
            """{"status":0,"yourRank":"<b>","list":[{"rank":1,"point":-4,"userName":"<b>Bram\n","fbToken":"../ui/logo","country":"??"},7]}""");
        OpenRanking();
        var first = Scene.Single<RankBoard>()!.listStep[0];
        // Losing its angle brackets and line break turns the name into bBram, -4 becomes 0, and
        // the picture falls back to the stranger.
        Assert.Equal(("bBram", true, "0", "portraits/stranger"),
            (first.lblUserName.Text, first.lblUserName.IsPlain, first.lblRankValue.Text, first.imgAvatar.Sprite!.Name));
        Assert.Single(Scene.All<TopCellUI>());
    }

    /// <summary>
    /// Blank fillers, Arabic script and accents without a letter all end as Nameless. In the last
    /// case only the fox and the space after it go, while the accent on its letter and the Chinese
    /// sign stay.
    /// </summary>
    [Theory]
    [InlineData("\u3164\u2800\u3164", "Nameless")]
    [InlineData("مرحبا", "Nameless")]
    [InlineData("\u0301\u0302", "Nameless")]
    [InlineData("🦊 Re\u0301my 雪", "Re\u0301my 雪")]
    public void WhoeverStandsOnABoardHasANameThatCanBeRead(string name, string shown)
    {
        ComeHome("3 5");
        // The name is pasted into the JSON unescaped, so a new case must not contain a quotation
        // mark or a backslash.
        meddle = (_, _) => new(200,
            $$"""{"status":0,"yourRank":"5","list":[{"rank":1,"point":4,"userName":"{{name}}","fbToken":"hero_1","country":""}]}""");
        OpenRanking();
        Assert.Equal(shown, Scene.Single<RankBoard>()!.listStep[0].lblUserName.Text);
    }

    [Fact]
    public void TwoGamesOnOneServerSeeEachOtherAndOutliveItsEnd()
    {
        using var server = new ServerProcess();
        Visit("Nightjar", "3 5", "Nightjar");
        World.Now.Exit();
        World.Restart();
        // A fresh data folder makes the second game a different player; with the old one it would
        // still be Nightjar.
        TestHome.Fresh();
        // Progress 4 1 beats 3 5, so the newcomer stands first and Nightjar second.
        Visit("Mothwick", "4 1", "Mothwick Nightjar");

        server.Kill();
        Do("tap tabLevel");
        Await(() => Scene.Find("lblEmpty") is not null);
        // A dead server costs the player the board and nothing else: the account stays linked.
        Assert.Equal((Texts.Get("ranking_error"), true), (Shown("lblEmpty"), IsLinked));

        void Visit(string name, string progress, string board)
        {
            server.PointGameAtIt();
            Do($"progress {progress}");
            SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, name);
            Await(() => IsLinked);
            PopupManager.Instance.CloseAll();
            Main.ShowPopupTopUser();
            Await(() => Scene.Find("popupLoading") is null);
            // Cells that are switched off are left out, since the board may hold more of them than
            // there are players.
            Assert.Equal(board,
                string.Join(' ', Scene.Single<RankBoard>()!.listStep.Where(step => step.Node.IsOn).Select(step => step.lblUserName.Text)));
            Assert.Equal("1", Shown("own/lblRank"));
            Play(0.5);
        }
    }

    [Theory]
    [InlineData(21, 6, "You are <color=#00FFD4>35%</color>")]
    [InlineData(29, 6, "Strong! You are <color=#00FFD4>60%</color>")]
    [InlineData(24, 7, "<color=red>Legendary!</color> Or at least <color=#00FFD4>96%</color>")]
    [InlineData(24, 8, "<color=red>Legendary!</color> Or at least <color=#00FFD4>99.99%</color>")]
    public void AHuntedBossBringsPraise(int boss, int level, string praise)
    {
        GameHost.Boot();
        // Only the beginning is compared; whatever follows the percentage is left open.
        Assert.StartsWith(praise, TopUserManager.GetInstance().CheckTopOnWinBoss(new() { bossID = boss, curLevel = level }));
    }

    [Fact]
    public void TheGamesServiceGetsWhatIsNoStepBackOnceSomebodyIsSignedIn()
    {
        GameHost.Boot();
        Do("social error", "wait 0.1");
        var (boards, service) = (LeaderBoardControl.GetInstance(), (GamesBoardsStandIn)Platform.Now.GamesBoards!);
        boards.PostHighLevel(9);
        Do("social ok");
        boards.Authenticate();
        Play(0.1);
        foreach (int level in new[] { 1, 5, 5, 4 }) boards.PostHighLevel(level);
        // Level 9, posted before the sign-in, neither arrives nor keeps the later 5 out. A
        // repeated 5 is reported again, the 4 after it is not.
        Assert.Equal([(TopUserType.Level, 5), (TopUserType.Level, 5)], service.reported);

        Do("progress 3 5");
        LeaderBoardControl.GetInstance().ShowLeaderBoard();
        // The first two reports are those checked above; opening the board adds all three scores.
        Assert.Equal([(TopUserType.Level, 25), (TopUserType.Star, 75), (TopUserType.CombatPower, LineUp.Power)], service.reported.Skip(2));
    }
}
