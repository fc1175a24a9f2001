using SQLite;

namespace Grimhold;

/// What the player did towards quests of one type and target.
public sealed class PlayerQuestData
{
    [PrimaryKey, AutoIncrement, Unique] public int questID { get; set; }
    /// The name of a QuestType.
    public string? Type { get; set; }
    /// Counted in total.
    public int Value1 { get; set; }
    /// What was paid for, or the action in a shop; 0 for stages, -1 for the other types.
    public int Value2 { get; set; }
    public int TargetID { get; set; }
    /// The day that DailyCurrentValue belongs to.
    public string? DailyDate { get; set; }
    public int DailyCurrentValue { get; set; }

    public PlayerQuestData() { }

    public PlayerQuestData(QuestType type, int value1, int value2, int target) =>
        (Type, Value1, Value2, TargetID) = (type.ToString(), value1, value2, target);

    public void ResetDaily(string date) => (DailyDate, DailyCurrentValue) = (date, 0);
}
