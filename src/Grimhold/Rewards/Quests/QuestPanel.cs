namespace Grimhold;

/// The list of quests on the home screen.
public sealed class QuestPanel : Component
{
    static QuestPanel? instance;
    public static QuestPanel? Instance => instance.OrNull();

    protected override void OnCreated() => instance = this;

    /// Refreshes the quests of a type after progress.
    public void UpdateNewClaimable(QuestType type) { }
}
