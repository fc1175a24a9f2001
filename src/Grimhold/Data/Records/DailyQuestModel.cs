namespace Grimhold;

public enum DailyQuestStatus { Doing, Finished, Claimed }

/// <summary>A quest of the day.</summary>
public class DailyQuestModel
{
    public int questID;
    public DailyQuestType questType;
    public int requestValue, currentValue;
    /// <summary>The active points that the quest adds to the day's sum when it is claimed.</summary>
    public int activePoint;
    public DailyQuestStatus questStatus;

    /// <summary>Begins the quest anew on a new day. The first quest is to log in, which is done by then.</summary>
    public void ResetDaily() => (currentValue, questStatus) = questID < 2 ? (1, DailyQuestStatus.Finished) : (0, DailyQuestStatus.Doing);
}
