using static Grimhold.EventTypeModel;

namespace Grimhold;

sealed class NightmareGoal() : Goal(DailyEventType.HardLevelPass)
{
    public override int? Today => Save._gameStatsDBModel?.todayLevelHardPass;
    public override string Progress(int count, int needed) => Texts.Format("daily_event_level", count, needed);
}
