namespace Grimhold.Bench;

/// <summary>
/// The habit of claiming what is finished of the day's quests with their chests, the story's quests and the daily events. He fights for
/// none of them.
/// </summary>
sealed class DoesQuests : Habit
{
    public override void Follow()
    {
        if (IsOpen("DailyQuest")) TakeDailyQuests();
        if (IsOpen("QuestPanel"))
            foreach (var list in new[] { QuestSequenceType.Complete, QuestSequenceType.Daily })
                while (QuestState.All(list).Any(state => state.Claim())) { }
        if (!IsOpen("DailyEvents")) return;
        var events = DailyEventManager.GetInstance();
        events.CheckDailyEvent();
        foreach (var task in events.listDailyEventModel) events.Claim(task);
    }

    static void TakeDailyQuests()
    {
        var daily = DailyQuestManager.GetInstance();
        daily.CatchUp();
        foreach (var quest in daily.listDailyQuestModels) daily.Claim(quest);
        for (int slot = 0; slot < DailyChests.Count; slot++) DailyChests.Claim(slot);
    }
}
