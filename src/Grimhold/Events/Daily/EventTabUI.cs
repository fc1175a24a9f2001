/*
 * Shows the tasks of one kind as rows under a header and sizes its box to fit them. DailyEventsUI
 * hands the tasks to Show again and again, while ShowOrHideTab folds the rows away; both take the
 * height from Size.
 */
namespace Grimhold;

/// <summary>The section with the day's tasks of one kind, under a header that folds them away.</summary>
public sealed class EventTabUI : Component
{
    const float Folds = 0.25f;

    public EventTypeModel.DailyEventType eventType;
    public Node headerTab, arrow;
    public Badge lblNotifi;
    public List<EventCell> listEventCell;

    /// <summary>The height of a row with the gap above it.</summary>
    public float height;

    List<DailyEventModel> listDailyEventModel = [];
    bool isShow = true;
    Tween folding;

    /// <summary>
    /// With a header of 80, rows of 120 and 3 tasks this is 440 high when open and 80 when folded.
    /// </summary>
    Vector2 Size => new(Node.Box!.Size.X, headerTab.Box!.Size.Y + (isShow ? height * listDailyEventModel.Count : 0));

    protected override void OnStarted() =>
        lblNotifi.Ask(() => listDailyEventModel.Count(task => task.eventDBModel.eventStatus == DailyEventManager.Reached));

    public void Show(List<DailyEventModel> tasks)
    {
        listDailyEventModel = tasks;
        Node.IsOn = tasks.Count > 0;
        while (listEventCell.Count < tasks.Count) listEventCell.Add(listEventCell[0].Copy(listEventCell[0].Node.Parent));
        for (int i = 0; i < listEventCell.Count; i++)
        {
            listEventCell[i].Node.IsOn = i < tasks.Count;
            if (i < tasks.Count) listEventCell[i].SetEventData(tasks[i]);
        }
        // A size set now would break into the running fold; a later Show sets it.
        if (!folding.IsRunning) Node.Box!.Size = Size;
    }

    public void ShowOrHideTab()
    {
        isShow = !isShow;
        folding.Stop();
        folding = Node.Box!.SizeTo(Size, Folds).Real();
        arrow.RotateTo(isShow ? 90 : -90, Folds).Real();
    }
}
