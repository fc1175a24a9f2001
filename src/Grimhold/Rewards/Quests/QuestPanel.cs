namespace Grimhold;

/// <summary>The quests of the story and those of the day: chains of steps that are claimed one after the other.</summary>
public sealed class QuestPanel : Component
{
    public CellList listQuest;
    public Badge _lblProgressQuestNotification, _lblDailyQuestNotification;
    public Toggle tgDaily;

    QuestSequenceType shown;

    protected override void OnCreated()
    {
        Watch(Days.GetInstance().Begun, UpdateData);
        Listen(Save.QuestProgressed, UpdateNewClaimable);
    }

    protected override void OnStarted()
    {
        _lblProgressQuestNotification.Ask(() => QuestState.Claimable(QuestSequenceType.Complete));
        _lblDailyQuestNotification.Ask(() => QuestState.Claimable(QuestSequenceType.Daily));
    }

    public void OnToggleStoryChanged(bool isOn) => Choose(QuestSequenceType.Complete, isOn);
    public void OnToggleDailyChanged(bool isOn) => Choose(QuestSequenceType.Daily, isOn);

    /// <summary>Turns to the day's list if only that has something to claim.</summary>
    public void ShowClaimable() => tgDaily.Value =
        QuestState.Claimable(QuestSequenceType.Complete) == 0 && QuestState.Claimable(QuestSequenceType.Daily) > 0;

    void Choose(QuestSequenceType list, bool isOn)
    {
        if (!isOn) return;
        shown = list;
        UpdateData();
        listQuest.ScrollTo(0);
    }

    void UpdateNewClaimable(QuestType type)
    {
        if (QuestState.All(shown).Any(state => state.Step.questType == type)) UpdateData();
    }

    /// <summary>What can be claimed comes first, what is done last.</summary>
    public void UpdateData() =>
        listQuest.Show(QuestState.All(shown).OrderByDescending(state => state.CanClaim).ThenBy(state => state.IsDone),
            (QuestCell cell, QuestState state) => cell.Init(state));
}
