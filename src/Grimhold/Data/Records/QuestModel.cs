namespace Grimhold;

/// <summary>The lists in which a quest can stand: the story's or the day's.</summary>
public enum QuestSequenceType { Complete, Daily }

/// <summary>A quest and its steps.</summary>
public class QuestModel
{
    // What the target of a step means, by the type of the step.
    public enum GatherQuestTarget { Heroes, Allies, Stars }
    public enum UsingQuestTarget { Coin, Gem }
    public enum DevEvolveQuestTarget { Heroes, Allies }
    public enum UpgradeQuestTarget { Heroes, Allies, Items, Castle, Skill }
    public enum ShopQuestTarget { Something, Coin, Gem }
    public enum ShopQuestAction { Buy, Sell }

    public int id;
    [Names("term")] public string name = "", description = "";
    public QuestSequenceType SequenceType;
    public List<QuestTypeModel> listQuestType = [];

    /// <summary>An id that no step of the quest has yet, for tools that write quests.</summary>
    public int GetUniqueQuestTypeID() => listQuestType.Select(step => step.Id).DefaultIfEmpty().Max() + 1;
}

/// <summary>One step of a quest.</summary>
public class QuestTypeModel
{
    /// <summary>The number of the step, unique within the quest.</summary>
    public int Id;
    public QuestType questType;
    public int RequestValue1, RequestValue2, TargetID;
    public List<QuestBonusItem> RewardItems = [];
}

public class QuestBonusItem
{
    public long numb;
    public BonusItems items = new();
    public GameItemsType itemRate;

    public void CopyFromOther(QuestBonusItem other)
    {
        numb = other.numb;
        itemRate = other.itemRate;
        items.CopyDataFromOther(other.items);
    }
}

[DataFile("ListCompleteQuest", "ListDailyQuest")]
public class ListQuestModel
{
    public int Version;
    public List<QuestModel> listQuestModel = [];
}
