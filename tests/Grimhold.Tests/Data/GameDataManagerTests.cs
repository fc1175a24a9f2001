/*
 * Checks what the central game data manager answers and how it loads: the scene for a stage, coins
 * for time away, lookups that miss, the start spread over frames and the caching of stages. Most
 * tests set the player's zone and stage or ask for fixed numbers, then compare the answer. Boot is
 * a small component that runs the loading routine inside the scene, so the test can drive it frame
 * by frame.
 */
namespace Grimhold.Tests;

public class GameDataManagerTests : ProfileTest
{
    [Theory]
    [InlineData(1, 9, 1, 0, "GamePlay_NewUser")]
    [InlineData(1, 9, 2, 0, "GamePlay_City1")]
    [InlineData(1, 10, 2, 0, "GamePlayScene")]
    [InlineData(9, 1, 2, 30, "GamePlay_City1")]
    [InlineData(9, 1, 2, 60, "GamePlay_City1")]
    [InlineData(9, 1, 2, 61, "GamePlayScene")]
    public void WhereAStageIsFought(int zone, int stage, int heroes, int selected, string scene)
    {
        (Profile._playerdata.zoneID, Profile._playerdata.stageID) = (zone, stage);
        for (int hero = 1; hero <= heroes; hero++) Granter.UnlockMainHero(hero, 1);
        // The selection is a running stage number, with 0 for none: 60 is zone 6, stage 10, and 61
        // is zone 7, stage 1.
        if (selected > 0) Game.curLevelSelect = Game._listLevelSave.GetLevel((selected - 1) / 10 + 1, (selected - 1) % 10 + 1);
        Assert.Equal(scene, Game.GetGameplaySceneName());
    }

    [Theory]
    [InlineData(1, 9, 0, 0, 75)]
    [InlineData(1, 10, 0, 0, 75)]
    [InlineData(4, 9, 0, 0, 225)]
    [InlineData(4, 10, 0, 0, 300)]
    [InlineData(4, 10, 1, 0, 325)]
    [InlineData(4, 10, 1, 1, 350)]
    [InlineData(11, 1, 1, 1, 75)]
    public void CoinsForTimeAway(int zone, int stage, int normal, int hard, int coins)
    {
        // The saved row is that of stage 4-10; in the table each mode set to 1 adds 25 coins
        // there, from 300 to 325 to 350.
        GameStageManager.GetInstance().SaveGameStage(new() { zoneID = 4, stageID = 10, normalMode = normal, hardMode = hard });
        Assert.Equal(coins, new PlayerDataModel { zoneID = zone, stageID = stage }.GetCoinOffline());
    }

    [Fact]
    public void AllStagesCanBeReadAhead()
    {
        var stages = MapManager.GetInstance();
        stages.GetListLevelData();
        Assert.Equal(330, stages.dictAllLevel.Count);
    }

    [Fact]
    public void ALookUpThatFindsNothingGivesNone()
    {
        Assert.Null(Game.GetItemWithId(999));
        Assert.Null(Game._listLevelSave.GetLevel(2, 11));
        Assert.Equal(("", "", "I. New York"), (Game.GetCityName(-1), Game.GetCityName(17), Game.GetCityName(0)));
        // Freshly loaded enemies have their true values equal to the listed ones.
        Assert.All(Game.listEnemy.listEnemy, e => Assert.Equal((e.blood, e.damage), (e.trueBlood, e.trueDamage)));
    }

    [Fact]
    public void TheStartSpreadsTheLoadOverFrames()
    {
        var before = Game;
        var boot = Scene.Add(new Node("boot")).Add<Boot>();
        // The whole start has to fit into these eight frames.
        for (int i = 0; i < 8; i++) World.Now.Frame(0.02);
        Assert.True(boot.done);
        Assert.NotSame(before, Game);
        Assert.NotNull(Profile);
    }

    sealed class Boot : Component
    {
        public bool done;
        protected override void OnStarted() => Run(Steps());

        IEnumerator<Wait> Steps()
        {
            // The outer routine waits for the inner one, so done is set only once loading is over.
            yield return Run(GameDataManager.GameDataManagerGetDataStart());
            done = true;
        }
    }

    [Fact]
    public void StagesAreReadOnce()
    {
        var first = MapManager.GetInstance().GetLevel(Game._listLevelSave.GetLevel(1, 1));
        // The second request must give the same object, so a change to a stage reaches whoever
        // asks for it later.
        Assert.Same(first, MapManager.GetInstance().GetLevel(Game._listLevelSave.GetLevel(1, 1)));
        Assert.Equal((1, 1), (first!.zoneId, first.id));
        Assert.Equal((2, 1), Place(0));
        Assert.Equal((2, 10), Place(10));
        // Only the zone is fixed here, not the stage, hence the many tries.
        for (int i = 0; i < 20; i++) Assert.Equal(3, Place(11).Zone);

        static (int Zone, int Stage) Place(int km) =>
            MapManager.GetInstance().GetEndLessLevel(km) is { } level ? (level.zoneId, level.id) : default;
    }
}
