namespace Grimhold;

/// <summary>The short picture that stands for an ad: a street of the game, and a piece of advice. The battle behind it waits.</summary>
public sealed class PopupAdPicture : Component
{
    const int Seconds = 5, Streets = 11, Tips = 18;
    const string Pause = "ad";

    public Image imgStreet;
    public Label lblTip, lblTime;
    public Node lblWarning;

    Action? reward;
    double end;

    /// <summary>What it pays; without that it is just looked at.</summary>
    public void Promise(Action reward)
    {
        this.reward = reward;
        lblWarning.IsOn = true;
    }

    protected override void OnCreated()
    {
        end = GameTime.Real + Seconds;
        imgStreet.Sprite = Sprites.Get($"backgrounds/city_{Rand.Range(1, Streets + 1):00}");
        lblTip.Term = $"tip_{Rand.Range(1, Tips + 1)}";
    }

    protected override void OnEnabled() => BattleSpeed.Ask(Pause, 0);
    protected override void OnDisabled() => BattleSpeed.Drop(Pause);

    protected override void OnFrame()
    {
        if (!Get<PopupController>()!.IsOpen) return; // closed before its end: no reward
        double left = end - GameTime.Real;
        lblTime.Text = Texts.Format("ad_closes", Math.Max(1, Math.Ceiling(left)));
        if (left > 0) return;
        this.CloseOwnPopup();
        reward?.Invoke();
    }
}
