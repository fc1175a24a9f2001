namespace Grimhold;

/// <summary>The list of quests on the home screen.</summary>
public sealed class QuestPanel : Component
{
    public static QuestPanel? Instance => SingletonClass<QuestPanel>.Announced;

    protected override void OnCreated() => SingletonClass<QuestPanel>.Announced = this;

    /// <summary>Refreshes the quests of a type after progress.</summary>
    public void UpdateNewClaimable(QuestType type) { }
}
