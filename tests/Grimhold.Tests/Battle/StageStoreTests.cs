/*
 * Checks the stored stages: their stars, the order of the stages and the place of the player that
 * follows from them. Win prepares the rows through the store itself, and the tests then ask the
 * store or the player's data.
 */
namespace Grimhold.Tests;

public class StageStoreTests : ProfileTest
{
    static GameStageManager Stages => GameStageManager.GetInstance();

    /// <summary>
    /// Unlocks first, so that there is a row to fetch. With 0 stars the stage is open but not won.
    /// </summary>
    static void Win(int zone, int stage, int stars = 1, int nightmare = 0)
    {
        Stages.UnlockStage(zone, stage);
        var row = Stages.GetGameStage(zone, stage)!;
        row.numbStar = stars;
        row.nightmareStar = nightmare;
        Stages.SaveGameStage(row);
    }

    [Fact]
    public void AStageKeepsItsStarsWhenItIsUnlockedAgain()
    {
        Win(2, 3, 3);
        Stages.UnlockStage(2, 3);
        Stages.SaveGameStage(new() { zoneID = 2, stageID = 3, numbStar = 1 });
        Assert.Equal(3, Stages.GetGameStage(2, 3)!.numbStar);
        Assert.True(Stages.CheckLevelPass(2, 3));
        Assert.False(Stages.CheckLevelPass(2, 4));
    }

    [Fact]
    public void StarsOfBothDifficultiesCount()
    {
        // Zone 2 has 3 + 2 + 2 = 7 stars and zone 4 has 1, which makes 8; zone 9 has no rows and
        // counts 0.
        Win(2, 1, 3, 2);
        Win(2, 2, 2);
        Win(4, 1, 1);
        Assert.Equal((7, 1, 0), (Stages.GetTotalStar(2), Stages.GetStarOnZone(4), Stages.GetTotalStar(9)));
        Assert.Equal(8, Stages.GetTotalStar());
        Assert.Equal(8, Stages.TotalStar);
    }

    [Theory]
    [InlineData(9, 3, 3, 10)]
    [InlineData(10, 3, 4, 1)]
    [InlineData(10, 33, 0, 0)]
    public void TheNextStageMayLieInTheNextZone(int stage, int zone, int nextZone, int nextStage)
    {
        // After the last stage of zone 33 the answer is null, which is compared as (0, 0).
        var next = Stages.GetNextLevel(stage, zone);
        Assert.Equal((nextZone, nextStage), (next?.zoneID ?? 0, next?.id ?? 0));
    }

    /// <summary>City 8 is zones 22 to 24, as the map has it.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(7, 19)]
    [InlineData(8, 22)]
    [InlineData(11, 31)]
    public void ACityIsThreeZones(int city, int firstZone)
    {
        for (int zone = firstZone; zone < firstZone + 3; zone++)
            for (int stage = 1; stage <= 10; stage++) Win(zone, stage, 2);
        Assert.True(Stages.CheckLevelPassStar(city, 2));
        Assert.False(Stages.CheckLevelPassStar(city, 3));
        // One stage of the thirty with too few stars fails the city. Win changes the fetched row
        // itself, so 2 stars do become 1 here, whereas a new row with fewer stars leaves the old
        // ones standing.
        Win(firstZone + 1, 5, 1);
        Assert.False(Stages.CheckLevelPassStar(city, 2));
    }

    [Theory]
    [InlineData(5, 4, false, 5, 5, 3)]
    [InlineData(5, 4, true, 5, 5, 4)]
    [InlineData(6, 10, true, 5, 7, 0)]
    [InlineData(6, 10, true, 6, 6, 10)]
    [InlineData(18, 10, true, 18, 19, 0)]
    [InlineData(21, 10, true, 21, 21, 10)]
    public void ThePlayerIsWhereTheFurthestStageSays(int zone, int stage, bool won, int playerZone, int zoneAfter, int stageAfter)
    {
        Win(1, 1);
        Win(zone, stage, won ? 1 : 0);
        (Profile._playerdata.zoneID, Profile._playerdata.stageID) = (playerZone, 1);
        Stages.CheckGameStage();
        // The player's stage is the last one won: 5-4 gives 3 while open and 4 once won. After a
        // tenth stage he moves to (zone + 1, 0) in some cases, yet at 21-10 he stays, although
        // 22-1 is unlocked.
        Assert.Equal((zoneAfter, stageAfter), (Profile._playerdata.zoneID, Profile._playerdata.stageID));
        Assert.Equal(zone is 18 or 21, Stages.GetGameStage(zone + 1, 1) is not null);
    }
}
