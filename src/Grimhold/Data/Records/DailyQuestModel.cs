namespace Grimhold;

public enum DailyQuestType { Login, UpgradeHero, UpgradeItem, KillZombie, KillBoss, CompleteStage, IdleKM }

public enum DailyQuestStatus { Doing, Finished, Claimed }

/// <summary>A quest of the day.</summary>
public class DailyQuestModel
{
    public int questID;
    public DailyQuestType questType;
    public int requestValue, currentValue;
    /// <summary>What claiming it adds to the day's sum.</summary>
    public int activePoint;
    public DailyQuestStatus questStatus;

    /// <summary>The first one is to log in, which is done when the day begins.</summary>
    public void ResetDaily() => (currentValue, questStatus) = questID < 2 ? (1, DailyQuestStatus.Finished) : (0, DailyQuestStatus.Doing);
}
