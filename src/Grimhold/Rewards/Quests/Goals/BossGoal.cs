/*
 * Reads today's boss kills from the saved statistics for three lists; without statistics Today is
 * null and the daily quest stays as it is.
 */
using static Grimhold.EventTypeModel;
using static Grimhold.GameTabbar;
using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

sealed class BossGoal() : Goal(DailyQuestType.KillBoss, DailyEventType.KillBoss, MissionType.KillBoss)
{
    /// <summary>
    /// The daily quest's 20 bosses become Math.Min(20, 2) = 2 while the road is closed.
    /// </summary>
    protected override int WithoutTheRoad => 2;
    public override int? Today => Save._gameStatsDBModel?.todayBossKill;
    public override Sprite Picture => Sprites.Get("ui/menu_boss");
    public override Tabbar? Tab(int target) => Tabbar.Fight;
}
