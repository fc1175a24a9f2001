using static Grimhold.GameTabbar;

namespace Grimhold;

sealed class StageGoal() : Goal(QuestType.CompleteStage)
{
    public override int Count(QuestState state) =>
        state.AsksToReach ? Save.GetCurrentStageId() : Save.GetCurrentCompleteStage(state.Target, moreTimes: true);

    public override string Text(QuestState state, int count) => state.AsksToReach
        ? Texts.Format("quest_des_complete_stage", Mark, state.Target, End)
        : Texts.Format("quest_des_stage_times", state.Target, count, state.Step.RequestValue1);

    public override Tabbar? Tab(int target) => Tabbar.Fight;
}
