namespace Grimhold;

/// The quests of the day.
public sealed class DailyQuestManager : Store<DailyQuestManager>
{
    const int Prizes = 5;

    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    /// A new day: all begin anew. The first one is to log in, which is done.
    public void CheckDailyQuest()
    {
        foreach (var quest in Save.Table<DailyQuestDBModel>())
        {
            quest.currentValue = quest.status = quest.questID < 2 ? 1 : 0;
            Save.Update(quest);
        }
        for (int slot = 0; slot < Prizes; slot++) DailyActivePointAssetDBData.SetDailyQuestActiveProgress(1, slot);
    }
}
