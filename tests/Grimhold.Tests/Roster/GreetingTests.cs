/*
 * Follows the popups that welcome new heroes, allies and pets. A reward is granted and shown
 * first, the greeting comes when that show is closed or at the next visit home, and lessons wait
 * behind it. The tests look at the topmost popup through Shown and Title, and restart the game at
 * chosen moments to see what is remembered. The waits matter, because the greeting opens only some
 * time after the page before it has closed.
 */
namespace Grimhold.Tests;

public class GreetingTests : GameTest
{
    static string Shown => PopupManager.Instance.Top?.Node.Name ?? "";
    /// <summary>
    /// Works only while a greeting lies on top. Another popup there has no JoiningUI, and the
    /// lookup would throw.
    /// </summary>
    static string Title => Shown == "" ? "" : PopupManager.Instance.Top!.Get<JoiningUI>()!.lblTitle.Text;

    /// <summary>
    /// The wait is long enough for a greeting that is still due to open.
    /// </summary>
    static void ComeHome() => Do("scene HomeScene2", "wait 2.5");

    [Fact]
    public void AHeroFillsTheWindowOnceAndAllOthersOfAChestShareAPopup()
    {
        // Hero 1 is already owned and ally 2 comes twice. That leaves hero 4 for a window of his
        // own, and allies 2 and 3 with pet 1 for the shared popup, hence three rows.
        Do("progress 7 5 1 2", "reward AllyHero 2, MainHero 4, Pet 1, AllyHero 3, AllyHero 2, MainHero 1", "wait 5",
            "tap btnBack", "wait 2");
        Assert.Equal(("PopupHeroJoins", "Hob Barrel joins you"), (Shown, Title));
        Do("tap btnClose", "wait 1.5");
        Assert.Equal(("PopupFriendsJoin", "New friends", 3), (Shown, Title, Scene.All<FriendRow>().Count));
        Assert.Equal(2, PopupManager.Instance.Top!.Node.GetAllBelow<Figure>().Count(ally => ally.Look.EndsWith("_front"))); // and a pet
        // The same kinds come again, so closing the chest brings no greeting.
        Do("tap btnClose", "wait 2", "reward AllyHero 3, Pet 1, MainHero 4", "wait 4", "tap btnBack", "wait 2");
        Assert.Equal("", Shown);
    }

    /// <summary>The first chest opens long before allies have a place.</summary>
    [Theory]
    [InlineData("1 9", "lblWhen Fights beside you after stage 13.")]
    [InlineData("2 3", "not lblWhen")]
    public void WhoComesTooEarlySaysWhenHeWillFight(string progress, string says) =>
        Do($"progress {progress}", "reward AllyHero 1", "wait 4", "tap btnBack", "wait 2", "expect PopupFriendsJoin", $"expect {says}");

    /// <summary>He is greeted at the next start, unless the greeting had opened, and has come once in any case.</summary>
    [Theory]
    [InlineData(new string[0], "PopupHeroJoins")]
    [InlineData(new[] { "wait 2" }, "PopupHeroJoins")]
    [InlineData(new[] { "wait 2.5", "tap btnBack", "wait 0.1" }, "PopupHeroJoins")]
    [InlineData(new[] { "wait 2.5", "tap btnBack", "wait 0.5" }, "")]
    [InlineData(new[] { "wait 2.5", "tap btnBack", "wait 2.5", "tap btnClose" }, "")]
    public void AKillLosesNoGreetingAndRepeatsNone(string[] until, string greeted)
    {
        Do(["progress 7 5 1 2", "reward MainHero 4", .. until]);
        // Compared after the restart: a reward granted a second time would show up as more cards
        // of hero 4. The three heroes are 1, 2 and the new one.
        int cards = ZombieSaveGameManager.instance.GetHeroCard(4);
        Restart();
        Assert.Equal((3, cards), (Profile.listMainHeroesDB.Count, ZombieSaveGameManager.instance.GetHeroCard(4)));
        ComeHome();
        Assert.Equal(greeted, Shown);
        // The second start must be silent in each case, even where the first one had to make up
        // for the greeting.
        Restart();
        ComeHome();
        Assert.Equal("", Shown);
    }

    /// <summary>Allies and pets leave for fusions; another of the kind is no stranger.</summary>
    [Fact]
    public void WhoWasThereBeforeIsNotGreetedAgain()
    {
        // The pet is greeted here, and only then removed. The memory must hold the kind and not
        // the pet itself, or the next one would count as new.
        Do("progress 7 5 1 2", "reward Pet 2", "wait 2.5", "tap btnBack", "greet");
        PetManager.GetInstance().RemovePet(PetManager.GetInstance().listPet[0]);
        Restart();
        ComeHome();
        Do("reward Pet 2", "wait 2.5", "tap btnBack", "wait 2");
        Assert.Equal("", Shown);
    }

    /// <summary>What was open before stays behind the greeting; what has opened with the hero comes first.</summary>
    [Fact]
    public void AHeroOfAPackIsGreetedOverThePageWhereItWasBought()
    {
        Do("progress 2 5 1 2", "tap \"Lucky spin\"", "wait 0.6");
        Buy(34);
        // The window with the bought items comes first, and the greeting must not cover it.
        Do("wait 3", "expect PopupSystemsClaimItems", "expect not PopupHeroJoins");
        // Skips to the end of the show, so that the back button can close it.
        Scene.Single<ClaimBonusItemUI>()!.ShowRest();
        Do("tap btnBack", "wait 2");
        Assert.Equal("Father Rime joins you", Title);
        Do("tap PopupHeroJoins/btnClose", "wait 0.5");
        // The spin page was open all the time beneath both windows and is on top again.
        Assert.Equal("PopupLuckySpin", Shown);
    }

    [Fact]
    public void AtHomeTheLessonWaitsForTheGreeting()
    {
        Do("progress 2 1 1");
        Player.Tutorial = (int)TutorialStep.WeaponWorn;
        Player.readyTutorial = 1;
        Do("store lesson.TutorialChangeTeam 0");
        // Granted directly, without a chest to close, so that the greeting is first due on coming
        // home, where the lesson is due as well.
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.MainHero, 2, 1), CurrencySource.Other);
        ComeHome();
        // While the greeting is open no lesson exists at all. It appears only once "greet" has
        // closed the popup.
        Assert.Equal(("PopupHeroJoins", 0), (Shown, Scene.All<Lesson>().Count));
        Do("greet", "wait until hand");
        Assert.Equal("TutorialChangeTeam", Scene.All<Lesson>()[0].Node.Name);
    }

    /// <summary>A lesson takes the back key, but not from a greeting that lies before it.</summary>
    [Fact]
    public void TheBackKeyClosesAGreetingThatCameInALesson()
    {
        Do("progress 2 1 1");
        Player.Tutorial = (int)TutorialStep.WeaponWorn;
        Player.readyTutorial = 1;
        // The first greeting is closed to let the lesson start. The second reward then arrives
        // while the lesson is running.
        Do("store lesson.TutorialChangeTeam 0", "reward MainHero 2", "wait 4", "tap btnBack", "greet", "wait until hand",
            "reward MainHero 4", "wait 4", "tap btnBack", "wait 2");
        Assert.Equal("PopupHeroJoins", Shown);
        Main.CloseCurrentPopup();
        Do("wait 0.5");
        // One step back has closed the greeting and nothing more, so the lesson is still there.
        Assert.Equal(("", "TutorialChangeTeam"), (Shown, Scene.All<Lesson>()[0].Node.Name));
    }

    /// <summary>The game is killed while the stars still come: at home the hero is greeted, and then stands beside the first.</summary>
    [Fact]
    public void TheHeroOfAWonStageSurvivesAKillBeforeHisGreeting()
    {
        // The seed fixes chance, and hero 1 fights at level 150 with evolution 6.
        Do("seed 7", "stage 1 10 1:150:6", "store lesson.TutorialChangeTeam 0", "win");
        Restart();
        Assert.Equal(2, Profile.listMainHeroesDB.Count);
        ComeHome();
        Assert.Equal("Russet joins you", Title);
        Do("greet", "learn");
        // The lesson puts the new hero into the squad, which held one before.
        Assert.Equal(2, CastleManager.GetInstance().Squad.Count());
    }

    /// <summary>However many allies five chests bring, they hold the player up once.</summary>
    [Fact]
    public void EachShowOfChestsIsFollowedByOnePopupForAllItsAllies()
    {
        Do("seed 2", "progress 7 5 1 2", "tap tabShop", "wait 0.6", "tap btnChests", "wait 0.1");
        int most = 0;
        for (int round = 0; round < 4; round++)
        {
            // Counted before the purchase, because the popups expected below follow from the
            // growth of both numbers.
            var (heroes, allies) = (Profile.listMainHeroesDB.Count, Kinds());
            // Filled up anew each round, so that no round fails for want of gems.
            Player.diamond = 560;
            Do("tap btnX5#3", "wait 0.4", "tap btnYes", "wait 0.3");
            Scene.Single<CaseOpeningUI>()!.ShowRest();
            Do("tap btnBack", "wait 1.5");
            List<string> shown = [];
            // Notes the top popup and closes it, until none is left. A greeting that opened later
            // than 1.5 seconds after the one before would be missed.
            for (; Shown != ""; Do("tap btnClose", "wait 1.5")) shown.Add(Shown);
            var joined = Enumerable.Repeat("PopupHeroJoins", Profile.listMainHeroesDB.Count - heroes);
            // One window for each new hero comes first, then a single popup if any new kind of
            // ally came, however many there were.
            Assert.Equal([.. joined, .. Kinds() > allies ? ["PopupFriendsJoin"] : Array.Empty<string>()], shown);
            most = Math.Max(most, Kinds() - allies);
        }
        // Without a round of two new allies the test would prove nothing about sharing a popup, so
        // it fails with a hint instead of passing idly.
        Assert.True(most > 1, "no round brought two new allies: try another seed");

        static int Kinds() => AllyRoster.All.DistinctBy(ally => ally.charID).Count();
    }
}
