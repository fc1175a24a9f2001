/*
 * Checks the story quests, whose steps are claimed one after another, and their daily
 * counterparts, which start afresh each day. Deeds and payments raise counters in the save, and a
 * `QuestState` joins a quest with its place and its count to decide whether it can be claimed and
 * what its text says. The tests reach these counters through real play, through `Deeds` and
 * `Wallet`, or by setting them directly. The text tests build a `QuestState` by hand from a quest,
 * a place and whether it is done.
 */
namespace Grimhold.Tests;

public class StoryQuestTests : GameTest
{
    /// <summary>
    /// Looks the state up anew on each call, so ask again after a claim instead of keeping the
    /// result. An id found in neither list throws.
    /// </summary>
    static QuestState State(int id) =>
        QuestState.All(QuestSequenceType.Complete).Concat(QuestState.All(QuestSequenceType.Daily)).First(state => state.Quest.id == id);

    [Fact]
    public void StepsAreClaimedInOrderAndOnceAndWhatCanBeClaimedStandsFirst()
    {
        Do("progress 2 1", "tap btnMore", "wait 0.5", "tap btnQuest", "wait 0.3", "expect txtTitle#1 Down the Street");
        // Kept from before the tap on purpose: once the button has claimed this step, the old
        // state must refuse to pay it again.
        var first = State(1);
        Do("tap PopupQuests/btnClaim#1");
        Assert.False(first.Claim());
        Do("tap PopupQuests/btnClaim#1", "wait 0.1", "expect txtTitle#1 Stargazer");
        // Two taps claimed two steps, so the place is 2, and the refused claim in between has not
        // moved it.
        Assert.Equal((2, false), AfterRestart(() => (State(1).Place, State(1).CanClaim)));
    }

    [Fact]
    public void KillsSpendingAndTradeCountWhereTheyHappen()
    {
        Do("stage 3 2 1:60 2:60", "wait 6", "hurt 5000", "wait 1");
        int fallen = Save._gameStatsDBModel!.enemyKill;
        // Without this check the comparison below would also hold if nobody had fallen, as 0
        // equals 0.
        Assert.True(fallen > 0);
        Do("tap btnPause", "wait 0.3");
        // One kill must count in both places, for the story quest and for the quests of the day.
        Assert.Equal((fallen, fallen), AfterRestart(() => (State(13).Count, Save.GetCurrentKillQuest(QuestSequenceType.Daily, 0))));
        Player.diamond = 1000;
        Do("scene HomeScene2", "wait 0.5", "tap tabShop", "wait 0.7", "tap btnMarket", "wait 0.1", "tap MarketShelf/btnBuy#1", "wait 0.4",
            "tap btnYes");
        // Taken from the balance, so the test holds whatever the first offer on the shelf costs.
        int spent = 1000 - Player.diamond;
        Assert.True(spent > 0);
        Assert.Equal((spent, 1), AfterRestart(() => (State(14).Count, State(15).Count)));
    }

    /// <summary>Late in the game a single price is more than the count can hold.</summary>
    [Fact]
    public void WhatWasSpentNeverRunsOver()
    {
        ProgressCommand.Make("5 1");
        Player.money = 1e13;
        // The first 2e9 still fits into an int. The second brings the sum to 4e9, above
        // 2,147,483,647, so the count has to stop there and not wrap round to a negative number.
        // The sources differ, yet all add to the same count.
        for (int i = 0; i < 3; i++)
            Assert.True(Wallet.TryPay(Price.Coins(2e9), i == 0 ? CurrencySpendSource.UpgradeHero : CurrencySpendSource.BuyItems));
        Assert.Equal(int.MaxValue, Save.GetCurrentUsingQuest(QuestSequenceType.Complete, QuestModel.UsingQuestTarget.Coin));
    }

    [Fact]
    public void TheDaysListEndsWithTheQuestForAllOthersAndBeginsAgainTomorrow()
    {
        ProgressCommand.Make("5 1");
        for (int i = 0; i < 15; i++)
        {
            Deeds.Levelled(Profile.listMainCharacter.listCharacters[0]);
            Deeds.ItemUpgraded();
            Deeds.WheelSpun();
        }
        double coins = Player.money;
        Assert.True(State(24).Claim());
        Assert.Equal(coins + 50_000, Player.money);
        // Each claim takes one step, so 21 and 22 appear twice, and 24 only once because its first
        // step was claimed above.
        foreach (int id in new[] { 21, 21, 22, 22, 24 }) Assert.True(State(id).Claim());
        CaseOpening.Open(LootBoxManager.GetInstance().GetTreaSureModelWithID(11)!, 3, byKey: false);
        Assert.True(State(23).Claim());
        // Quest 25 waits for the others: one step of 23 is still unclaimed, so it can't be claimed
        // yet.
        Assert.False(State(25).CanClaim);
        // The order matters: `&&` claims the last step of 23 first, and only that opens 25.
        Assert.True(State(23).Claim() && State(25).Claim());
        Restart(TimeSpan.FromDays(1));
        Assert.All(QuestState.All(QuestSequenceType.Daily), state => Assert.Equal((0, false, 0), (state.Place, state.IsDone, state.Count)));
        // The daily quests went back to zero, but quest 12 belongs to the lasting ones and keeps
        // its 15.
        Assert.Equal(15, State(12).Count);
    }

    /// <summary>After midnight the clock goes back into the evening, as on a flight west.</summary>
    [Fact]
    public void WhatWasDoneSinceMidnightCountsAlsoWhenTheClockGoesBack()
    {
        Do("progress 5 1");
        Player.money = 1e6;
        // One frame of ten hours carries the running game past midnight, so the upgrade that
        // follows belongs to the new day.
        Frame(TimeSpan.FromHours(10).TotalSeconds);
        Do("wait 1.2", "tap tabHeroes", "wait 0.6", "tap btnUpgradeGold", "wait 0.2");
        Assert.Equal(1, State(21).Count);
        // A negative absence starts the game three hours earlier, on the evening before. The saved
        // day is then ahead of the clock, and that must not empty the count.
        Restart(away: TimeSpan.FromHours(-3));
        Assert.Equal(1, State(21).Count);
    }

    /// <summary>
    /// A target that has a name is shown by it, as with 23, and otherwise by its number, as with
    /// 21. For the market the second value chooses between selling (1) and buying (0), and the
    /// target names the currency.
    /// </summary>
    [Theory]
    [InlineData(QuestType.Kill, 23, 0, "Defeat enemies: 0/5 The Bellringer")]
    [InlineData(QuestType.Kill, 21, 0, "Defeat enemies: 0/5 21")]
    [InlineData(QuestType.CompleteStage, 7, 0, "Win stage 7: 0/5")]
    [InlineData(QuestType.Using, 1, 0, "Spend Gems: 0/5")]
    [InlineData(QuestType.Developement, 0, 3, "Raise heroes to 3 stars: 0/5")]
    [InlineData(QuestType.Evovle, 1, 0, "Evolve allies: 0/5")]
    [InlineData(QuestType.Upgrade, 0, 0, "Level up heroes: 0/5")]
    [InlineData(QuestType.Shop, 0, 1, "Sell on the market: 0/5")]
    [InlineData(QuestType.Shop, 2, 0, "Buy on the market: 0/5 Gems")]
    public void AStepSaysWhatItAsksFor(QuestType type, int target, int second, string text)
    {
        var quest = new QuestModel
        {
            listQuestType = [new() { questType = type, TargetID = target, RequestValue1 = 5, RequestValue2 = second }]
        };
        Assert.Equal(text, Plain(new(quest, 0, false)));
    }

    /// <summary>
    /// The last argument marks the quest as done, so the full count is shown even though nothing in
    /// the save supports it.
    /// </summary>
    [Theory]
    [InlineData(QuestType.Kill, 40_000, "Defeat enemies: 40K/40K")]
    [InlineData(QuestType.Gather, 20, "Collect heroes: 20/20")]
    public void AFinishedQuestShowsItsFullCountWhateverIsLeftOfIt(QuestType type, int asked, string text) =>
        Assert.Equal(text, Plain(new(new() { listQuestType = [new() { questType = type, RequestValue1 = asked }] }, 0, true)));

    /// <summary>
    /// 39,996 would round to 40K and look finished. The number is cut off instead, to 39.99K.
    /// </summary>
    [Theory]
    [InlineData(249, 250, "249/250")]
    [InlineData(39_996, 40_000, "39.99K/40K")]
    public void AQuestReadsAsDoneOnlyWhenItIs(int killed, int asked, string text)
    {
        Save._gameStatsDBModel!.enemyKill = killed;
        var quest = new QuestModel { listQuestType = [new() { questType = QuestType.Kill, RequestValue1 = asked }] };
        Assert.Equal($"Defeat enemies: {text}", Plain(new(quest, 0, false)));
    }

    /// <summary>
    /// Removes the colour tags, so the expected texts can be written as the player reads them.
    /// </summary>
    static string Plain(QuestState state) => state.Text.Replace("<color=orange>", "").Replace("</color>", "");

    /// <summary>A kind without a text of its own would show that of another, or a key.</summary>
    [Fact]
    public void EveryKindOfQuestHasItsOwnWords()
    {
        // Every kind gets the same number and no target, so two texts can differ only by their own
        // words. A kind without a text would show its key, which contains "quest_".
        var texts = Enum.GetValues<QuestType>().Select(type =>
            new QuestState(new() { listQuestType = [new() { questType = type, RequestValue1 = 5 }] }, 0, false).Text).ToList();
        Assert.Distinct(texts);
        Assert.All(texts, text => Assert.DoesNotContain("quest_", text));
    }

    /// <summary>Between his first team and his first cannon the player has no lesson for twenty stages.</summary>
    [Theory]
    [InlineData(8, HomeTab.Heroes)]
    [InlineData(3, HomeTab.Fight)]
    [InlineData(5, HomeTab.Shop)]
    public void GoLeadsToWhereItIsDoneAlsoBeforeTheLastLessons(int quest, HomeTab tab)
    {
        Do("progress 2 3");
        Player.Tutorial = (int)TutorialStep.Team;
        Do("tap btnMore", "wait 0.5", "tap btnQuest", "wait 0.3");
        // Found by the key of its title and clicked directly, so neither the language nor the
        // place in the scrolled list matters.
        Scene.All<QuestCell>().Find(cell => cell._txtTitle.Term == $"quest_name{quest}")!.btnGo.Get<Button>()!.Click();
        Do("wait 1", "expect not PopupQuests", "expect not PopupMore");
        Assert.Equal(tab, HomeController.instance!.curHomeTab);
    }

    [Fact]
    public void TheLessonLeadsThroughTheMenuToTheQuestsOnce()
    {
        Do("progress 1 8", "store lesson.TutorialUnlockQuest 0", "learn", "wait 0.5", "expect PopupQuests");
        // A second visit to the home scene must not start the lesson again.
        Do("key back", "wait 0.5", "scene HomeScene2", "wait 2", "expect not TutorialUnlockQuest");
    }
}
