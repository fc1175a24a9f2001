/*
 * Counts evolutions for story quests, by list and target. Unlike the development goal it passes
 * the target to Save as a plain number, so Knows alone ties it to DevEvolveQuestTarget.
 */
using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

sealed class EvolutionGoal() : StoryGoal(QuestType.Evovle)
{
    public override int Count(QuestState state) => Save.GetCurrentEvovleQuest(state.List, state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_evolve", Mark, Name(state.Target, "heroes", "allies"), count, state.Step.RequestValue1, End);

    public override Tabbar? Tab(int target) => Tabbar.Heroes;
    public override bool Knows(QuestTypeModel step) => Enum.IsDefined((DevEvolveQuestTarget)step.TargetID);
}
