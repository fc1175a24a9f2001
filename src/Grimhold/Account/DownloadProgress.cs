namespace Grimhold;

/// <summary>Fetches the cloud's save in place of this one, shows how far that is, and ends it when the player leaves.</summary>
public sealed class DownloadProgress : Component
{
    const float SecondThoughts = 5;

    public Label _txtLoading;
    public ProgressBar _progressBar;

    Routine? waiting;
    Node[] buttons = [];

    /// <summary>Begins in place of the page's buttons, if the player does not think better of it. Should it fail, he is told.</summary>
    public void Begin(params Node[] instead)
    {
        buttons = instead;
        Show(true);
        _progressBar.Fill = 0;
        _txtLoading.Text = Texts.Get("loading");
        waiting = Run(Download());
    }

    void Show(bool isUnderWay)
    {
        Node.IsOn = isUnderWay;
        foreach (var button in buttons) button.IsOn = !isUnderWay;
    }

    IEnumerator<Wait> Download()
    {
        yield return Wait.RealSeconds(SecondThoughts);
        SaveGameVelmoraManager.Instance.GetNewDataAction(failed: () => Show(false), (table, of) =>
        {
            _progressBar.Fill = (float)table / of;
            _txtLoading.Text = Texts.Format("sync_progress", table, of);
        });
    }

    /// <summary>Gives it up, as a slow server can make it long, unless it is too late for that.</summary>
    public void Cancel()
    {
        if (!SaveGameController.Instance.CancelDownload()) return;
        Stop(waiting);
        Show(false);
    }
}
