/*
 * Shows one Halloween mission with its goal, picture, bar and done mark.
 */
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
        // Worked out anew on each call; a goal that has no value today counts as 0.
        int value = ZombieDailyEventManager.ValueOf(mission);
        lblEventName.Text = Texts.Format(mission.name, mission.eventValue);
        imgIcon.Sprite = Goal.Of(mission.dailyEventType).Picture;
        imageFullProgress.Count(value, mission.eventValue);
        doneObj.IsOn = value >= mission.eventValue;
    }
}
