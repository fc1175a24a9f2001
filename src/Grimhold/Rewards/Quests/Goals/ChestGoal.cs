/*
 * Counts chests for story quests, by the list the quest stands in and the kind of chest its target
 * names.
 */
using static Grimhold.GameTabbar;

namespace Grimhold;

sealed class ChestGoal() : StoryGoal(QuestType.Chest)
{
    public override int Count(QuestState state) => Save.GetCurrentChestQuest(state.List, state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_chest", Mark, count, state.Step.RequestValue1, End, Texts.Get(state.Quest.description));

    public override Tabbar? Tab(int target) => Tabbar.Craft;
    /// <summary>
    /// A step is known only if its TargetID is the treasureType of a defined box.
    /// </summary>
    public override bool Knows(QuestTypeModel step) =>
        Definitions.Get<ListTreaSureModelSave>().listTreaSureModel.Exists(box => (int)box.treasureType == step.TargetID);
}
