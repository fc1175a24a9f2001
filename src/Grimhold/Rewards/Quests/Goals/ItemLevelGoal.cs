using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

/// <summary>Levels that were bought today for weapons, armour and artifacts.</summary>
sealed class ItemLevelGoal() : Goal(DailyQuestType.UpgradeItem)
{
    public override int? Today => Save.GetCurrentUpgradeQuest(QuestSequenceType.Daily, UpgradeQuestTarget.Items);
    public override Sprite Picture => Sprites.Get("ui/tab_craft");
    public override Tabbar? Tab(int target) => Tabbar.Craft;
}
