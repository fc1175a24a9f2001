/*
 * Follows the player from the home screen into a battle: the popup of the stage, the price in
 * stamina, the choice of the squad and the first hero. GoHome prepares a player with heroes 1 to 3
 * and only the first on the wall. Taps then change the squad or start the stage, and the results
 * are read from the squad, the saved table, the alert or the current scene. The tests of the first
 * hero use Choose instead, which sets up a beginner.
 */
namespace Grimhold.Tests;

public class StageStartTests : HomeTest
{
    static SquadUI Picker => Scene.Single<SquadUI>()!;
    static HeroUICell CellOf(int hero) => Picker.listMainHero.Find(cell => cell.curHero?.charID == hero)!;
    /// <summary>
    /// Empty when no alert is open, so a test can compare it with "" to show that nothing was
    /// refused.
    /// </summary>
    static string Alert => Scene.Single<AlertController>()?.lblContent.Text ?? "";

    [Fact]
    public void ThePopupTellsWhatTheStageGives()
    {
        GoHome(1, 0);
        Tap("btnPlay");
        var popup = Scene.Single<RaidLevelController>()!;
        Assert.Equal(("I. New York - Stage 1", "900", "200", "5"),
            (popup._txtLevel.Text, popup.lblCoins.Text, popup.lblScrap.Text, popup.lblGems.Text));
    }

    [Fact]
    public void PlayLeadsIntoTheBattleOfTheStage()
    {
        GoHome(2, 3);
        Tap("btnPlay");
        // The popup has a play button of the same name, and this second tap presses that one.
        Tap("btnPlay");
        Play(2);
        Assert.Equal(("GamePlay_City1", 2, 4, GamePlayType.Campain),
            (Scenes.Current, Game.curLevelSelect!.zoneID, Game.levelSelect!.id, Game.gamePlayType));
    }

    /// <summary>
    /// The stage costs 5: whoever holds 5 is left with 0, while 4 are kept and the player stays at
    /// home.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "GamePlay_City1")] // stamina counts only if it is switched on
    [InlineData(1, 5, 0, "GamePlay_City1")]
    [InlineData(1, 4, 4, "HomeScene2")]
    public void StaminaIsPaidWhereItCounts(int isOn, int held, int then, string scene)
    {
        GoHome(2, 3);
        Remote.staminaEnable = isOn == 1;
        Player.stamina = held;
        Tap("btnPlay");
        Tap("btnPlay");
        Play(2);
        Assert.Equal((then, scene), (Player.stamina, Scenes.Current));
    }

    [Fact]
    public void HeroesJoinAndLeaveTheSquadAtOnce()
    {
        GoHome(3, 0);
        Tap("btnPlay");
        Tap("btnChangeTeam");
        // Hero 1 holds the first place, so hero 3 takes the second.
        Tap(CellOf(3).Node);
        Tap(CellOf(3).Node); // is there already
        Assert.Equal((1, 3, 0), (Squad.mainHero1, Squad.mainHero2, Squad.mainHero3));
        // Tapping a taken place empties it, and hero 2 then fills this first gap rather than the
        // third place.
        Tap(Picker.listHeroUI[0].Node);
        Tap(CellOf(2).Node);
        // The squad is read from the table after a frame, as the choice has to be stored without a
        // further press.
        Frame();
        var saved = Db.Table<CastleDBModel>()[^1];
        Assert.Equal((2, 3, 0), (saved.mainHero1, saved.mainHero2, saved.mainHero3));
        Assert.Equal(["characters/hero_russet", "characters/hero_father_rime"],
            Scene.Single<FightTabController>()!.listHero.Where(hero => hero.Node.IsOn).Select(hero => hero.heroFigure.Look));
    }

    [Fact]
    public void TheRoadsScreenShowsASquadThatIsChosenOnIt()
    {
        GoHome(4, 5);
        Do("tap tabEndless", "wait 0.6", "tap btnGo", "wait 0.6", "tap btnChangeTeam", "wait 0.6");
        Tap(CellOf(2).Node);
        // Hero 1 was there already, so two figures show that the screen behind the popup has
        // followed the choice.
        Assert.Equal(2, Scene.Single<EndlessHomeControl>()!.listHero.Count(hero => hero.Node.IsOn));
    }

    [Fact]
    public void ALockedPlaceTakesNobody()
    {
        // Stage 5 lies before the opening of the second place, so the tap gives an alert and
        // leaves the place at 0.
        GoHome(1, 5);
        Tap("btnPlay");
        Tap("btnChangeTeam");
        Tap(CellOf(2).Node);
        Assert.Equal((0, "Opens after stage 10"), (Squad.mainHero2, Alert));
    }

    /// <summary>
    /// The campaign needs one hero and the endless road three; each limit is tried with enough and
    /// with too few.
    /// </summary>
    [Theory]
    [InlineData(GamePlayType.Campain, 0, "Heroes needed on the wall: one.")]
    [InlineData(GamePlayType.Campain, 1, "")]
    [InlineData(GamePlayType.EndLess, 2, "Heroes needed on the wall: 3.")]
    [InlineData(GamePlayType.EndLess, 3, "")]
    public void ABattleNeedsEnoughHeroes(GamePlayType mode, int heroes, string alert)
    {
        GoHome(4, 0);
        Squad.mainHero1 = heroes > 0 ? 1 : 0;
        Squad.mainHero2 = heroes > 1 ? 2 : 0;
        Squad.mainHero3 = heroes > 2 ? 3 : 0;
        Tap("btnPlay");
        // The mode changes after the popup has opened, so the check has to read it at the moment
        // it is called.
        Game.gamePlayType = mode;
        Assert.Equal((heroes > 0 && alert == "", alert), (Picker.CheckHeroSlot(), Alert));
    }

    [Fact]
    public void WhoSendsTooFewOntoTheRoadChoosesAmongTheOthers()
    {
        GoHome(4, 5);
        GameItemManager.GetInstance().UnlockMainHero(3, 1);
        // One hero is too few for the road. After the back key the list of heroes must be open for
        // the choice.
        Do("tap tabEndless", "wait 0.6", "tap btnGo", "wait 0.6", "tap PopupRaidLevel/btnPlay", "wait 0.5", "key back", "wait 0.5");
        Assert.True(Picker.listHero.IsOn);
    }

    // ---------------------------------------------------------------- the first hero

    static void Choose()
    {
        // Sets up a player who has won nothing and owns hero 1, then opens the choice and lets a
        // second pass.
        Start();
        GameItemManager.GetInstance().UnlockMainHero(1, 1);
        Player.Tutorial = 1;
        Player.stageID = 0;
        Squad.mainHero1 = 1;
        PopupManager.Open("PopupChooseHero");
        Play(1);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheChosenHeroKeepsTheGateWithTheFirstWeapon(int hero)
    {
        Choose();
        // Noted before the choice, since the weapon of hero 1 must pass to whoever is chosen.
        int weapon = Profile.listMainHeroesDB[1].itemWeapon;
        var popup = Scene.Single<ChoseHeroUI>()!;
        Assert.False(popup.btnGo.IsInteractable);
        Tap(popup.listHero[hero - 1].Node);
        Tap(popup.btnGo.Node);
        Play(2);
        Assert.Equal(("GamePlay_NewUser", hero, hero, 1), (Scenes.Current, Player.mainHero, Squad.mainHero1, Game.levelSelect!.id));
        // Just one row may remain: choosing hero 2 replaces hero 1 instead of adding to him.
        var owned = Assert.Single(Db.Table<MainHeroesDBModel>());
        Assert.Equal((hero, weapon), (owned.charID, owned.itemWeapon));
    }

    [Fact]
    public void WhoCantDecideGetsTheFirstHero()
    {
        Choose();
        // Without any tap, the first hero is selected after a while and the button to go on is
        // enabled.
        Play(5);
        Assert.True(Scene.Single<ChoseHeroUI>() is { btnGo.IsInteractable: true, listHero: [{ Value: true }, { Value: false }] });
    }
}
