/*
 * Turns a yes-or-no check into a story goal: Count is 1 or 0 and Needed is fixed at 1, whatever
 * the step requests.
 */
using static Grimhold.GameTabbar;

namespace Grimhold;

sealed class AllDailyGoal() : StoryGoal(QuestType.CompleteAllDaily)
{
    public override int Count(QuestState state) => QuestState.CheckAllDailyIsCompleted() ? 1 : 0;
    public override int Needed(QuestTypeModel step) => 1;
    public override string Text(QuestState state, int count) => Texts.Get("quest_des_complete_quest");
    public override Tabbar? Tab(int target) => Tabbar.Fight;
    public override bool IsRead => true;
}
