/*
 * Checks how quest progress, claims and daily statistics are counted and kept. Each count has a
 * total and a part for the current day, and only the latter is dropped when the day changes or
 * ResetDailyQuest is called. Tests begin with Begin, change counts through Save, and where
 * StartAgain follows, the answers come from the database instead of memory.
 */
namespace Grimhold.Tests;

public class QuestProgressTest : SaveTest
{
    const QuestSequenceType Ever = QuestSequenceType.Complete, Daily = QuestSequenceType.Daily;

    static (int Ever, int Today) Spins => (Save.GetCurrentLuckySpinQuest(Ever, 0), Save.GetCurrentLuckySpinQuest(Daily, 0));

    static void StartADayLater()
    {
        // The clock moves between the restart and the boot, so the game meets the new day while
        // loading and not during play.
        World.Restart();
        World.Now.Frame(TimeSpan.FromDays(1).TotalSeconds); // the simulated clock moves with the frames
        Start();
    }

    /// <summary>Starts with a player who has begun: a new one loses all progress.</summary>
    static void Begin()
    {
        Start();
        Profile._playerdata.Tutorial = 1;
        // The flag must be stored and not just set, since the next start judges the player by what
        // it reads.
        Profile.SavePlayerData();
    }

    [Fact]
    public void CountsSurviveARestartAndTheDailyOnesANewDayNot()
    {
        Begin();
        // 2 and 1 add up to 3 in both counts. The new day leaves (3, 0), one more spin gives (4,
        // 1), and all of it stays in a single row.
        Save.SaveCurrentLuckySpinQuest(0, 2);
        Save.SaveCurrentLuckySpinQuest(0, 1);
        Assert.Equal((3, 3), Spins);
        StartAgain();
        Assert.Equal((3, 3), Spins);
        StartADayLater();
        Assert.Equal((3, 0), Spins);
        Save.SaveCurrentLuckySpinQuest(0, 1);
        Assert.Equal((4, 1), Spins);
        Save.ResetDailyQuest();
        Assert.Equal((4, 0), Spins);
        Assert.Single(Db.Table<PlayerQuestData>());
    }

    [Fact]
    public void RowsThatCountTheSameBecomeOne()
    {
        Begin();
        var today = Clock.Device.ToString(PlayerManager.DATE_FORMAT, null);
        // The first two rows differ just in their counts and dates, so they merge to 5 + 2 = 7.
        // The daily 4 has an old date and is dropped, which leaves today's 2. The third row has
        // another last argument and must stay out, or the total would be 8.
        Db.Insert(new PlayerQuestData(QuestType.LuckySpin, 5, -1, 0) { DailyDate = "01/01/2020", DailyCurrentValue = 4 });
        Db.Insert(new PlayerQuestData(QuestType.LuckySpin, 2, -1, 0) { DailyDate = today, DailyCurrentValue = 2 });
        Db.Insert(new PlayerQuestData(QuestType.LuckySpin, 1, -1, 1));
        StartAgain();
        Assert.Equal((7, 2), Spins);
        // A second restart shows that the merged row is not added up again.
        StartAgain();
        Assert.Equal((7, 2), Spins);
    }

    [Fact]
    public void WonStagesAreCountedByStage()
    {
        Begin();
        Save.SaveCompleteStage(12);
        Save.SaveCompleteStage(12);
        var row = Assert.Single(Save._questData);
        Assert.Equal(("CompleteStage", 12, 2, 0, 2), (row.Type, row.TargetID, row.Value1, row.Value2, row.DailyCurrentValue));
        Assert.Equal((2, 0), (Save.GetCurrentCompleteStage(12, true), Save.GetCurrentCompleteStage(13, true)));
    }

    [Fact]
    public void KillsSpendingAndDealsAreCountedByTargetAndInAll()
    {
        const int Coin = 1, Buy = 0, Sell = 1;
        Begin();
        Save.SaveKillQuestData(new Dictionary<int, int> { [3] = 5, [7] = 1 });
        Save.SaveKillQuestData(new Dictionary<int, int> { [3] = 2 });
        Save.SaveCurrentUsingQuest((int)QuestModel.UsingQuestTarget.Gem, 1, 20);
        Save.SaveCurrentUsingQuest((int)QuestModel.UsingQuestTarget.Gem, 2, 30);
        Save.SaveCurrentShopQuest(Coin, Buy, 500);
        Save.SaveCurrentShopQuest(Coin, Buy, 100);
        Save.SaveCurrentShopQuest(Coin, Sell, 40);
        StartAgain();
        // Target 3 was killed 5 + 2 = 7 times; target 0 asks for all targets together, 5 + 1 + 2 =
        // 8.
        Assert.Equal((7, 8), (Save.GetCurrentKillQuest(Daily, 3), Save.GetCurrentKillQuest(Ever, 0)));
        Assert.Equal((50, 0), (Save.GetCurrentUsingQuest(Ever, QuestModel.UsingQuestTarget.Gem),
            Save.GetCurrentUsingQuest(Ever, QuestModel.UsingQuestTarget.Coin)));
        // Buying and selling coins are summed apart, 500 + 100 = 600 and 40. With target 0 the
        // answer is the number of purchases, 2, and not their amount.
        Assert.Equal((600, 40, 2),
            (Save.GetCurrentShopQuest(Ever, Coin, Buy), Save.GetCurrentShopQuest(Ever, Coin, Sell),
                Save.GetCurrentShopQuest(Daily, 0, Buy)));
    }

    [Fact]
    public void ClaimsAreKeptOnceAndApart()
    {
        Begin();
        // Claims as one text, parted by underscores; the empty pieces between and after them must
        // not become claims.
        Profile._playerdata.Quest = "1.1__2.3_";
        Save.SetPlayerData(Profile._playerdata);
        Save.AddQuestClaimList(3, 2);
        Save.AddQuestClaimList(3, 2);
        Save.AddDailyQuestClaimList(4, 1);
        Frame();
        StartAgain();
        Assert.Equal(["1.1", "2.3", "3.2"], Save._questClaimedData);
        Assert.True(Save.CheckQuestClaimState(false, 3, 2));
        // The same pair of numbers is claimed in one list and free in the other.
        Assert.False(Save.CheckQuestClaimState(true, 3, 2));
        Assert.True(Save.CheckQuestClaimState(true, 4, 1));
        Save.ResetDailyQuest();
        Assert.False(Save.CheckQuestClaimState(true, 4, 1));
    }

    [Fact]
    public void ANewDayClearsTodaysStatisticsAndKeepsTheTotals()
    {
        Begin();
        var stats = Save._gameStatsDBModel!;
        stats.enemyKill = 50;
        stats.todayenemyKill = 20;
        stats.todayLevelPass = 3;
        stats.todayLevelHardPass = 2;
        HalloweenDBDataAsset.SetHalloweenCandy(9);
        Save.ResetDailyQuest();
        StartAgain();
        // The restart loads a new record, so the old reference would show stale values.
        stats = Save._gameStatsDBModel!;
        Assert.Equal((50, 0, 0, 0), (stats.enemyKill, stats.todayenemyKill, stats.todayLevelPass, stats.todayLevelHardPass));
        Assert.Equal(0, HalloweenDBDataAsset.GetHalloweenCandy());
    }
}
