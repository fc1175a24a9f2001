namespace Grimhold;

/// <summary>Fetches the cloud's save in place of this one, shows how far that is, and ends it when the player leaves.</summary>
public sealed class DownloadProgress : Component
{
    const float SecondThoughts = 5;

    public Label _txtLoading;
    public ProgressBar _progressBar;

    Routine? waiting;

    /// <summary>Begins, if the player does not think better of it. Should it fail, he is told, and failed is called.</summary>
    public void Begin(Action failed)
    {
        _progressBar.Fill = 0;
        _txtLoading.Text = Texts.Get("loading");
        waiting = Run(Download(failed));
    }

    IEnumerator<Wait> Download(Action failed)
    {
        yield return Wait.RealSeconds(SecondThoughts);
        SaveGameVelmoraManager.Instance.GetNewDataAction(failed, (table, of) =>
        {
            _progressBar.Fill = (float)table / of;
            _txtLoading.Text = Texts.Format("sync_progress", table, of);
        });
    }

    /// <summary>Gives it up, as a slow server can make it long. False once it is too late for that.</summary>
    public bool Cancel()
    {
        if (!SaveGameController.Instance.CancelDownload()) return false;
        Stop(waiting);
        return true;
    }
}
