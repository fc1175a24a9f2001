namespace Grimhold;

public enum DailyQuestType { Login, UpgradeHero, UpgradeItem, KillZombie, KillBoss, CompleteStage, IdleKM }

public enum DailyQuestStatus { Doing, Finished, Claimed }

/// A quest of the day.
public class DailyQuestModel
{
    public int questID;
    public DailyQuestType questType;
    public int requestValue, currentValue;
    /// What claiming it adds to the day's sum.
    public int activePoint;
    public DailyQuestStatus questStatus;
}
