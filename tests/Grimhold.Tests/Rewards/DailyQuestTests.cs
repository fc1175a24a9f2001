/*
 * Checks the quests of the day, the points they give and the five chests those points open.
 * `Deeds` reports what the player did, `DailyQuestManager` turns it into progress, and the popup
 * pays out. A chest needs points and points need claimed quests, so the chest tests call
 * `FinishAll` before `ClaimAll`. Several tests cross midnight with a popup or an ad still open,
 * where old and new day must not mix.
 */
namespace Grimhold.Tests;

public class DailyQuestTests : GameTest
{
    /// <summary>
    /// The id of the loot box whose keys the chests pay; `KeysOf` counts them.
    /// </summary>
    const int Chest = 11;

    /// <summary>How many quests of the day these tests know by their places. Later ones may follow.</summary>
    const int Known = 6;

    static DailyQuestManager Quests => DailyQuestManager.GetInstance();
    static CharacterModel Hero => Profile.listMainCharacter.listCharacters[0];

    /// <summary>
    /// Reaches the known quests through the deeds that the game itself reports, with 20 bosses
    /// among the 1000 kills. Quests after the known ones are simply given the value they ask for,
    /// so a new quest doesn't break these tests.
    /// </summary>
    static void FinishAll()
    {
        Deeds.Levelled(Hero, 10);
        for (int i = 0; i < 1000; i++) Deeds.Killed(enemyID: 1, isBoss: i < 20);
        for (int i = 0; i < 5; i++) Deeds.StageWon(1, isNightmare: false);
        for (int i = 0; i < 20; i++) Deeds.KilometreWalked();
        foreach (var quest in Quests.listDailyQuestModels.Skip(Known)) Quests.CheckQuest(quest.questType, quest.requestValue);
    }

    static void ClaimAll()
    {
        Do("tap \"Quests\"", "wait 0.3");
        // The same path is tapped each time: a claimed quest gives up its button, so the next tap
        // finds another. All quests must be finished beforehand, or the 100 points awaited below
        // are not reached.
        for (int i = 0; i < Known; i++) Do("tap PopupsystemDailyQuest/btnClaim");
        foreach (var quest in Quests.listDailyQuestModels.Skip(Known)) Quests.Claim(quest); // the list would have to be scrolled
        Do("wait until lblActivePoint 100", "wait 0.1");
    }

    [Fact]
    public void TheTimeThatIsLeftEndsAtMidnight()
    {
        // The progress is set a minute earlier, then the clock moves to 90 seconds before
        // midnight, which must read 01:30.
        Do("clock 2026-03-07 23:57:30", "progress 4 8", "clock 2026-03-07 23:58:30", "tap \"Quests\"",
            "expect PopupsystemDailyQuest/lblTimeLeft Time left: 01:30");
    }

    [Fact]
    public void WhatBattlesHaveCountedArrivesWithTheSideMenuAndShowsOnItsBadge()
    {
        ProgressCommand.Make("4 8");
        Quests.CatchUp(); // they ask for more, since the endless road is open
        // 999 kills stay one short of the 1000 asked for, while 20 bosses are enough. Together
        // with the first quest, which needs no deed, that makes the 2 on the badge.
        for (int i = 0; i < 999; i++) Deeds.Killed(enemyID: 1, isBoss: i < 20);
        Do("scene HomeScene2", "wait 0.5");
        Assert.Equal([1, 0, 999, 20, 0, 0], Quests.listDailyQuestModels.Take(Known).Select(quest => quest.currentValue));
        Do("expect SideMenus/lblCount 2");
        // Two quests are finished but none is claimed, so there are no points yet.
        Assert.Equal((2, 0), AfterRestart(() => (Quests.GetNumMissionFinish(), Quests.GetActivePoint())));
    }

    [Theory]
    [InlineData("1 9", 500, 2, "Upgrade items 5 times")]
    [InlineData("4 5", 1000, 20, "Travel 20 km in Endless")]
    public void QuestsAskForWhatIsOpenAndStayDoneWhenMoreOpens(string progress, int kills, int bosses, string last)
    {
        Do($"progress {progress}", "tap \"Quests\"", "wait 0.3");
        Assert.Equal([kills, bosses], Quests.listDailyQuestModels.Skip(2).Take(2).Select(quest => quest.requestValue));
        Assert.Contains(last, Scene.All<DailyQuestCell>().Select(cell => cell.lblQuest.Text));
        // The daily story quests may ask for a lucky spin only where the wheel is open: at "1 9"
        // none does, at "4 5" at least one must.
        Assert.Equal(progress == "1 9", QuestState.All(QuestSequenceType.Daily).All(state => state.Step.questType != QuestType.LuckySpin));
        for (int i = 0; i < 5; i++) Deeds.ItemUpgraded();
        for (int i = 0; i < kills; i++) Deeds.Killed(enemyID: 1, isBoss: false);
        // The first quest and the kills are done in both cases. At "1 9" the five item upgrades
        // make a third. The boss quest stays open, as no boss was killed.
        int done = progress == "1 9" ? 3 : 2;
        Do("progress 4 8"); // as after the battle in which all this was done
        // At "4 8" the kill quest asks for 1000, yet the 500 that finished it at "1 9" must still
        // count as done.
        Assert.Equal(done, AfterRestart(() => Quests.GetNumMissionFinish()));
    }

    [Fact]
    public void EachChestPaysOncePlainOrDoubledAndNotBeforeItsPoints()
    {
        Do("progress 4 8", "tap \"Quests\"", "wait 0.3", "tap DailyChestButton#1", "expect not PopupDailyChest",
            "expect AlertAutoHide/lblContent Opens with 20 points.", "key back", "wait 0.3");
        FinishAll();
        ClaimAll();
        Do("tap DailyChestButton#1", "wait 0.3", "tap PopupDailyChest/btnClaim", "wait 0.3", "key back", "wait 0.3");
        Do("tap DailyChestButton#1", "expect not PopupDailyChest");
        // An ad that fails pays nothing and leaves the chest open, so the same button can be
        // tapped again further down.
        Do("ads fail", "tap DailyChestButton#2", "wait 0.3", "tap btnX2", "wait until PopupSystemsAlertAds",
            "wait until not PopupSystemsAlertAds");
        Assert.Equal(1, KeysOf(Chest));
        MaxMediationHelper.PaysAtOnce = true;
        Do("tap btnX2", "wait 0.3", "key back", "wait 0.3", "tap DailyChestButton#5", "wait 0.3", "tap btnX2");
        // The first chest gave 1 key and the doubled ones bring the total to 3. Chests 3 and 4
        // were not touched, so two are waiting.
        Assert.Equal((3, 6, 2), AfterRestart(() => (KeysOf(Chest), Player.goldenStar, DailyChests.Waiting)));
    }

    [Fact]
    public void MidnightRenewsTheOpenPopupAndTakesAnOpenChestAway()
    {
        Do("clock 2026-03-05 23:50", "progress 4 8");
        FinishAll();
        ClaimAll();
        // The chest is open but unclaimed when the day changes. It closes without paying, and the
        // points fall to 0.
        Do("tap DailyChestButton#1", "wait 0.3", "clock 2026-03-06 00:00", "wait 1.5", "expect not PopupDailyChest",
            "expect lblActivePoint 0");
        // The new day starts with its first quest already done, which is the one counted as
        // finished below.
        Assert.Equal([1, 0, 0, 0, 0, 0], Quests.listDailyQuestModels.Take(Known).Select(quest => quest.currentValue));
        Assert.Equal((0, 1), (KeysOf(Chest), Quests.GetNumMissionFinish()));
    }

    [Fact]
    public void AnAdOverMidnightPaysForTheDayOnWhichItBegan()
    {
        Do("clock 2026-03-05 23:50", "progress 4 8");
        FinishAll();
        ClaimAll();
        // The ad starts three seconds before midnight and ends after it. The points already belong
        // to the new day, but the doubled chest still pays its 2 keys.
        Do("tap DailyChestButton#1", "wait 0.3", "clock 2026-03-05 23:59:57", "tap btnX2", "wait 6.5", "expect lblActivePoint 0");
        Assert.Equal((2, 1), AfterRestart(() => (KeysOf(Chest), Quests.GetNumMissionFinish())));
    }

    [Fact]
    public void GoLeadsWhereTheQuestIsPlayed()
    {
        // Go must both open the right place and close the quest popup, so each tap is followed by
        // a check for the two.
        Do("progress 2 5", "tap \"Quests\"", "wait 0.3", "tap btnGo#2", "wait 0.5", "expect PopupSystemCampaignDetail",
            "expect not PopupsystemDailyQuest", "key back", "wait 0.3");
        Do("tap \"Quests\"", "wait 0.3", "tap btnGo#5", "wait 0.5", "expect craftTab", "expect not PopupsystemDailyQuest");
    }

    [Fact]
    public void AnotherQuestNeedsAGoalWordsAndItsShareOfThePoints()
    {
        // The added quest breaks three rules at once: 99 is not a named goal, its text is missing,
        // and its 10 points raise the sum from 100 to 110.
        var faults = ContentCheck.Run(new QuestRule([.. DailyQuestManager.Quests, ((DailyQuestType)99, 5, 10)]));
        string term = $"daily_quest_{DailyQuestManager.Quests.Length + 1}";
        string[] expected = ["no class made from Goal names 99", $"there is no term \"{term}\"", "110 points"];
        // The count is compared first because `Zip` stops at the shorter list and would hide a
        // missing or an extra fault.
        Assert.Equal(expected.Length, faults.Count);
        foreach (var (part, fault) in expected.Zip(faults)) Assert.Contains(part, fault.Text);
    }
}
