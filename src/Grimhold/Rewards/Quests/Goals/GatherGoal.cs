/*
 * Reads how many heroes, allies or stars the player has for story quests. The list is not passed
 * to Save, so the count is the same in whichever list the quest stands.
 */
using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

sealed class GatherGoal() : StoryGoal(QuestType.Gather)
{
    public override int Count(QuestState state) => Save.GetCurrentGatherQuest((GatherQuestTarget)state.Target);
    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_gather", Mark, count, state.Step.RequestValue1, End, Name(state.Target, "heroes", "allies", "stars"));

    public override Tabbar? Tab(int target) => target == (int)GatherQuestTarget.Allies ? Tabbar.Shop : Tabbar.Fight; // allies are in chests
    /// <summary>
    /// Guards the cast in Count, which would accept an undefined TargetID.
    /// </summary>
    public override bool Knows(QuestTypeModel step) => Enum.IsDefined((GatherQuestTarget)step.TargetID);
    public override bool IsRead => true;
}
