namespace Grimhold.Engine;

/// <summary>Something the player presses. Disabled ones look it, report nothing, and still keep the press from what lies behind.</summary>
public abstract class Control : Component
{
    const float Finger = 96; // design pixels

    bool isInteractable = true;

    static Control() => World.Reset += () => Sound = null;

    /// <summary>Plays the sound of a click; the game sets it.</summary>
    public static Action<Control>? Sound { get; set; }

    /// <summary>Of its own; see CanUse.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value) return;
            isInteractable = value;
            LookChanged();
        }
    }

    /// <summary>Clicks without a sound.</summary>
    public bool IsSilent { get; set; }

    /// <summary>On, and neither this nor a group above is disabled.</summary>
    public bool CanUse
    {
        get
        {
            if (!isInteractable || !IsActiveAndOn) return false;
            for (var n = Node; n is not null; n = n.Parent)
                if (n.Get<CanvasGroup>() is { IsInteractable: false, IsOn: true }) return false;
            return true;
        }
    }

    /// <summary>Small pictures can be pressed a little beside them.</summary>
    internal Vector2 TouchMargin => Vector2.Max(Vector2.Zero, (new Vector2(Finger) - (Node.Box?.Size ?? Vector2.Zero)) / 2);

    /// <summary>Pictures and places follow the control's state.</summary>
    protected virtual void LookChanged() { }

    /// <summary>The finger that pressed it slid off or came back.</summary>
    internal virtual void PressedOver(bool isOver) { }

    protected void PlaySound()
    {
        if (IsSilent) return;
        try { Sound?.Invoke(this); }
        catch (Exception e) { Log.Error($"the sound of {this}", e); }
    }
}
