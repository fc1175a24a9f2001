namespace Grimhold;

/// <summary>The button in a battle at Halloween and Christmas that shows how far the player is, and leads to the event's page.</summary>
public sealed class SeasonButton : Component
{
    const float Refresh = 2;

    public ProgressBar imageFullProgress;
    public Label lblProgress;
    public Badge badge;

    static SeasonEvent? Current => Seasons.GetInstance().Current;

    protected override void OnStarted() => Run(CheckMissionFrogress());

    IEnumerator<Wait> CheckMissionFrogress()
    {
        int waiting = 0;
        badge.Ask(() => waiting);
        while (Current is { } current)
        {
            var (value, of, text) = current.Progress;
            imageFullProgress.Show(value, of, "");
            waiting = current.Waiting;
            lblProgress.Text = text;
            yield return Wait.RealSeconds(Refresh);
        }
    }

    public void ShowEventDetail() => Current?.Open();
}
