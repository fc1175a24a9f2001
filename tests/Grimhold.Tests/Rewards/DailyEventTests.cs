/*
 * Checks the daily event tasks: which ones a day brings, when they count as reached, and what
 * their prizes pay. `Do` plays scripted steps in the running game, while the rest calls
 * `DailyEventManager`, `EventPrizes` and the model directly. Progress or the clock is set first,
 * since the tasks and the size of the prizes depend on them, and `CheckDailyEvent` then brings the
 * tasks in line with the day. Values read inside `AfterRestart` have to come through a restart, so
 * they also show what was saved.
 */
namespace Grimhold.Tests;

public class DailyEventTests : GameTest
{
    static DailyEventManager Events => DailyEventManager.GetInstance();
    /// <summary>
    /// Each call builds a new list of value tuples, so a list kept earlier can be compared item by
    /// item with a later one, even though the models behind it have changed.
    /// </summary>
    static List<(int, int, int)> Tasks =>
        Events.listDailyEventModel.ConvertAll(task => (task.id, task.eventPrizeModel.id, task.eventDBModel.eventStatus));

    [Fact]
    public void TasksStayForTheDayAndAWeekendHasFiveEvents()
    {
        Do("clock 2026-03-06 23:00", "progress 4 8", "tap \"Events\"", "wait 1.2");
        Assert.Contains(Tasks.Count, new[] { 6, 8 });
        var friday = Tasks;
        Assert.Equal(friday, AfterRestart(() => Tasks));
        // 2026-03-06 is a Friday, so this midnight begins the weekend. The table must then hold
        // exactly the ids 1 to 10, where Friday had 6 or 8 tasks.
        Do("clock 2026-03-07 00:00", "wait 1.2");
        Events.CheckDailyEvent();
        Assert.Equal(Enumerable.Range(1, 10), Db.Table<EventDBModel>().Select(row => row.id));
    }

    [Fact]
    public void TasksAskForWhatIsOpen()
    {
        ProgressCommand.Make("1 10");
        // Fourteen days in a row meet each weekday twice, so a task bound to certain days comes up
        // as well.
        for (int day = 1; day <= 14; day++)
        {
            Do($"clock 2026-04-{day:00} 12:00");
            Days.GetInstance().Watch();
            Events.CheckDailyEvent();
            // The switch answers true for a task that must not appear at progress "1 10": a hard
            // level at all, or more than 2 bosses.
            Assert.DoesNotContain(Events.listDailyEventModel, task => task.eventTypeModel.eventType switch
            {
                EventTypeModel.DailyEventType.HardLevelPass => true,
                EventTypeModel.DailyEventType.KillBoss => task.eventDBModel.eventValue > 2,
                _ => false
            });
        }
    }

    [Fact]
    public void AReachedTaskPaysOnceAndNotAfterMidnight()
    {
        Do("progress 4 8");
        for (int i = 0; i < 3000; i++) Deeds.Killed(enemyID: 1, isBoss: true);
        for (int i = 0; i < 10; i++) Deeds.StageWon(1, isNightmare: true);
        Do("store TimeOnline 2700", "tap \"Events\"", "wait 0.3", "tap PopupEvent/btnClaim");
        // `Single` also proves that the tap claimed exactly one task. A second claim of that same
        // task is refused.
        Assert.False(Events.Claim(Events.listDailyEventModel.Single(task => task.eventDBModel.eventStatus == DailyEventManager.Claimed)));
        // The deeds above reach all tasks, so the badge counts each one except the one already
        // claimed.
        Assert.Equal(Tasks.Count - 1, AfterRestart(() => Events.totalNotifi));

        // This model is kept from before midnight. The popup stays open while the day changes, so
        // both the button and the old object must stop paying.
        var left = Events.listDailyEventModel.First(task => task.eventDBModel.eventStatus == DailyEventManager.Reached);
        Do("scene HomeScene2", "wait 0.5", "tap \"Events\"", "wait 0.3");
        Clock.Set(Clock.Now.AddDays(1));
        Do("wait 1.2", "expect not PopupEvent/btnClaim");
        Assert.False(Events.Claim(left));
    }

    [Fact]
    public void OnlyAFinishedTaskIsMarked()
    {
        // The local variable and the cached statistics are one object, so a count changed here is
        // what `CheckEvent` reads.
        var today = Save._gameStatsDBModel = Save.GetGameStatsDBModel();
        var task = new DailyEventModel
        {
            eventDBModel = new() { id = 1, eventValue = 50 },
            eventTypeModel = new() { eventType = EventTypeModel.DailyEventType.KillEnemy }
        };
        today.todayenemyKill = 49;
        task.CheckEvent();
        Assert.Equal((49, 0), (task.eventDBModel.currentValue, task.eventDBModel.eventStatus));
        today.todayenemyKill = 50;
        task.CheckEvent();
        // The row is looked up in the database, so `CheckEvent` must itself have stored the status
        // when 50 of 50 was reached.
        Assert.Equal(1, Db.Find<EventDBModel>(1)!.eventStatus);
    }

    [Fact]
    public void ARowWhoseDefinitionIsGoneIsLeftOut()
    {
        ProgressCommand.Make("4 8");
        Events.CheckDailyEvent();
        var (count, row) = (Tasks.Count, Events.listDailyEventModel[0].eventDBModel);
        // No prize has the id 999, so the row can't be joined to a definition after the restart
        // and its task is dropped, leaving one less.
        row.eventPrize = 999;
        Db.Save(row);
        Assert.Equal(count - 1, AfterRestart(() => Tasks.Count));
    }

    /// <summary>
    /// The weights 50, 30 and 15 add up to the limits 0.5, 0.8 and 0.95, and a chance equal to a
    /// limit still belongs to the lower tier. 0.96 lies past them all: legendary with a weight of
    /// 5, no tier with 0.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 5, GameItemsType.Common)]
    [InlineData(0.8f, 5, GameItemsType.Rare)]
    [InlineData(0.96f, 5, GameItemsType.Legendary)]
    [InlineData(0.96f, 0, null)]
    public void ChancesAddUpFromCommonToLegendary(float chance, float legendary, GameItemsType? tier) =>
        Assert.Equal(tier, EventPrizes.TierOf(chance, 50, 30, 15, legendary));

    /// <summary>Fixed sums would be worth nothing after some zones, for what a battle pays doubles with every twelve stages.</summary>
    [Theory]
    [InlineData("12 1")]
    [InlineData("33 9")]
    public void ABoxOfCoinsKeepsItsWorthInBattles(string progress)
    {
        ProgressCommand.Make(progress);
        double before = Player.money;
        EventPrizes.Pay(EventPrizes.GetPrizeWithID(5)!);
        Assert.InRange(Player.money - before, BattlePay.Coins * 0.7, BattlePay.Coins * 2);
    }

    [Fact]
    public void CoinsAreWholeThousandsByZoneAndEverythingIsDoubledForAVip()
    {
        ProgressCommand.Make("4 8");
        var won = new List<Reward>();
        GameItemManager.Granted += won.Add;
        for (int i = 0; i < 40; i++) EventPrizes.Pay(new() { minValue = 5000, maxValue = 10_000 });
        // At "4 8" the sum is doubled: 5 to 9 thousand become 10 to 18 thousand. 20,000 is missing
        // because the upper bound is not drawn. Forty draws make it very unlikely that one of the
        // five sums fails to come up.
        Assert.Equal([10_000, 12_000, 14_000, 16_000, 18_000], won.Select(reward => reward.Amount).Distinct().Order());
        won.Clear();
        Player.vipLevel = 2;
        EventPrizes.Pay(new() { prizeType = EventPrizeType.raidTicket, fixValue = 3 });
        EventPrizes.Pay(EventPrizes.GetPrizeWithID(11)!);
        // Doubling acts on the amount of tickets, 3 to 6, but a hero comes as two rewards of one
        // each.
        Assert.Equal([("RaidTicket", 6), ("AllyHero", 1), ("AllyHero", 1)], won.Select(reward => ($"{reward.Kind}", (int)reward.Amount)));
    }
}
