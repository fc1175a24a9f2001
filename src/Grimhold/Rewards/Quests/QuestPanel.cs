namespace Grimhold;

/// <summary>The list of quests on the home screen.</summary>
public sealed class QuestPanel : Component
{
    static QuestPanel? instance;
    public static QuestPanel? Instance => instance.OrNull();

    protected override void OnCreated() => instance = this;

    /// <summary>Refreshes the quests of a type after progress.</summary>
    public void UpdateNewClaimable(QuestType type) { }
}
