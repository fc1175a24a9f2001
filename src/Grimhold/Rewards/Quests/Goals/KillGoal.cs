/*
 * Counts killed enemies for story quests, and gives the daily quests and events today's kills from
 * the statistics. A story target of 0 means enemies of all kinds; a higher one is the id of a
 * single kind, named in the text.
 */
using static Grimhold.EventTypeModel;
using static Grimhold.GameTabbar;
using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

sealed class KillGoal() : StoryGoal(QuestType.Kill, DailyQuestType.KillZombie, DailyEventType.KillEnemy, MissionType.KillEnemy)
{
    const int FirstBoss = 21;

    public override int Count(QuestState state)
    {
        int count = Save.GetCurrentKillQuest(state.List, state.Target);
        // Only the Complete list without a certain enemy takes the larger of both counts; missing
        // statistics count as 0.
        return state.List == QuestSequenceType.Complete && state.Target == 0
            ? Math.Max(count, Save._gameStatsDBModel?.enemyKill ?? 0) : count;
    }

    /// <summary>
    /// Halves the daily quest without the road: Math.Min(1000, 500) = 500.
    /// </summary>
    protected override int WithoutTheRoad => 500;
    public override int? Today => Save._gameStatsDBModel?.todayenemyKill;
    public override Sprite Picture => Sprites.Get("ui/icon_skull");

    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_kill", Mark, Short(count), new ShortNumber(state.Step.RequestValue1), End)
            + (state.Target > 0 ? $" {Mark}{EnemyName(state.Target)}{End}" : "");

    /// <summary>The count, rounded down: with 4 of 40,000 enemies to go it is not 40K yet.</summary>
    static ShortNumber Short(int count) => new(count < 1000 ? count : count / 10 * 10);

    /// <summary>
    /// Id 22 gives BossName[1]; an id that finds no name is shown as its number.
    /// </summary>
    static string EnemyName(int id) =>
        id - FirstBoss is > 0 and var boss && boss < GameConstant.BossName.Length ? Texts.Get(GameConstant.BossName[boss]) : $"{id}";

    public override Tabbar? Tab(int target) => Tabbar.Fight;
}
