using SQLite;

namespace Grimhold;

public sealed class DailyQuestDBModel
{
    [PrimaryKey, Unique] public int questID { get; set; }
    /// <summary>A DailyQuestType.</summary>
    public int questType { get; set; }
    public int requestValue { get; set; }
    public int currentValue { get; set; }
    public int activePoint { get; set; }
    /// <summary>A DailyQuestStatus.</summary>
    public int status { get; set; }

    public void CreateQuest(DailyQuestModel dailyQuestModel)
    {
        (questID, questType) = (dailyQuestModel.questID, (int)dailyQuestModel.questType);
        (requestValue, currentValue) = (dailyQuestModel.requestValue, dailyQuestModel.currentValue);
        (activePoint, status) = (dailyQuestModel.activePoint, (int)dailyQuestModel.questStatus);
    }
}
