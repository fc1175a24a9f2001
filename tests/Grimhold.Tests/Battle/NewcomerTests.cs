namespace Grimhold.Tests;

public class NewcomerTests : BattleTest
{
    static string Told => string.Join(", ", Scene.All<NewcomerUI>().Select(card => card.lblName.Text));

    [Fact]
    public void EachKindOfEnemyIsNewInOneStage()
    {
        var newcomers = Game._listLevelSave.listLevelSaveModel.SelectMany(stage => MapManager.GetInstance().GetLevel(stage)!.newcomers);
        Assert.Equal(Game.listEnemy.listEnemy.Select(enemy => enemy.charID), newcomers.Order());
    }

    [Fact]
    public void WhoeverComesForTheFirstTimeIsToldOnce()
    {
        Fight("6 8 1:20");
        Play(2);
        Assert.Equal("Mother Mire, Bonelet", Told);
        Restart();
        Fight("6 8 1:20");
        Play(2);
        Assert.Equal("", Told);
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
