namespace Grimhold;

/// <summary>The list of quests on the home screen.</summary>
public sealed class QuestPanel : Component
{
    protected override void OnCreated() => Listen(Save.QuestProgressed, UpdateNewClaimable);

    /// <summary>Refreshes the quests of a type after progress.</summary>
    public void UpdateNewClaimable(QuestType type) { }
}
