using SQLite;

namespace Grimhold;

public sealed class DailyQuestDBModel
{
    [PrimaryKey, Unique] public int questID { get; set; }
    /// <summary>The kind of the quest, as a DailyQuestType.</summary>
    public int questType { get; set; }
    public int requestValue { get; set; }
    public int currentValue { get; set; }
    public int activePoint { get; set; }
    /// <summary>The state of the quest, as a DailyQuestStatus.</summary>
    public int status { get; set; }

    public void CreateQuest(DailyQuestModel dailyQuestModel)
    {
        questID = dailyQuestModel.questID;
        questType = (int)dailyQuestModel.questType;
        requestValue = dailyQuestModel.requestValue;
        currentValue = dailyQuestModel.currentValue;
        activePoint = dailyQuestModel.activePoint;
        status = (int)dailyQuestModel.questStatus;
    }
}
