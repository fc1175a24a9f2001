/*
 * Tests the chain of lessons on the home screen: which one begins on a visit, what it leaves
 * behind, and what has to wait for it. A test first sets the player's step, squad and items, then
 * calls Enter, which is where a due lesson starts, and mostly lets Follow play it to its end.
 * Progress is the pair of Player.Tutorial and Player.readyTutorial, read together as Step. Some
 * lessons also keep stored values of their own, which tests set with the `store` command.
 */
namespace Grimhold.Tests;

public class HomeLessonTests : HomeTest
{
    /// <summary>
    /// The name of the first lesson in the scene, or an empty text if there is none.
    /// </summary>
    static string Shown => Scene.All<Lesson>() is [var lesson, ..] ? lesson.Node.Name : "";
    static (int, int) Step => (Player.Tutorial, Player.readyTutorial);

    /// <summary>
    /// The weapon and the step have to be set before Enter, which decides by them whether a lesson
    /// begins.
    /// </summary>
    static void ComeHome(int tutorial, int ready)
    {
        GoHome(2, 0);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ItemWeapon, 5, 1), CurrencySource.Other);
        Player.Tutorial = tutorial;
        Player.readyTutorial = ready;
        Enter();
    }

    /// <summary>
    /// Does what the lesson asks, frame by frame, until the function from Learn returns true.
    /// </summary>
    static void Follow()
    {
        var learn = LessonCommand.Learn();
        while (!learn()) Frame();
    }

    /// <summary>
    /// Steps 4 and 5 begin their lessons only with ready at 1, while step 7 begins with 0. Step 6
    /// is the team lesson already under way, so it begins again.
    /// </summary>
    [Theory]
    [InlineData(3, 1, "")]
    [InlineData(4, 0, "")]
    [InlineData(4, 1, "TutorialEquipNewWeapon")]
    [InlineData(5, 0, "")]
    [InlineData(5, 1, "TutorialChangeTeam")]
    [InlineData(6, 1, "TutorialChangeTeam")] // left in the middle
    [InlineData(7, 0, "TutorialHeroInfo")]
    [InlineData(8, 1, "")] // waits until cannons are open
    [InlineData(9, 1, "")]
    public void TheDueLessonBeginsAndOthersWait(int tutorial, int ready, string lesson)
    {
        ComeHome(tutorial, ready);
        Assert.Equal(lesson, Shown);
        // Checked only where nothing begins, because a lesson may move the step at its start: the
        // team lesson turns 5 into 6.
        if (lesson == "") Assert.Equal((tutorial, ready), Step);
    }

    /// <summary>The second hero came before the first lesson was over: it follows at the next visit.</summary>
    [Fact]
    public void WhoFollowsTheHandArmsAHeroAndThenMakesATeam()
    {
        ComeHome(4, 1);
        var weapon = Profile.listItemAllModel.listItemModel.Find(item => item.itemID == 5)!;
        Follow();
        Assert.Equal((5, 1, 1), (Player.Tutorial, Player.readyTutorial, weapon.equip));
        // The team lesson is ready after the first one but needs a new visit to begin.
        Enter();
        Follow();
        Assert.Equal((7, 0), Step);
        // Heroes 1 and 2 have their places, and the third stays empty.
        Assert.Equal((1, 2, 0), (Squad.mainHero1, Squad.mainHero2, Squad.mainHero3));
        Assert.False(Game.onTutorial);
    }

    /// <summary>Whoever only does what he is told would else meet the next stages with a hoard instead of a weapon.</summary>
    [Fact]
    public void TheFirstVisitToTheWorkshopTurnsAllScrapIntoLevels()
    {
        GoHome(1, 4);
        Player.scrap = 500;
        // Makes the workshop lesson due through its own stored values; the step in the chain is
        // not touched.
        Do("store lesson.TutorialUpgradeWeapon 0", "store lesson.TutorialUpgradeWeapon.waits 1");
        Enter();
        Follow();
        var weapon = Equipment.WornBy(Profile.GetMainHeroWithId(1)!, ItemType.Weapon)!;
        Assert.True(weapon.level > 10);
        // The level shows that scrap was spent; that the next level can't be paid shows that none
        // worth using is left.
        Assert.False(Wallet.CanPay(ItemUpgrade.ScrapPrice(weapon)));
    }

    /// <summary>He was bought before the wall had room for two, and leads from home.</summary>
    [Fact]
    public void ALeaderAtHomeLeavesTheNewWeaponToWhoFightsAndWaitsForHisPlace()
    {
        GoHome(1, 4);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ItemWeapon, 5, 1), CurrencySource.Other);
        // Hero 3 leads, but the weapon must end up with hero 1.
        Player.mainHero = 3;
        Player.Tutorial = 4;
        Player.readyTutorial = 1;
        Enter();
        Follow();
        Assert.Equal(5, Equipment.WornBy(Profile.GetMainHeroWithId(1)!, ItemType.Weapon)!.itemID);
        Enter();
        // The team lesson would be due at (5, 1), yet it doesn't begin, and the step stays so that
        // it can follow later.
        Assert.Equal(("", (5, 1)), (Shown, Step));
    }

    [Fact]
    public void TheNewHeroIsMetAlsoIfOneWhoWasBoughtLeads()
    {
        GoHome(2, 0);
        Squad.mainHero2 = 2;
        // The leader is 3 and the new hero is 2, so the last check tells whether the lesson opened
        // the new hero or merely the leader.
        Player.mainHero = 3;
        Player.Tutorial = 7;
        Player.readyTutorial = 0;
        Enter();
        Follow();
        Assert.Equal(2, HeroHomeTab.instance!.heroesController.curHero!.charID);
    }

    [Fact]
    public void WhoHasTrainedTheNewHeroNeedsNoIntroduction()
    {
        GoHome(2, 0);
        Squad.mainHero2 = 2;
        // At step (7, 0) the introduction would begin; the hero's level alone keeps it away.
        Profile.GetMainHeroWithId(2)!.level = 9;
        (Player.Tutorial, Player.readyTutorial) = (7, 0);
        Enter();
        Assert.Equal("", Shown);
    }

    /// <summary>After some days the chain is taken as learnt, though his second hero is still to come.</summary>
    [Fact]
    public void WhoTakesDaysForTheFirstStagesMakesATeamAllTheSame()
    {
        ComeHome(9, 0);
        // Step 9 begins nothing by itself, as ComeHome has just shown it. This stored value makes
        // the team lesson due outside the chain, which is why the step is still (9, 0) afterwards.
        Do("store lesson.TutorialChangeTeam 0");
        Enter();
        Follow();
        Assert.Equal(((9, 0), 1, 2), (Step, Squad.mainHero1, Squad.mainHero2));
        // Once followed, the lesson must not come back on the next visit.
        Enter();
        Assert.Equal("", Shown);
    }

    [Fact]
    public void PopupsThatComeByThemselvesWaitForTheLessonAndForEachOther()
    {
        GoHome(2, 0);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ItemWeapon, 5, 1), CurrencySource.Other);
        Player.Tutorial = 4;
        Player.readyTutorial = 1;
        // From here on the daily gift and the boss popup are also made due, so that three things
        // compete for the same visit.
        Player.gift7day = LoginCalendar.FirstWeek;
        LoginDBAccess.SetLoginClaim(true);
        Prefs.SetInt("GameStartOver", 1);
        Game.gamePlayType = GamePlayType.Boss;
        Remote.bossHuntLevelUnlock = 1;
        Enter();
        Play(2);
        // After two seconds the lesson must stand alone, with neither popup open.
        Assert.Equal(("TutorialEquipNewWeapon", "", ""), (Shown, OpenHere(), OpenPopups()));
        Follow();
        Play(2);
        Assert.Equal(("PopupBoss", ""), (OpenHere(), OpenPopups()));
        // The gift comes only once the boss popup is closed; two seconds beside it were not
        // enough.
        Popups.ClosePopup();
        Play(1);
        Assert.Equal(("", "PopupSystemDailyGift"), (OpenHere(), OpenPopups()));
    }

    [Fact]
    public void TheCoinsForTheLastLessonArePaidOnceAndAlsoIfItsPopupIsNeverAnswered()
    {
        GoHome(2, 0);
        double before = Player.money;
        MainController.GetInstance().ShowPopupFinishTutorial();
        Do("expect PopupFinishTutorial");
        // Starts the game again with the popup unanswered. The second call must neither pay nor
        // open anything, so the sum grows by 10000 once.
        Restart();
        MainController.GetInstance().ShowPopupFinishTutorial();
        Assert.Equal((before + 10000, ""), (Player.money, OpenPopups()));
    }

    /// <summary>In this window the hand's light ends in the middle of "Play".</summary>
    [Fact]
    public void NoPressSlipsThroughBetweenTheDarkParts()
    {
        Screen.Size = new(1632, 918);
        ComeHome(4, 1);
        // The lesson is confirmed before the press, so a missing PopupRaidLevel means that the
        // press was held back and not that it came too early.
        Do("wait 2", "expect TutorialEquipNewWeapon", "press 750 1600", "wait 0.5", "expect not PopupRaidLevel");
    }

    /// <summary>In a wide window the speech sinks below the page, as far as its speaker's shoulders.</summary>
    [Fact]
    public void TheButtonThatSkipsALessonLiesOnTheScreen()
    {
        Screen.Size = new(1600, 900);
        ComeHome(5, 1);
        Do("wait 3", "tap btnChangeTeam", "wait 20", "expect btnSkip");
        var skip = Widget("btnSkip");
        // Measures the lower edge of the button in pixels: it must lie between 0 and the window's
        // height of 900.
        Assert.InRange(Pointer.PixelOf(skip, new(0, skip.Box!.Rect.Bottom)).Y, 0, Screen.Size.Y);
    }

    [Fact]
    public void WhoHasDoneItAloneIsNotTaught()
    {
        // Unlike ComeHome, this grants no weapon, so the step passes from 4 to 5 without a lesson.
        GoHome(1, 4);
        Player.Tutorial = 4;
        Player.readyTutorial = 1; // there is no better weapon
        Enter();
        Assert.Equal(("", 5), (Shown, Player.Tutorial));
    }

    [Fact]
    public void AClosedGameBeginsTheLessonAnew()
    {
        ComeHome(5, 1);
        Player.gift7day = 0; // on his first day
        // The lesson has already moved the step to 6. Saving now keeps it half done, and the new
        // start must begin it again from there.
        Save.SavePlayerData();
        Frame();
        StartAgain(Clock.Now);
        Enter();
        Assert.Equal(("TutorialChangeTeam", 6), (Shown, Player.Tutorial));
    }

    /// <summary>What the hand should point at is gone: nobody stays in the dark.</summary>
    [Fact]
    public void ALessonThatCannotGoOnLetsThePlayerGo()
    {
        ComeHome(5, 1);
        // Takes away the page the hand points at. Within twelve seconds the lesson must give up
        // and count as done, with the step at (7, 0).
        Popups.ClosePopup();
        Play(12);
        Assert.Equal(("", (7, 0), false), (Shown, Step, Game.onTutorial));
        // Opening the level popup proves that nothing dark is left to catch the press.
        Tap("btnPlay");
        Assert.Equal("PopupRaidLevel", OpenHere());
    }
}
