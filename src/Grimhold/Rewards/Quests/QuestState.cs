namespace Grimhold;

/// <summary>Where a quest of the story's or the day's list stands at this moment.</summary>
/// <param name="Place">The place of the step that is shown: the first that is not claimed, or the last.</param>
/// <param name="IsDone">Whether every step is claimed.</param>
public readonly record struct QuestState(QuestModel Quest, int Place, bool IsDone)
{
    public QuestTypeModel Step => Quest.listQuestType[Place];

    bool IsDaily => Quest.SequenceType == QuestSequenceType.Daily;

    /// <summary>Tells whether the quest asks for all others of the day.</summary>
    bool IsTheLastDailyQuest => IsDaily && Quest.listQuestType[^1].questType == QuestType.CompleteAllDaily;

    /// <summary>The quests of a list. That of the day has only those for which the player has come far enough.</summary>
    public static IEnumerable<QuestState> All(QuestSequenceType list) => list == QuestSequenceType.Daily
        ? Game.GetListDailyQuest().listQuestModel.Select(Of).Where(state => state.Goal.IsOpen(state.Target))
        : Game.GetListQuestModel().listQuestModel.Select(Of);

    public static int Claimable(QuestSequenceType list) => All(list).Count(state => state.CanClaim);

    static QuestState Of(QuestModel quest)
    {
        int open = quest.listQuestType.FindIndex(step =>
            !Save.CheckQuestClaimState(quest.SequenceType == QuestSequenceType.Daily, quest.id, step.Id));
        return open < 0 ? new(quest, quest.listQuestType.Count - 1, true) : new(quest, open, false);
    }

    internal static bool CheckAllDailyIsCompleted() => All(QuestSequenceType.Daily).All(state => state.IsDone || state.IsTheLastDailyQuest);

    // ---------------------------------------------------------------- how far

    StoryGoal Goal => StoryGoal.Of(Step.questType);

    public int Needed => Goal.Needed(Step);
    public int Count => Goal.Count(this);

    /// <summary>What the step asks for, in words. Whoever has melted allies since a quest was done has still done it.</summary>
    public string Text => Goal.Text(this, IsDone ? Step.RequestValue1 : Math.Min(Count, Step.RequestValue1));

    public QuestSequenceType List => Quest.SequenceType;
    public int Target => Step.TargetID;

    public bool CanClaim => !IsDone && Goal.CanClaim(this);

    // ---------------------------------------------------------------- what it brings

    /// <summary>The step with its rewards for this player.</summary>
    QuestTypeModel Offer
    {
        get
        {
            var goal = Goal;
            return new()
            {
                Id = Step.Id,
                RewardItems = Step.RewardItems.ConvertAll(prize => new QuestBonusItem { items = prize.items, numb = goal.Amount(prize) })
            };
        }
    }

    public IEnumerable<Reward> Rewards => Offer.RewardItems.Select(entry => Reward.Of(entry.items, entry.numb));

    /// <summary>Takes the step's rewards. False also if the quest has moved on since this state was taken.</summary>
    public bool Claim()
    {
        if (this != Of(Quest) || !CanClaim) return false;
        GameItemManager.GetInstance().ClaimQuestReward(IsDaily, Offer, Quest.id);
        return true;
    }
}
