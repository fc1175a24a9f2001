using System.Globalization;
using System.Runtime.InteropServices;

namespace Grimhold;

public sealed partial class PlayerManager
{
    /// <summary>Raised when quests of a type have come further.</summary>
    public Signal<QuestType> QuestProgressed { get; set; } = new();

    /// <summary>The day for which quest progress is counted, as the rows keep it.</summary>
    public string GetCurrentDate() => _currentDate.ToString(DATE_FORMAT, CultureInfo.InvariantCulture);

    // ---------------------------------------------------------------- progress is made

    /// <summary>Counts a won stage for the quests, by its number in the campaign.</summary>
    public void SaveCompleteStage(int stageId) => Progress(QuestType.CompleteStage, stageId, 1, 0);

    public void SaveCurrentUpgradeQuest(int target, int times)
    {
        try { Progress(QuestType.Upgrade, target, times); }
        catch (Exception e) { Log.Error("counting an upgrade for the quests", e); }
    }

    public void SaveCurrentEvovleQuest(int target, int times) => Progress(QuestType.Evovle, target, times);
    public void SaveCurrentChestQuest(int targetId, int times) => Progress(QuestType.Chest, targetId, times);
    public void SaveCurrentLuckySpinQuest(int targetId, int times) => Progress(QuestType.LuckySpin, targetId, times);

    /// <summary>Notes that an enemy fell. It is counted for the quests when the statistics are saved.</summary>
    public void NoteKill(int enemyID) => CollectionsMarshal.GetValueRefOrAddDefault(unsavedKills, enemyID, out _)++;

    readonly Dictionary<int, int> unsavedKills = [];

    void SaveKills()
    {
        if (unsavedKills.Count == 0) return;
        SaveKillQuestData(unsavedKills);
        unsavedKills.Clear();
    }

    /// <summary>Counts kills for the quests, by the id of the enemy.</summary>
    public void SaveKillQuestData(IReadOnlyDictionary<int, int> data)
    {
        foreach (var (target, kills) in data) Count(QuestType.Kill, target, kills);
        QuestProgressed.Raise(QuestType.Kill);
    }

    /// <summary>Counts for the quests that so many coins or gems were spent on something.</summary>
    public void SaveCurrentUsingQuest(int target, int destination, int value) => Progress(QuestType.Using, target, value, destination);

    /// <summary>Counts for the quests that so much was bought or sold; it also counts once as a deal in anything.</summary>
    public void SaveCurrentShopQuest(int target, int action, int value1)
    {
        Count(QuestType.Shop, target, value1, action);
        Progress(QuestType.Shop, (int)QuestModel.ShopQuestTarget.Something, 1, action);
    }

    /// <summary>Counts for the quests of a kind that something was done, both in all and today.</summary>
    public void Progress(QuestType type, int target, int times, int value2 = -1)
    {
        Count(type, target, times, value2);
        QuestProgressed.Raise(type);
    }

    void Count(QuestType type, int target, int times, int value2 = -1)
    {
        var row = RowsOf(type, target).FirstOrDefault(row => row.Value2 == value2);
        bool isNew = row is null;
        if (row is null) _questData.Add(row = new(type, 0, value2, target));
        if (row.DailyDate != GetCurrentDate()) row.ResetDaily(GetCurrentDate());
        row.Add(times);
        if (isNew) Connection.Insert(row);
        else Connection.Update(row);
    }

    // ---------------------------------------------------------------- and read

    /// <summary>How far the player has come: stages counted through all zones.</summary>
    public int GetCurrentStageId()
    {
        _playerdata ??= Profile._playerdata;
        return new StagePlace(_playerdata.zoneID, _playerdata.stageID).Index;
    }

    /// <summary>How often a stage was won, or which stage the player has reached in the present zone.</summary>
    public int GetCurrentCompleteStage(int stageId, bool moreTimes) =>
        moreTimes ? RowsOf(QuestType.CompleteStage, stageId).FirstOrDefault()?.Value1 ?? 0 : _playerdata!.stageID;

    public int GetCurrentGatherQuest(QuestModel.GatherQuestTarget target) => target switch
    {
        QuestModel.GatherQuestTarget.Heroes => Profile.listMainCharacter.listCharacters.Count,
        QuestModel.GatherQuestTarget.Allies => Profile.listSupportCharacter.listCharacters.Count,
        QuestModel.GatherQuestTarget.Stars => GameStageManager.GetInstance().TotalStar,
        _ => 0
    };

    /// <summary>How many heroes or allies have reached an evolution.</summary>
    public int GetCurrentDevelopmentQuest(QuestModel.DevEvolveQuestTarget target, int rank)
    {
        var list = target == QuestModel.DevEvolveQuestTarget.Heroes ? Profile.listMainCharacter : Profile.listSupportCharacter;
        return list.listCharacters.Count(one => one.evolutionLevel >= rank);
    }

    /// <summary>How much of what <see cref="Progress"/> has counted: in all for the story's list, today for that of the day.</summary>
    public int ProgressOf(QuestSequenceType list, QuestType type, int target) => First(list, RowsOf(type, target));

    /// <summary>How many enemies of a kind have fallen for the quests; a target of 0 stands for all kinds.</summary>
    public int GetCurrentKillQuest(QuestSequenceType type, int targetID) =>
        targetID > 0 ? ProgressOf(type, QuestType.Kill, targetID) : Sum(type, RowsOf(QuestType.Kill));

    public int GetCurrentUsingQuest(QuestSequenceType type, QuestModel.UsingQuestTarget target) =>
        Sum(type, RowsOf(QuestType.Using, (int)target));

    public int GetCurrentUpgradeQuest(QuestSequenceType type, QuestModel.UpgradeQuestTarget target) =>
        ProgressOf(type, QuestType.Upgrade, (int)target);

    public int GetCurrentEvovleQuest(QuestSequenceType type, int target) => ProgressOf(type, QuestType.Evovle, target);
    public int GetCurrentChestQuest(QuestSequenceType type, int targetId) => ProgressOf(type, QuestType.Chest, targetId);
    public int GetCurrentLuckySpinQuest(QuestSequenceType type, int targetId) => ProgressOf(type, QuestType.LuckySpin, targetId);

    public int GetCurrentShopQuest(QuestSequenceType type, int target, int action) =>
        First(type, RowsOf(QuestType.Shop, target).Where(row => row.Value2 == action));

    IEnumerable<PlayerQuestData> RowsOf(QuestType type, int? target = null)
    {
        var name = type.ToString();
        return _questData.Where(row => row.Type == name && (target is null || row.TargetID == target));
    }

    int First(QuestSequenceType type, IEnumerable<PlayerQuestData> rows) => Counts(type, rows).FirstOrDefault();
    int Sum(QuestSequenceType type, IEnumerable<PlayerQuestData> rows) =>
        (int)Math.Min(Counts(type, rows).Sum(count => (long)count), int.MaxValue);

    IEnumerable<int> Counts(QuestSequenceType type, IEnumerable<PlayerQuestData> rows)
    {
        if (type != QuestSequenceType.Daily) return rows.Select(row => row.Value1);
        var today = GetCurrentDate();
        return rows.Where(row => row.DailyDate == today).Select(row => row.DailyCurrentValue);
    }

    // ---------------------------------------------------------------- claims

    public bool CheckQuestClaimState(bool isDaily, int questId, int childQuestId) =>
        (isDaily ? _dailyQuestClaimedData : _questClaimedData).Contains($"{questId}.{childQuestId}");

    public void AddQuestClaimList(int questId, int questChildId)
    {
        if (Claim(_questClaimedData, questId, questChildId, _playerdata!.Quest) is not { } all) return;
        _playerdata.Quest = all;
        SavePlayerData();
    }

    public void AddDailyQuestClaimList(int questId, int questChildId)
    {
        if (Claim(_dailyQuestClaimedData, questId, questChildId, _playerdata!.DailyQuest) is not { } all) return;
        _playerdata.DailyQuest = all;
        SavePlayerData();
    }

    /// <summary>
    /// Adds a claimed step to the list, and answers the new text for the player's row; none if the step was claimed before.
    /// </summary>
    static string? Claim(List<string> claimed, int questId, int questChildId, string? all)
    {
        var key = $"{questId}.{questChildId}";
        if (claimed.Contains(key)) return null;
        claimed.Add(key);
        return string.IsNullOrEmpty(all) ? key : $"{all}_{key}";
    }

    void UpdateQuestClaimList() => _questClaimedData = Split(_playerdata?.Quest);
    void UpdateDailyQuestClaimList() => _dailyQuestClaimedData = Split(_playerdata?.DailyQuest);

    static List<string> Split(string? claimed) => [.. (claimed ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries)];

    // ---------------------------------------------------------------- loading and resets

    /// <summary>Loads the progress of earlier runs. Rows of one type and target, as earlier builds could leave them, become one.</summary>
    public void UpdateQuestDatabase()
    {
        _questData = [];
        foreach (var same in Connection.Table<PlayerQuestData>().GroupBy(row => (row.Type, row.TargetID, row.Value2)))
        {
            var first = same.First();
            foreach (var other in same.Skip(1))
            {
                first.Value1 += other.Value1;
                if (other.DailyDate == first.DailyDate) first.DailyCurrentValue += other.DailyCurrentValue;
                else if (other.DailyDate == GetCurrentDate())
                {
                    first.DailyDate = other.DailyDate;
                    first.DailyCurrentValue = other.DailyCurrentValue;
                }
                Connection.Delete(other);
                Connection.Update(first);
            }
            _questData.Add(first);
            // Under a clock that was set back the day goes on for which was counted last, until a new one begins.
            if (Clock.TryRead(first.DailyDate, out var day) && day > _currentDate) _currentDate = day;
        }
    }

    /// <summary>Takes all progress of quests back, for a new player.</summary>
    public void ResetQuestAsNew()
    {
        Connection.DeleteAll<PlayerQuestData>();
        _questData = [];
        unsavedKills.Clear();
        _questClaimedData = [];
        _dailyQuestClaimedData = [];
    }

    /// <summary>Begins the quests of a new day, once the player's row is renewed.</summary>
    public void ResetDailyQuest()
    {
        SaveKills();
        _dailyQuestClaimedData = [];
        _currentDate = Clock.Device.Date;
        foreach (var row in _questData)
        {
            row.ResetDaily(GetCurrentDate());
            SaveQuestData(row);
        }
        _gameStatsDBModel ??= GetGameStatsDBModel();
        _gameStatsDBModel.todayBossKill = _gameStatsDBModel.todayenemyKill = 0;
        _gameStatsDBModel.todayLevelPass = _gameStatsDBModel.todayLevelHardPass = 0;
        _gameStatsDBModel.todayAdsReward = _gameStatsDBModel.todayIdleKm = 0;
        HalloweenDBDataAsset.SetHalloweenEventStatus(0);
        HalloweenDBDataAsset.SetHalloweenCandy(0);
        SaveGameStats();
    }

    public void SaveQuestData(PlayerQuestData? quest) => Connection.Later(() =>
    {
        if (quest != null) Connection.Update(quest);
    });
}
