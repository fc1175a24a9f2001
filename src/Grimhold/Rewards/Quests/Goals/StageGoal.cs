/*
 * Handles two sorts of stage quest, told apart by AsksToReach: reaching a stage, or completing one
 * several times. Needed, Count and Text must branch alike, or a stage id would be measured against
 * a number of completions.
 */
using static Grimhold.EventTypeModel;
using static Grimhold.GameTabbar;
using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

sealed class StageGoal()
    : StoryGoal(QuestType.CompleteStage, DailyQuestType.CompleteStage, DailyEventType.LevelPass, MissionType.WinLevel)
{
    /// <summary>A stage that is asked for once only has to be reached.</summary>
    static bool AsksToReach(QuestTypeModel step) => step.RequestValue1 <= 1;

    /// <summary>
    /// With TargetID 12, a RequestValue1 of 1 needs stage id 12, while a RequestValue1 of 3 needs 3
    /// completions.
    /// </summary>
    public override int Needed(QuestTypeModel step) => AsksToReach(step) ? step.TargetID : step.RequestValue1;

    public override int Count(QuestState state) =>
        AsksToReach(state.Step) ? Save.GetCurrentStageId() : Save.GetCurrentCompleteStage(state.Target, moreTimes: true);

    /// <summary>
    /// Adds to the inherited check that the player's current stage is at least the target, for both
    /// sorts.
    /// </summary>
    public override bool CanClaim(QuestState state) => base.CanClaim(state) && Save.GetCurrentStageId() >= state.Target;
    public override int? Today => Save._gameStatsDBModel?.todayLevelPass;
    public override string Progress(int count, int needed) => Texts.Format("daily_event_level", count, needed);
    public override Sprite Picture => Sprites.Get("ui/tab_fight");

    public override string Text(QuestState state, int count) => AsksToReach(state.Step)
        ? Texts.Format("quest_des_complete_stage", Mark, state.Target, End)
        : Texts.Format("quest_des_stage_times", state.Target, count, state.Step.RequestValue1);

    public override Tabbar? Tab(int target) => Tabbar.Fight;
}
