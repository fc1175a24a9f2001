using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

sealed class UpgradeGoal() : Goal(QuestType.Upgrade)
{
    public override int Count(QuestState state) => Save.GetCurrentUpgradeQuest(state.List, (UpgradeQuestTarget)state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_upgrade", Mark, Name(state.Target, "heroes", "allies", "items", "castle", "skills") + " ", count,
            state.Step.RequestValue1, End);

    public override Tabbar? Tab(int target) => Tabbar.Heroes;
}
