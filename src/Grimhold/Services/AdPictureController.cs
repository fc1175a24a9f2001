namespace Grimhold;

/// A short picture that can be closed at once, but pays only when it was seen to its end.
public sealed class AdPictureController : Component
{
    const int Seconds = 5;

    public Label lblTime;
    public Node btnClose;

    Action? earned;

    public void Pay(Action earned) => this.earned = earned;

    protected override void OnStarted() => Run(CountDown());

    IEnumerator<Wait> CountDown()
    {
        for (int left = Seconds; left > 0; left--)
        {
            lblTime.Text = string.Format(Texts.Get("ad_closes"), left);
            yield return Wait.RealSeconds(1);
        }
        lblTime.Node.IsOn = false;
        var pay = earned;
        earned = null;
        pay?.Invoke();
    }
}
