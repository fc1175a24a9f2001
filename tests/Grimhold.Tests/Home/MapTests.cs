/*
 * Walks through the map, the road of stages and the list of a zone, and checks chests, markers,
 * layout and the way into a battle. Most tests set the progress by command, open a screen by taps
 * or through the popup controller and read its widgets.
 */
namespace Grimhold.Tests;

public class MapTests : GameTest
{
    /// <summary>
    /// Five wins open the first chest and ten the third; 4 and 9 are one win too few.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(7, 2)]
    [InlineData(9, 2)]
    [InlineData(10, 3)]
    public void TheChestsOfAZoneOpenInTurnAndOnce(int stagesWon, int chests)
    {
        Do($"progress 1 {stagesWon}");
        GamePopupController.instance!.ShowPopupZoneLevels(1);
        // The second round taps each chest again, and none may pay twice.
        for (int round = 0; round < 2; round++)
            for (int chest = 1; chest <= 3; chest++)
            {
                Play(0.6);
                Pointer.Tap(Widget($"ZoneChest#{chest}"));
                Play(0.1);
                PopupManager.Instance.CloseAll();
            }
        // The keys and claims are read after a restart, so they must have been saved.
        Restart();
        Assert.Equal([chests > 0 ? 1 : 0, chests > 1 ? 1 : 0, chests > 2 ? 1 : 0], [KeysOf(2), KeysOf(3), KeysOf(4)]);
        Assert.Equal((chests, false, 0), (ZoneChests.Claimed(new(1)), ZoneChests.CanClaim(new(1)), ZoneChests.Claimed(new(2))));
    }

    /// <summary>
    /// The marker counts stages through all zones: after 3 9 comes (3 - 1) * 10 + 10 = 30. When all
    /// are won, 0 stands for no marker.
    /// </summary>
    [Theory]
    [InlineData("1 1", 1, 2)]
    [InlineData("3 9", 3, 30)]
    [InlineData("3 10", 4, 31)] // the next city
    [InlineData("33 10", 33, 0)]
    public void TheRoadOpensAtTheNextStage(string progress, int zone, int marked)
    {
        Do($"progress {progress}", "tap btnLevelMap", "wait 0.5");
        Assert.Equal(new(zone), Scene.Single<CityMapControl>()!.ZoneInView);
        Assert.Equal(marked == 0 ? [] : [$"{marked}"],
            Scene.All<MapLevel>().Where(node => node.Node.Find("MapMarker") is not null).Select(node => node._txtLevel.Text));
    }

    [Fact]
    public void TheStagesOfAPageSlideInFromTheirSides()
    {
        Do("progress 1 4", "tap btnMap");
        // Read right after the tap, while the cards are still on their way; half a second later
        // both offsets must be 0.
        var (left, right) = (Widget("card#1"), Widget("card#2"));
        Assert.True(left.X < 0 && right.X > 0, $"{left.X} {right.X}");
        Play(0.5);
        Assert.Equal((0, 0), (left.X, right.X));
    }

    [Fact]
    public void TheSeaFillsTheScreenBehindAListThatIsLowerThanItsPage()
    {
        Do("size 1600 900", "progress 1 4", "tap btnMap", "wait 0.5", "tap btnZone", "wait 0.5");
        var sea = Widget("PopupZoneLevels/Backdrop").Box!.WorldRect;
        var map = Widget("PopupSystemCampaignDetail/Backdrop").Box!.WorldRect;
        Assert.Equal((map.Bottom, map.Top), (sea.Bottom, sea.Top));
    }

    [Fact]
    public void TheListHasACellForEveryDropOfEveryStage()
    {
        // The row has a fixed number of cells. Two are kept for money, so a stage's recipes and
        // materials must fit into the rest.
        int cells = Templates.Get<LevelCell>("LevelRow").rewards.Count;
        const int Money = 2;
        Assert.All(Game.listLevelSave.listLevelSaveModel.Select(MapManager.GetInstance().GetLevel),
            level => Assert.InRange(Money + level!.listBonusRecipe.Count + level.listBonusMaterial.Count, Money, cells));
    }

    [Fact]
    public void AStageOfTheListLeadsIntoItsBattle()
    {
        Do("progress 1 3");
        GamePopupController.instance!.ShowPopupZoneLevels(1);
        // The way leads from the list to the stage's popup and from there into the battle.
        Do("wait 0.6", "tap listLevelCell/title#3", "wait 0.5", "tap PopupZoneLevels/btnPlay", "wait 0.6", "tap PopupRaidLevel/btnPlay",
            "wait 0.1");
        Assert.Equal(3, Game.curLevelSelect!.id);
    }

    [Fact]
    public void TheCardsComeBackWhereTheyWereLeftAndALockedOneLeadsNowhere()
    {
        Do("progress 2 4", "tap btnLevelMap", "wait 0.5", "tap tgZones", "tap PopupLevelMap/btnNext", "wait 0.6", "press 540 900");
        var cards = Scene.Single<MapListUI>()!;
        // All ten stages of the first zone at three stars make 30, four of the second make 12.
        Assert.Equal(["10/10 30/30", "4/10 12/30", "0/10 0/30"],
            cards.mapCell.Take(3).Select(card => $"{card.lblStage.Text} {card.lblTotalStar.Text}"));
        // The list is closed and opened again, and must return to the page reached before.
        Do("key back", "wait 0.5", "tap btnLevelMap", "wait 0.5", "tap tgZones");
        Assert.Equal(2, cards._worldScroll.CurrentPage);
    }
}
