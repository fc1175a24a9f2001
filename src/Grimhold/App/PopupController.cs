namespace Grimhold;

/// <summary>A popup. It comes and goes with the movement of its type, in real time, so that it works in a pause.</summary>
public sealed class PopupController : Component
{
    public enum PoopupType { PopupCenter = 1, PopupFullScene, PopupScaleHeight, PopupBottom, NoAnim }

    public PoopupType curPopupType = PoopupType.PopupCenter;

    /// <summary>The name of a movement of the popup's own: it comes by the state "ShowPopup…" and goes by "HidePopup…".</summary>
    public string movement = "";

    /// <summary>Real seconds for which what lies behind the popup is still to be seen. It is open already, but takes no press.</summary>
    public float comesAfter;

    /// <summary>Set it for a popup that ends with its showing, however it is closed; else it is only switched off.</summary>
    public bool _destroy;

    /// <summary>Set it for a message, a greeting or a gift, which lies before a lesson: the back key closes it there, too.</summary>
    public bool closesInLessons;

    /// <summary>Raised when the player, or code, closes the popup; it still moves away then.</summary>
    public Signal Closed { get; set; } = new();

    /// <summary>What this popup was made from; none before it is first shown.</summary>
    MadeFrom? made;

    /// <summary>
    /// Tells whether the language or the templates have changed since this popup was made: one that is kept is then made anew.
    /// </summary>
    public bool IsOutdated => made is { } then && then != MadeFrom.Now;

    /// <summary>The real time at which the popup was opened last.</summary>
    [NotCopied] public double OpenedAt { get; private set; }

    Animator animator;
    CanvasGroup group;

    /// <summary>
    /// The calls that let the popup come and go. They are kept, because each frame asks whether one of them is still to come.
    /// </summary>
    readonly Action appear, hide;

    public PopupController()
    {
        appear = Appear;
        hide = HidePopup;
    }

    /// <summary>Tells whether the popup is shown, and not on its way out.</summary>
    public bool IsOpen => Node.IsActive && !IsCallPending(hide);

    /// <summary>Tells whether the popup can be seen already, and darkens what lies behind.</summary>
    public bool IsSeen => IsOpen && !IsCallPending(appear);

    protected override void OnCreated()
    {
        made = MadeFrom.Now;
        animator = Get<Animator>() ?? Node.Add<Animator>();
        animator.RealTime = true;
        group = Get<CanvasGroup>() ?? Node.Add<CanvasGroup>();
        Node.Add<AppearsWhole>();
    }

    public void ShowPopup()
    {
        CancelCall(hide);
        OpenedAt = GameTime.Real;
        Node.IsOn = true;
        if (comesAfter == 0)
        {
            Appear();
            return;
        }
        group.Alpha = 0;
        group.IsInteractable = false;
        CallLaterReal(comesAfter, appear);
    }

    void Appear()
    {
        ShowQuietly();
        SoundManager.GetInstance().PlaySound(SoundManager.Open_Screen_sfx, 1);
    }

    /// <summary>Shows the popup without movement or sound, for one that stands open by itself.</summary>
    public void ShowQuietly()
    {
        CancelCall(hide);
        Node.IsOn = true;
        group.Alpha = 1;
        group.IsInteractable = true;
        Play("ShowPopup");
    }

    /// <summary>Closes the popup. From now on it answers nothing more.</summary>
    public void ClosePopup()
    {
        if (!IsOpen) return;
        CancelCall(appear);
        group.IsInteractable = false;
        SoundManager.GetInstance().PlaySound(SoundManager.Close_sfx, 1);
        if (Play("HidePopup") is > 0 and var seconds) CallLaterReal(seconds, hide);
        else HidePopup();
        Closed.Raise();
    }

    public void HidePopup() => Node.IsOn = false;

    protected override void OnDisabled()
    {
        CancelCall(hide);
        if (_destroy) Node.Destroy();
    }

    /// <summary>Plays the movement of coming or going, and answers how long it takes.</summary>
    float Play(string way)
    {
        if (curPopupType == PoopupType.NoAnim) return 0;
        var state = way + curPopupType switch
        {
            PoopupType.PopupScaleHeight => "Center",
            PoopupType.PopupBottom => "Bottom",
            _ => movement
        };
        animator.Play(state);
        return animator.LengthOf(state);
    }
}
