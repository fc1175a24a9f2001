/*
 * Checks which enemies are introduced on a card, that an introduction is remembered once it has
 * been read, and how long the wave banner stays readable. Told reads the names from the cards in
 * the scene, so a test fights, plays on for a moment and then asks. Restart between two fights
 * shows what has reached the save.
 */
namespace Grimhold.Tests;

public class NewcomerTests : BattleTest
{
    static string Told => string.Join(", ", Scene.All<NewcomerUI>().Select(card => card.lblName.Text));

    [Fact]
    public void EachKindOfEnemyIsNewInOneStage()
    {
        var newcomers = Game._listLevelSave.listLevelSaveModel.SelectMany(stage => MapManager.GetInstance().GetLevel(stage)!.newcomers);
        // The enemies are taken in list order and the newcomers sorted, so a kind that is missing
        // or introduced twice breaks the equality.
        Assert.Equal(Game.listEnemy.listEnemy.Select(enemy => enemy.charID), newcomers.Order());
    }

    [Fact]
    public void WhoeverComesForTheFirstTimeIsToldOnce()
    {
        for (int i = 0; i < 2; i++) // the first time the program is killed before anybody can read
        {
            Restart();
            Fight("6 8 1:20");
            Play(2);
            Assert.Equal("Mother Mire, Bonelet", Told);
        }
        // Unlike the two seconds above, eight count as read.
        Play(8);
        Restart();
        Fight("6 8 1:20");
        Play(2);
        Assert.Equal("", Told);
    }

    [Theory]
    [InlineData("1 7")] // the fastest of the first city
    [InlineData("28 1")]
    [InlineData("19 1")]
    public void AtDoubleSpeedAndAfterAPauseThereIsTimeToRead(string stage)
    {
        Fight($"{stage} 1:20");
        BattleSpeed.Ask("twice as fast", 2);
        Play(1);
        Battle.SetTimeScale(0);
        // At scale 0 battle time stands still, so the pause is measured in real seconds.
        double paused = GameTime.Real;
        while (GameTime.Real < paused + 5) Frame();
        Battle.SetTimeScale(1);
        var banner = Scene.Single<PanelWaveStep>()!._imgStageFrame;
        double from = GameTime.Real;
        while (banner.Alpha == 1) Frame();
        Assert.InRange(GameTime.Real - from, 1.4, 5);
        Play(1);
        Assert.Equal(2, GameTime.Scale);
    }

    [Fact]
    public void OldAcquaintancesAreNotIntroduced()
    {
        Fight("2 1 1:20");
        Do("store battle.newcomers 0"); // as in saves from before there were introductions
        (Player.zoneID, Player.stageID) = (7, 5);
        Do("scene GamePlay_City1", "wait 3");
        Assert.Equal("", Told);
    }
}
