/*
 * Measures the development of heroes or allies for story quests. RequestValue1 is the amount shown
 * beside the count, while RequestValue2 is a condition passed into the count itself.
 */
using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

sealed class DevelopmentGoal() : StoryGoal(QuestType.Developement)
{
    public override int Count(QuestState state) =>
        Save.GetCurrentDevelopmentQuest((DevEvolveQuestTarget)state.Target, state.Step.RequestValue2);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_development", Mark, count, state.Step.RequestValue1, End, Name(state.Target, "heroes", "allies"),
            state.Step.RequestValue2);

    public override Tabbar? Tab(int target) => Tabbar.Heroes;
    /// <summary>
    /// The cast in Count takes any number, so undefined targets are ruled out here.
    /// </summary>
    public override bool Knows(QuestTypeModel step) => Enum.IsDefined((DevEvolveQuestTarget)step.TargetID);
    public override bool IsRead => true;
}
