namespace Grimhold;

/// <summary>On the side menus: the daily quests catch up with the battles whenever the player comes to see their shortcut.</summary>
public sealed class DailyQuestTicks : Component
{
    protected override void OnEnabled() => DailyQuestManager.GetInstance().CatchUp();
}
