namespace Grimhold.Tests;

public class QuestProgressTest : SaveTest
{
    const QuestSequenceType Ever = QuestSequenceType.Complete, Daily = QuestSequenceType.Daily;

    static (int Ever, int Today) Spins => (Owner.GetCurrentLuckySpinQuest(Ever, 0), Owner.GetCurrentLuckySpinQuest(Daily, 0));

    static void StartADayLater()
    {
        World.Restart();
        World.Now.Frame(TimeSpan.FromDays(1).TotalSeconds); // the simulated clock moves with the frames
        Start();
    }

    /// <summary>A player who has begun: a new one loses all progress.</summary>
    static void Begin()
    {
        Start();
        Profile._playerdata.Tutorial = 1;
        Profile.SavePlayerData();
    }

    [Fact]
    public void CountsSurviveARestartAndTheDailyOnesANewDayNot()
    {
        Begin();
        Owner.SaveCurrentLuckySpinQuest(0, 2);
        Owner.SaveCurrentLuckySpinQuest(0, 1);
        Assert.Equal((3, 3), Spins);
        StartAgain();
        Assert.Equal((3, 3), Spins);
        StartADayLater();
        Assert.Equal((3, 0), Spins);
        Owner.SaveCurrentLuckySpinQuest(0, 1);
        Assert.Equal((4, 1), Spins);
        Owner.ResetDailyQuest();
        Assert.Equal((4, 0), Spins);
        Assert.Single(Save.Table<PlayerQuestData>());
    }

    [Fact]
    public void RowsThatCountTheSameBecomeOne()
    {
        Begin();
        var today = Clock.Device.ToString(PlayerManager.DATE_FORMAT, null);
        Save.Insert(new PlayerQuestData(QuestType.LuckySpin, 5, -1, 0) { DailyDate = "01/01/2020", DailyCurrentValue = 4 });
        Save.Insert(new PlayerQuestData(QuestType.LuckySpin, 2, -1, 0) { DailyDate = today, DailyCurrentValue = 2 });
        Save.Insert(new PlayerQuestData(QuestType.LuckySpin, 1, -1, 1));
        StartAgain();
        Assert.Equal((7, 2), Spins);
        StartAgain();
        Assert.Equal((7, 2), Spins);
    }

    [Fact]
    public void WonStagesAreCountedByStage()
    {
        Begin();
        Owner.SaveCompleteStage(12);
        Owner.SaveCompleteStage(12);
        var row = Assert.Single(Owner._questData);
        Assert.Equal(("CompleteStage", 12, 2, 0, 2), (row.Type, row.TargetID, row.Value1, row.Value2, row.DailyCurrentValue));
        Assert.Equal((2, 0), (Owner.GetCurrentCompleteStage(12, true), Owner.GetCurrentCompleteStage(13, true)));
    }

    [Fact]
    public void ClaimsAreKeptOnceAndApart()
    {
        Begin();
        Profile._playerdata.Quest = "1.1__2.3_";
        Owner.SetPlayerData(Profile._playerdata);
        Owner.AddQuestClaimList(3, 2);
        Owner.AddQuestClaimList(3, 2);
        Owner.AddDailyQuestClaimList(4, 1);
        Frame();
        StartAgain();
        Assert.Equal(["1.1", "2.3", "3.2"], Owner._questClaimedData);
        Assert.True(Owner.CheckQuestClaimState(false, 3, 2));
        Assert.False(Owner.CheckQuestClaimState(true, 3, 2));
        Assert.True(Owner.CheckQuestClaimState(true, 4, 1));
        Owner.ResetDailyQuest();
        Assert.False(Owner.CheckQuestClaimState(true, 4, 1));
    }

    [Fact]
    public void ANewDayClearsTodaysStatisticsAndKeepsTheTotals()
    {
        Begin();
        var stats = Owner._gameStatsDBModel!;
        (stats.enemyKill, stats.todayenemyKill, stats.todayLevelPass, stats.todayLevelHardPass) = (50, 20, 3, 2);
        HalloweenDBDataAsset.SetHalloweenCandy(9);
        Owner.ResetDailyQuest();
        StartAgain();
        stats = Owner._gameStatsDBModel!;
        Assert.Equal((50, 0, 0, 0), (stats.enemyKill, stats.todayenemyKill, stats.todayLevelPass, stats.todayLevelHardPass));
        Assert.Equal(0, HalloweenDBDataAsset.GetHalloweenCandy());
    }
}
