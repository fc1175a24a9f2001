/*
 * Gives events and missions today's passed hard levels from the saved statistics.
 */
using static Grimhold.EventTypeModel;
using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

sealed class NightmareGoal() : Goal(DailyEventType.HardLevelPass, MissionType.Nightmare)
{
    public override int? Today => Save._gameStatsDBModel?.todayLevelHardPass;
    public override string Progress(int count, int needed) => Texts.Format("daily_event_level", count, needed);
    public override Sprite Picture => Sprites.Get("ui/icon_moon");
    /// <summary>
    /// Named here because, with no Tab, the inherited Feature would be null and IsOpen always true.
    /// </summary>
    public override string Feature(int target) => "Nightmare";
}
