/*
 * Measures the endless road, which has a popup instead of a tab, so Feature and Go are both
 * overridden. DailyQuestManager replaces its daily quest by StandIn while HasRoad is false.
 */
namespace Grimhold;

/// <summary>Kilometres of the endless road.</summary>
sealed class RoadGoal() : Goal(DailyQuestType.IdleKM, ZombieDailyEventData.MissionType.IdleKm)
{
    public override int? Today => Save._gameStatsDBModel?.todayIdleKm;
    public override Sprite Picture => Sprites.Get("ui/tab_endless");
    public override string Feature(int target) => "TabEndless";
    public override void Go(int target) => GamePopupController.instance?.ShowPopupNewEndless();
}
