namespace Grimhold;

/// <summary>The quests of the day.</summary>
public sealed class DailyQuestManager : Store<DailyQuestManager>
{
    const int Prizes = 5;

    /// <summary>A new day: all begin anew. The first one is to log in, which is done.</summary>
    public void CheckDailyQuest()
    {
        foreach (var quest in Db.Table<DailyQuestDBModel>())
        {
            quest.currentValue = quest.status = quest.questID < 2 ? 1 : 0;
            Db.Update(quest);
        }
        for (int slot = 0; slot < Prizes; slot++) DailyActivePointAssetDBData.SetDailyQuestActiveProgress(1, slot);
    }

    /// <summary>Progress towards today's quest of a kind.</summary>
    public void CheckQuest(DailyQuestType questType, int increaseValue)
    {
        if (Db.Table<DailyQuestDBModel>().Find(row => row.questType == (int)questType) is not { status: (int)DailyQuestStatus.Doing } quest) return;
        quest.currentValue += increaseValue;
        if (quest.currentValue >= quest.requestValue) quest.status = (int)DailyQuestStatus.Finished;
        Db.Update(quest);
    }
}
