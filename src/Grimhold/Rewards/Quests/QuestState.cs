namespace Grimhold;

/// <summary>Where a quest of the story's or the day's list stands at this moment.</summary>
/// <param name="Place">Of the step that is shown: the first that is not claimed, or the last.</param>
/// <param name="IsDone">Every step is claimed.</param>
public readonly record struct QuestState(QuestModel Quest, int Place, bool IsDone)
{
    const int SpinCoinsByZone = 10_000;

    public QuestTypeModel Step => Quest.listQuestType[Place];

    bool IsDaily => Quest.SequenceType == QuestSequenceType.Daily;

    /// <summary>It asks for the others of the day.</summary>
    bool IsTheLastDailyQuest => IsDaily && Quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    public static IEnumerable<QuestState> All(QuestSequenceType list) =>
        (list == QuestSequenceType.Daily ? Game.GetListDailyQuest() : Game.GetListQuestModel()).listQuestModel.Select(Of);

    public static int Claimable(QuestSequenceType list) => All(list).Count(state => state.CanClaim);

    static QuestState Of(QuestModel quest)
    {
        int open = quest.listQuestType.FindIndex(step =>
            !Save.CheckQuestClaimState(quest.SequenceType == QuestSequenceType.Daily, quest.id, step.Id));
        return open < 0 ? new(quest, quest.listQuestType.Count - 1, true) : new(quest, open, false);
    }

    internal static bool CheckAllDailyIsCompleted() => All(QuestSequenceType.Daily).All(state => state.IsDone || state.IsTheLastDailyQuest);

    // ---------------------------------------------------------------- how far

    /// <summary>A stage that is asked for once only has to be reached.</summary>
    public bool AsksToReach => Step is { questType: QuestType.CompleteStage, RequestValue1: <= 1 };

    public int Needed
    {
        get
        {
            if (AsksToReach) return Step.TargetID;
            if (Step.questType == QuestType.CompleteAllDaily) return 1;
            return Step.RequestValue1;
        }
    }

    public int Count => Goal.Of(Step.questType).Count(this);

    /// <summary>What the step asks for, in words.</summary>
    public string Text => Goal.Of(Step.questType).Text(this, Math.Min(Count, Step.RequestValue1));

    public QuestSequenceType List => Quest.SequenceType;
    public int Target => Step.TargetID;

    public bool CanClaim => !IsDone && Count >= Needed
        && (Step.questType != QuestType.CompleteStage || Save.GetCurrentStageId() >= Step.TargetID);

    // ---------------------------------------------------------------- what it brings

    /// <summary>The step with its rewards for this player: the wheel's coins grow with the zone.</summary>
    QuestTypeModel Offer => Step.questType != QuestType.LuckySpin ? Step : new()
    {
        Id = Step.Id,
        RewardItems = Step.RewardItems.ConvertAll(entry =>
            entry.items.bonusItemTypes == BonusItems.BonusItemType.Coins
                ? new() { items = entry.items, numb = Player.zoneID * SpinCoinsByZone } : entry)
    };

    public IEnumerable<Reward> Rewards => Offer.RewardItems.Select(entry => Reward.Of(entry.items, entry.numb));

    /// <summary>False also if the quest has moved on since this state was taken.</summary>
    public bool Claim()
    {
        if (this != Of(Quest) || !CanClaim) return false;
        GameItemManager.GetInstance().ClaimQuestReward(IsDaily, Offer, Quest.id);
        return true;
    }
}
