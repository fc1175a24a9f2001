using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

/// <summary>The row of a mission of Halloween.</summary>
public sealed class DailyEventCellUI : Component
{
    public Image imgIcon;
    public Label lblEventName;
    public ProgressBar imageFullProgress;
    public Node doneObj;

    public void SetEventData(Mission mission)
    {
        long value = ZombieDailyEventManager.ValueOf(mission);
        lblEventName.Text = Texts.Format(TermOf(mission.dailyEventType), mission.eventValue);
        imgIcon.Sprite = Sprites.Get(PictureOf(mission.dailyEventType));
        imageFullProgress.Count(value, mission.eventValue);
        doneObj.IsOn = value >= mission.eventValue;
    }

    static string TermOf(MissionType type) => type switch
    {
        MissionType.KillEnemy => "mission_kill_enemy",
        MissionType.KillBoss => "mission_kill_boss",
        MissionType.WinLevel => "mission_win_level",
        MissionType.IdleKm => "mission_idle_km",
        _ => "mission_collect"
    };

    static string PictureOf(MissionType type) => type switch
    {
        MissionType.KillEnemy => "ui/icon_skull",
        MissionType.KillBoss => "ui/menu_boss",
        MissionType.WinLevel => "ui/tab_fight",
        MissionType.IdleKm => "ui/tab_endless",
        _ => "ui/event_candy"
    };
}
