namespace Grimhold;

/// <summary>The quests that every day has. Their points, a hundred in all, open the <see cref="DailyChests"/>.</summary>
public sealed class DailyQuestManager : Store<DailyQuestManager>
{
    sealed class LevelCount : HeroLevels
    {
        public override void Bought(int levels) => GetInstance().CheckQuest(DailyQuestType.UpgradeHero, levels);
    }

    /// <summary>The quests in the order of their ids, which count from 1.</summary>
    internal static readonly (DailyQuestType Type, int Request, int Points)[] Quests =
    [
        (DailyQuestType.Login, 1, 10),
        (DailyQuestType.UpgradeHero, 10, 15),
        (DailyQuestType.KillZombie, 1000, 20),
        (DailyQuestType.KillBoss, 20, 15),
        (DailyQuestType.CompleteStage, 5, 20),
        (DailyQuestType.IdleKM, 20, 20)
    ];

    /// <summary>What is asked for in place of the walk on the endless road until that is open.</summary>
    internal static readonly (DailyQuestType Type, int Request) StandIn = (DailyQuestType.UpgradeItem, 5);

    public readonly List<DailyQuestModel> listDailyQuestModels = [];

    /// <summary>Raised when a quest or a chest was claimed, or the day is new.</summary>
    public Signal Changed { get; } = new();

    protected override void Load()
    {
        var rows = Db.Table<DailyQuestDBModel>();
        foreach (var (type, request, points) in Quests)
        {
            var quest = new DailyQuestModel { questID = listDailyQuestModels.Count + 1, activePoint = points };
            listDailyQuestModels.Add(quest);
            if (rows.Find(row => row.questID == quest.questID) is { } stored)
            {
                bool isStandIn = stored.questType == (int)StandIn.Type;
                quest.questType = isStandIn ? StandIn.Type : type;
                quest.requestValue = Math.Clamp(stored.requestValue, 1, isStandIn ? StandIn.Request : request);
                quest.currentValue = stored.currentValue;
                quest.questStatus = stored.currentValue < quest.requestValue ? DailyQuestStatus.Doing
                    : (DailyQuestStatus)Math.Clamp(stored.status, 0, 2);
            }
            else Renew(quest);
        }
    }

    /// <summary>Asks for what is open to the player, and for no more than he can do in a day. True if that is something else.</summary>
    static bool Choose(DailyQuestModel quest)
    {
        var (type, request, _) = Quests[quest.questID - 1];
        if (type == DailyQuestType.IdleKM && !Goal.HasRoad) (type, request) = StandIn;
        request = Goal.Of(type).Asked(request, Goal.HasRoad);
        if (quest.questType == type && quest.requestValue == request) return false;
        if (quest.questType != type) quest.currentValue = 0;
        quest.questType = type;
        quest.requestValue = request;
        return true;
    }

    /// <summary>The term of what a quest asks for.</summary>
    public static string TermOf(DailyQuestModel quest) =>
        quest.questType == StandIn.Type ? "daily_quest_items" : $"daily_quest_{quest.questID}";

    public int GetActivePoint() => listDailyQuestModels.Sum(quest => quest.questStatus == DailyQuestStatus.Claimed ? quest.activePoint : 0);

    /// <summary>How many quests can be claimed.</summary>
    public int GetNumMissionFinish() => listDailyQuestModels.Count(quest => quest.questStatus == DailyQuestStatus.Finished);

    /// <summary>Begins the quests and chests of a new day.</summary>
    public void CheckDailyQuest()
    {
        listDailyQuestModels.ForEach(Renew);
        DailyChests.Renew();
        Changed.RaiseLater();
    }

    void Renew(DailyQuestModel quest)
    {
        Choose(quest);
        quest.ResetDaily();
        SaveQuestData(quest);
    }

    public void SaveQuestData(DailyQuestModel questData)
    {
        var row = new DailyQuestDBModel();
        row.CreateQuest(questData);
        Db.Save(row);
    }

    /// <summary>Takes the points of a finished quest.</summary>
    public bool Claim(DailyQuestModel quest)
    {
        if (quest.questStatus != DailyQuestStatus.Finished) return false;
        quest.questStatus = DailyQuestStatus.Claimed;
        SaveQuestData(quest);
        Changed.RaiseLater();
        return true;
    }

    // ---------------------------------------------------------------- progress

    public void CheckQuest(DailyQuestType questType, int increaseValue)
    {
        if (Running(questType) is not { } quest) return;
        quest.currentValue += increaseValue;
        if (quest.currentValue >= quest.requestValue) quest.questStatus = DailyQuestStatus.Finished;
        SaveQuestData(quest);
    }

    /// <summary>
    /// Takes over what has been counted elsewhere, such as in battles. Quests that are not done ask for what is open by now.
    /// </summary>
    public void CatchUp()
    {
        foreach (var quest in listDailyQuestModels)
        {
            Follow(quest.questType); // by what was asked for until now: the battle that opens more may also have finished it
            if (quest.questStatus != DailyQuestStatus.Doing || !Choose(quest)) continue;
            SaveQuestData(quest);
            Follow(quest.questType);
        }
    }

    // These are for screens that show one kind alone. The game has none: its list takes over all by CatchUp.
    public void CheckQuestKillZombie() => Follow(DailyQuestType.KillZombie);
    public void CheckQuestKillBossZombie() => Follow(DailyQuestType.KillBoss);
    public void CheckQuestCampaign() => Follow(DailyQuestType.CompleteStage);
    public void CheckQuestKmIdle() => Follow(DailyQuestType.IdleKM);

    /// <summary>The count is kept elsewhere, so the row is written only when the quest is finished.</summary>
    void Follow(DailyQuestType type)
    {
        if (Running(type) is not { } quest || Goal.Of(type).Today is not { } today) return;
        quest.currentValue = today;
        if (today < quest.requestValue) return;
        quest.questStatus = DailyQuestStatus.Finished;
        SaveQuestData(quest);
    }

    DailyQuestModel? Running(DailyQuestType type) =>
        listDailyQuestModels.Find(quest => quest.questType == type && quest.questStatus == DailyQuestStatus.Doing);
}
