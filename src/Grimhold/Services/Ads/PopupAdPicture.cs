namespace Grimhold;

/// <summary>The short picture that stands for an ad: a street of the game, and a piece of advice. The battle behind it waits.</summary>
public sealed class PopupAdPicture : Component
{
    const int Seconds = 5, Streets = 11, Tips = 19;
    const string Pause = "ad";

    public PopupController popupController;
    public Image imgStreet;
    public Label lblTip, lblTime;
    public Node lblWarning;

    Action<AdNotice>? tell;
    bool pays;
    double end;

    public bool IsShowing => tell is not null;

    public static string AnyTip() => $"tip_{Rand.Range(1, Tips + 1)}";

    /// <summary>Opens an ad. One that pays says so when it was seen to its end.</summary>
    public static PopupAdPicture Open(bool pays, Action<AdNotice> tell)
    {
        var picture = PopupManager.Open("PopupAdPicture").Get<PopupAdPicture>()!;
        picture.pays = pays;
        picture.tell = tell;
        picture.lblWarning.IsOn = pays;
        return picture;
    }

    protected override void OnCreated()
    {
        end = GameTime.Real + Seconds;
        imgStreet.Sprite = Sprites.Get($"backgrounds/city_{Rand.Range(1, Streets + 1):00}");
        lblTip.Term = AnyTip();
        popupController.Closed += End;
    }

    protected override void OnEnabled() => BattleSpeed.Ask(Pause, 0);

    protected override void OnDisabled()
    {
        BattleSpeed.Drop(Pause);
        End();
    }

    protected override void OnFrame()
    {
        if (!popupController.IsOpen) return;
        double left = end - GameTime.Real;
        lblTime.Text = Texts.Format("ad_closes", Math.Max(1, Math.Ceiling(left)));
        if (left <= 0) popupController.ClosePopup();
    }

    void End()
    {
        if (tell is not { } told) return;
        tell = null;
        if (pays && GameTime.Real >= end) told(AdNotice.RewardReceived);
        told(AdNotice.Hidden);
    }
}
