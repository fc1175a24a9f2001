/*
 * Plays the castle page: upgrades, the slots for allies, the hero in the keep, and the lessons
 * that teach them. Most tests start with OpenCastle, which prepares the squad and purse, writes
 * the castle level and then opens the page. Scripted taps and drags change the game, and the tests
 * read the result from the castle row, the roster and the player. What has to be saved is read
 * within AfterRestart, so a change that lived only in memory would fail.
 */
namespace Grimhold.Tests;

public class CastleScreenTests : RosterTest
{
    /// <summary>
    /// Looked up anew at each use, because a row kept from before a restart would no longer be the
    /// one in play.
    /// </summary>
    static CastleDBModel Row => CastleManager.GetInstance().curCastleDBModel;
    /// <summary>
    /// The order is left 1, right 1, left 2, right 2, and 0 is an empty slot. The number is the
    /// ally's place in the roster and not his kind: an only ally of kind 5 stands as 1.
    /// </summary>
    static (int, int, int, int) Slots => (Row.leftHero1, Row.rightHero1, Row.leftHero2, Row.rightHero2);

    static void OpenCastle(int level, string squad = "1 2", double coins = 0, int gems = 0)
    {
        OpenTab(squad, coins, gems);
        Row.level = level;
        // The level is handed to the manager before the page opens, so the page is built for that
        // level.
        CastleManager.GetInstance().UpdateCastle(Row);
        Do("tap btnCastle", "wait 0.1");
    }

    /// <summary>
    /// Without an ally the upgrade brings one of kind 1. Whoever has ally 5 keeps him alone, as
    /// Single would throw on a second one.
    /// </summary>
    [Theory]
    [InlineData("1", 1)]
    [InlineData("1 ally5", 5)]
    public void TheFirstUpgradeIsFreeAndBringsAnAllyToWhoHasNone(string squad, int ally)
    {
        OpenCastle(1, squad);
        Do("expect btnUpgrade/coins/lblAmount Free", "tap btnUpgrade");
        Assert.Equal(1, Save.GetCurrentUpgradeQuest(QuestSequenceType.Daily, QuestModel.UpgradeQuestTarget.Castle));
        Assert.Equal((2, ally), AfterRestart(() => (CastleUpgrade.Level, AllyRoster.All.Single().charID)));
    }

    /// <summary>
    /// With neither price at hand the gems are the ones reported. One coin short of 6000 refuses
    /// the upgrade and leaves the 10 gems untouched, so nothing is taken in part.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, "PopupSystemsNoGem")]
    [InlineData(5999, 10, 3, "PopupSystemsNoCoins")]
    [InlineData(6000, 10, 4, null)]
    public void ALaterOneTakesBothPricesOrNone(double coins, int gems, int level, string? refusal)
    {
        OpenCastle(3, coins: coins, gems: gems);
        Do("tap btnUpgrade", "wait 0.1", $"expect shield/lblName {(level == 4 ? "Shield" : "Castle lv 4")}");
        Assert.Equal(refusal, PopupManager.Instance.Top?.Node.Name);
        Assert.Equal(refusal is null ? (level, 0.0, 0) : (level, coins, gems),
            AfterRestart(() => (CastleUpgrade.Level, Player.money, Player.diamond)));
    }

    [Fact]
    public void TheLastLevelIsTheEnd()
    {
        // Coins and gems are plentiful, so that only the level can be the reason for the refusal.
        OpenCastle(15, coins: 1e15, gems: 100_000);
        Do("expect btnUpgrade/lblText Max level", "expect lava/lblName Lava Trap");
        Assert.False(CastleUpgrade.TryUpgrade());
    }

    [Fact]
    public void ADraggedAllyTakesOneOpenSlotAtATime()
    {
        OpenCastle(4);
        NewAlly(1);
        NewAlly(2);
        // At level 4 neither the second left slot nor the keep takes an ally, so both drags leave
        // the slots empty.
        Do("drag RosterCell#1 slotLeft2", "drag RosterCell#1 slotHero");
        Pointer.Press(Pointer.PixelOf(Widget("RosterCell#1")));
        Frame();
        Pointer.Move(Pointer.PixelOf(Widget("slotLeft1")));
        Do("wait 0.1", "expect dragged");
        // The window loses the focus while the pointer is still down. No release ever comes, so
        // the drag must be dropped by this event alone, without placing the ally.
        RawInputs.Add(new(RawKind.FocusLost));
        Do("wait 0.1", "expect not dragged");
        Assert.Equal((0, 0, 0, 0), Slots);
        // The second drag moves the same ally, so his first slot becomes empty again. Ally 2 then
        // takes the place from him.
        Do("drag RosterCell#1 slotLeft1", "drag RosterCell#1 slotRight1");
        Assert.Equal((0, 1, 0, 0), Slots);
        Do("drag RosterCell#2 slotRight1");
        Assert.Equal((0, 2, 0, 0), AfterRestart(() => Slots));
    }

    [Fact]
    public void AHeldButtonRaisesAnAllyAsLongAsTheCoinsLast()
    {
        OpenCastle(4, coins: 100_000);
        NewAlly(1);
        // One second of holding buys nine levels, from 1 to 10.
        Do("tap RosterCell#1", "wait 0.5", "hold PopupCastleAlly/btnUpgrade 1");
        Assert.Equal(10, AllyRoster.All[0].level);
        Player.money = 0;
        Do("hold PopupCastleAlly/btnUpgrade 1");
        // Top is null although the ally's own popup is still open, so that one does not count
        // here. Only the single tap below, made without coins, brings up a popup.
        Assert.Null(PopupManager.Instance.Top); // it ends quietly
        Do("tap PopupCastleAlly/btnUpgrade", "wait 0.1");
        Assert.NotNull(PopupManager.Instance.Top);
    }

    [Fact]
    public void ThePopupPutsAnAllyIntoTheChosenSlotAndTakesItDown()
    {
        OpenCastle(8);
        NewAlly(1);
        // Taken while no ally stands on the wall, as the measure for both the rise and the return
        // to the old power.
        long alone = LineUp.Power;
        // The slot is tapped first, and that choice decides where btnEquip puts the ally.
        Do("tap slotRight2", "tap RosterCell", "wait 0.5", "tap btnEquip", "wait 0.5");
        Assert.Equal((0, 0, 0, 1), Slots);
        Assert.True(LineUp.Power > alone);
        Do($"expect lblCP Squad CP {OstrelHelper.FormatGameMoney(LineUp.Power)}", "tap RosterCell", "wait 0.5",
            "expect btnEquip/lblText Stand down", "tap btnEquip", "wait 0.1");
        Assert.Equal(((0, 0, 0, 0), OstrelHelper.FormatGameMoney(alone)), AfterRestart(() => (Slots, Save._gameStatsDBModel!.totalCP)));
    }

    [Fact]
    public void AHeroIsDraggedIntoUseAndATapLeadsToHisPage()
    {
        OpenCastle(2);
        // The drag puts hero 2 into the keep. The tap on hero 1 afterwards only opens his page, so
        // the main hero stays 2.
        Do("tap slotHero", "drag RosterCell#2 slotHero", "tap RosterCell#1", "wait 0.1", "expect txtHeroName Bram Gatewright");
        Assert.Equal(2, AfterRestart(() => Player.mainHero));
    }

    [Fact]
    public void ALongListScrollsSidewaysWithFewCells()
    {
        OpenCastle(8);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, 1, 60), CurrencySource.Other);
        // The drag runs along the list and not up to a slot, so it has to scroll instead of
        // lifting an ally.
        Do("wait 0.1", "drag RosterCell#6 RosterCell#1", "wait 1");
        var cells = Scene.All<HeroCellTabCastleUI>();
        // Sixty allies are served by a handful of cells that are filled anew while scrolling. The
        // first ally has left them, which proves that the list moved.
        Assert.InRange(cells.Count, 7, 11);
        Assert.DoesNotContain(cells, cell => cell.curHero!.index == 1);
        Assert.Equal((0, 0, 0, 0), Slots);
    }

    [Fact]
    public void ASlotThatNamesNobodyDoesNotCatchTheNextAlly()
    {
        ProgressCommand.Make("3 1");
        // Names ally 1 while the roster is empty.
        Row.leftHero1 = 1;
        CastleManager.GetInstance().UpdateCastle(Row);
        Restart();
        // Called only for its effect: the castle has to load before the ally exists. If he came
        // first, the stale number would find him and put him on the wall.
        CastleManager.GetInstance();
        NewAlly(1);
        Assert.Null(AfterRestart(() => LineUp.At(1)));
    }

    [Fact]
    public void TheLastLessonPaysItsCoins()
    {
        OpenTab("1");
        Do("store lesson.TutorialUpgradeCastle 0", "tap btnCastle", "learn");
        // The lesson also leaves the new ally in the first slot, which the player started without.
        Assert.Equal((1, 10_000.0), AfterRestart(() => (Row.leftHero1, Player.money)));
    }

    /// <summary>His ally was promised to fight after stage 13. The hero who leads stays the strong one.</summary>
    [Fact]
    public void WhoFollowsTheHandAfterStage13HasHisAllyOnTheWall()
    {
        Do("progress 2 2 1:5 2:20 ally5");
        string[] lessons = ["UnlockCastle", "EquipHero", "UpgradeCastle"];
        // A stored 0 marks a lesson as still to be given. Three are open, and the three "learn"
        // steps below go through them.
        foreach (var lesson in lessons) Do($"store lesson.Tutorial{lesson} 0");
        Player.mainHero = 2;
        // Before stage 13 is won, coming home must not start the castle lesson yet.
        Do("scene HomeScene2", "wait 2", "expect not TutorialUnlockCastle");
        StageCommand.WinUpTo(new(2, 3), 3);
        Do("scene HomeScene2", "learn", "learn", "learn");
        Assert.Equal((2, (1, 0, 0, 0)), AfterRestart(() => (Player.mainHero, Slots)));
    }

    [Fact]
    public void WhoseGameIsClosedBeforeHisAllyStandsOnTheWallIsLedBack()
    {
        OpenCastle(1);
        Do("tap btnUpgrade");
        Restart();
        // Behind returns a function, which is called at once to count what waits. The ally came
        // with the free upgrade and has no slot yet, so it gives 1 until he is placed.
        Assert.Equal(1, Waiting.Behind("Castle")());
        LineUp.Place(1, AllyRoster.All[0]);
        Assert.Equal(0, Waiting.Behind("Castle")());
    }

    /// <summary>A save may name nobody for the keep.</summary>
    [Fact]
    public void WhoHasNobodyInTheKeepDragsAHeroThere()
    {
        OpenTab("1 2");
        Player.mainHero = 0;
        // The script waits for the pointing hand before it drags, since the lesson first has to
        // reach that step.
        Do("store lesson.TutorialEquipHero 0", "tap btnCastle", "wait until TutorialEquipHero/hand", "wait 1",
            "drag RosterCell#1 slotHero", "learn");
        Assert.Equal(1, Player.mainHero);
    }

    [Fact]
    public void ALessonThatBeginsAsThePlayerLeavesWaitsForHisReturn()
    {
        OpenTab("1");
        Do("store lesson.TutorialUpgradeCastle 0", "tap btnCastle", "wait until TutorialUpgradeCastle");
        // Leaving takes the lesson off the screen without finishing it. It starts again on return,
        // and the exact sum shows that its coins are paid once.
        HomeController.instance!.ShowTab(GameTabbar.Tabbar.Fight);
        Do("wait until not TutorialUpgradeCastle", "tap \"Heroes\"", "learn");
        Assert.Equal(10_000, Player.money);
    }

    [Theory]
    [InlineData("lockCastle", "Opens after stage 12")]
    [InlineData("lockAllies", "Opens after stage 13")]
    [InlineData("petSlot", "Opens after stage 15")]
    public void WhatIsLockedSaysWhenItOpens(string door, string text) =>
        Do("progress 2 1 1 ally1", "tap \"Heroes\"", "wait 0.5", $"tap {door}", $"expect lblContent {text}");
}
