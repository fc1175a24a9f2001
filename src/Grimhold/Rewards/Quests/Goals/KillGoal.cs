using static Grimhold.GameTabbar;

namespace Grimhold;

sealed class KillGoal() : Goal(QuestType.Kill)
{
    const int FirstBoss = 21;

    public override int Count(QuestState state)
    {
        int count = Save.GetCurrentKillQuest(state.List, state.Target);
        return state.List == QuestSequenceType.Complete && state.Target == 0
            ? Math.Max(count, Save._gameStatsDBModel?.enemyKill ?? 0) : count;
    }

    public override string Text(QuestState state, int count) =>
        Texts.Format("quest_des_kill", Mark, count, state.Step.RequestValue1, End)
            + (state.Target > 0 ? $" {Mark}{EnemyName(state.Target)}{End}" : "");

    static string EnemyName(int id) =>
        id - FirstBoss is > 0 and var boss && boss < GameConstant.BossName.Length ? Texts.Get(GameConstant.BossName[boss]) : $"{id}";

    public override Tabbar? Tab(int target) => Tabbar.Fight;
}
