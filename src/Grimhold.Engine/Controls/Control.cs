namespace Grimhold.Engine;

/// <summary>Something the player presses. Disabled ones look it, report nothing, and still keep the press from what lies behind.</summary>
public abstract class Control : Component
{
    const float Finger = 96; // design pixels

    bool isInteractable = true;

    static Control() => World.Reset += () => Sound = null;

    /// <summary>Plays the sound of a click; the game sets it.</summary>
    public static Action<Control>? Sound { get; set; }

    /// <summary>Whether the control itself is enabled; CanUse also asks the groups above.</summary>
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

    /// <summary>Whether the control clicks without a sound.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Whether the player can use the control: it is on, and neither it nor a group above is disabled.</summary>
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

    /// <summary>How far beside itself the control can be pressed, in design pixels: pictures smaller than a finger need that.</summary>
    internal Vector2 TouchMargin => Vector2.Max(Vector2.Zero, (new Vector2(Finger) - (Node.Box?.Size ?? Vector2.Zero)) / 2);

    /// <summary>Makes pictures and places follow the control's state.</summary>
    protected virtual void LookChanged() { }

    /// <summary>Tells that the finger that pressed the control slid off it or came back.</summary>
    internal virtual void PressedOver(bool isOver) { }

    protected void PlaySound()
    {
        if (IsSilent) return;
        try { Sound?.Invoke(this); }
        catch (Exception e) { Log.Error($"the sound of {this}", e); }
    }
}
