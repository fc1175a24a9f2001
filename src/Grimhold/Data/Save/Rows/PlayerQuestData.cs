using SQLite;

namespace Grimhold;

/// <summary>The row of what the player did towards quests of one type and target.</summary>
public sealed class PlayerQuestData
{
    [PrimaryKey, AutoIncrement, Unique] public int questID { get; set; }
    /// <summary>The kind of the quest, as the name of a QuestType.</summary>
    public string? Type { get; set; }
    /// <summary>How far the player has come in total.</summary>
    public int Value1 { get; set; }
    /// <summary>What was paid for, or the action in a shop; 0 for stages, -1 for all other types.</summary>
    public int Value2 { get; set; }
    public int TargetID { get; set; }
    /// <summary>The day that DailyCurrentValue belongs to.</summary>
    public string? DailyDate { get; set; }
    public int DailyCurrentValue { get; set; }

    public PlayerQuestData() { }

    public PlayerQuestData(QuestType type, int value1, int value2, int target)
    {
        Type = type.ToString();
        Value1 = value1;
        Value2 = value2;
        TargetID = target;
    }

    /// <summary>Adds to what the player did, up to what there is room for: more coins than that can be spent.</summary>
    public void Add(int value)
    {
        Value1 = Sum(Value1, value);
        DailyCurrentValue = Sum(DailyCurrentValue, value);
    }

    static int Sum(int before, int more) => (int)Math.Min((long)before + more, int.MaxValue);

    public void ResetDaily(string date)
    {
        DailyDate = date;
        DailyCurrentValue = 0;
    }
}
