namespace Grimhold;

/// A popup: comes and goes with the movement of its type, in real time, so that it works in a pause.
public sealed class PopupController : Component
{
    public enum PoopupType { PopupCenter = 1, PopupFullScene, PopupScaleHeight, PopupBottom, NoAnim }

    public PoopupType curPopupType = PoopupType.PopupCenter;

    /// Ends with its showing, however it is closed; else it is only switched off.
    public bool _destroy;

    /// The player, or code, closes it; it still moves away.
    public Signal Closed { get; set; } = new();

    Animator animator;
    CanvasGroup group;

    /// Shown, and not on its way out.
    public bool IsOpen => Node.IsActive && !IsCallPending(HidePopup);

    protected override void OnCreated()
    {
        animator = Get<Animator>() ?? Node.Add<Animator>();
        animator.RealTime = true;
        group = Get<CanvasGroup>() ?? Node.Add<CanvasGroup>();
    }

    public void ShowPopup()
    {
        CancelCall(HidePopup);
        Node.IsOn = true;
        group.IsInteractable = true;
        Play("ShowPopup");
        SoundManager.GetInstance().PlaySound(SoundManager.Open_Screen_sfx, 1);
    }

    /// From now on it answers nothing more.
    public void ClosePopup()
    {
        if (!IsOpen) return;
        group.IsInteractable = false;
        SoundManager.GetInstance().PlaySound(SoundManager.Close_sfx, 1);
        if (Play("HidePopup") is > 0 and var seconds) CallLaterReal(seconds, HidePopup);
        else HidePopup();
        Closed.Raise();
    }

    public void HidePopup() => Node.IsOn = false;

    protected override void OnDisabled()
    {
        CancelCall(HidePopup);
        if (_destroy) Node.Destroy();
    }

    /// Answers how long it takes.
    float Play(string movement)
    {
        if (curPopupType == PoopupType.NoAnim) return 0;
        var state = movement + curPopupType switch { PoopupType.PopupScaleHeight => "Center", PoopupType.PopupBottom => "Bottom", _ => "" };
        animator.Play(state);
        return animator.LengthOf(state);
    }
}
