/*
 * Counts bought levels for story quests, by list and target. It gives no Today of its own: for the
 * daily quest, LevelCount in DailyQuestManager adds the levels through CheckQuest as they are
 * bought.
 */
using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

sealed class UpgradeGoal() : StoryGoal(QuestType.Upgrade, DailyQuestType.UpgradeHero)
{
    public override int Count(QuestState state) => Save.GetCurrentUpgradeQuest(state.List, (UpgradeQuestTarget)state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_upgrade", Mark, Name(state.Target, "heroes", "allies", "items", "castle", "skills"), count,
            state.Step.RequestValue1, End);

    public override Sprite Picture => Sprites.Get("ui/tab_heroes");
    public override Tabbar? Tab(int target) => Tabbar.Heroes;
}
