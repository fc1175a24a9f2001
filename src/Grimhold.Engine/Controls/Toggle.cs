namespace Grimhold.Engine;

/// <summary>A control that is on or off: a switch, a check mark, a tab, one of several choices.</summary>
public sealed class Toggle : Pressable
{
    bool value;

    /// <summary>Raised when a different value was set, by the player or by code, also while the toggle is hidden.</summary>
    public Signal<bool> Changed { get; set; } = new();

    /// <summary>The group in which only one toggle is on. Unless set, the nearest group above.</summary>
    public ToggleGroup? Group;

    /// <summary>
    /// A node that is seen only while the toggle is on, as ShownOff is while it is off: a check mark, a golden frame, another word.
    /// </summary>
    public Node? ShownOn;
    public Node? ShownOff;

    /// <summary>The picture while the toggle is on; SpriteOff is the one while it is off.</summary>
    public Sprite? SpriteOn;
    public Sprite? SpriteOff;

    public bool Value
    {
        get => value;
        set => Set(value, report: true);
    }

    /// <summary>Sets the value without raising Changed: for handlers that flip or store the state themselves.</summary>
    public void SetSilently(bool on) => Set(on, report: false);

    void Set(bool on, bool report)
    {
        if (value == on) return;
        value = on;
        LookChanged();
        if (Node is null || Node.IsDetached) return; // a template, or a copy that is still being made
        if (GroupNow is { } group)
        {
            var old = group.Current.OrNull();
            if (on || old == this) group.Current = on ? this : null;
            if (on) old?.Set(false, report);
        }
        if (report) Changed.Raise(on);
    }

    ToggleGroup? GroupNow => Group.OrNull() ?? (Group = Node.GetAbove<ToggleGroup>());

    protected override void LookChanged()
    {
        if (Node is null) return;
        if (ShownOn.OrNull() is { } shownOn) shownOn.IsOn = value;
        if (ShownOff.OrNull() is { } shownOff) shownOff.IsOn = !value;
        if ((value ? SpriteOn : SpriteOff) is { } sprite && (Picture.OrNull() ?? Node.Get<Image>()) is { } picture) picture.Sprite = sprite;
        base.LookChanged();
    }

    protected internal override void OnCreated()
    {
        if (!value || GroupNow is not { } group) return;
        if (group.Current == null) group.Current = this;
        else if (group.Current != this) SetSilently(false); // a copy of the chosen one
    }

    protected internal override void OnPointerClick(PointerEvent e)
    {
        if (value && GroupNow is { CanBeNone: false }) return;
        PlaySound();
        Value = !value;
    }
}

/// <summary>A group of toggles of which one is on. A click can't switch off the last one; code can.</summary>
public sealed class ToggleGroup : Component
{
    [NotCopied] public Toggle? Current { get; internal set; }

    public bool CanBeNone { get; set; }
}
