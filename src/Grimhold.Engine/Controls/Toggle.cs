namespace Grimhold.Engine;

/// <summary>On or off: a switch, a check mark, a tab, one of several choices.</summary>
public sealed class Toggle : Pressable
{
    bool value;

    /// <summary>A different value was set, by the player or by code, also while hidden.</summary>
    public Signal<bool> Changed { get; set; } = new();

    /// <summary>Only one of its toggles is on. Unless set, the nearest group above.</summary>
    public ToggleGroup? Group;

    /// <summary>Shown in one state only: a check mark, a golden frame, another word.</summary>
    public Node? ShownOn;
    public Node? ShownOff;

    /// <summary>The picture in each state.</summary>
    public Sprite? SpriteOn;
    public Sprite? SpriteOff;

    public bool Value
    {
        get => value;
        set => Set(value, report: true);
    }

    /// <summary>For handlers that flip or store the state themselves.</summary>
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
            if (on) group.Current = this;
            else if (old == this) group.Current = null;
            else group.Current = old;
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

/// <summary>Of its toggles one is on. A click can't switch off the last one; code can.</summary>
public sealed class ToggleGroup : Component
{
    [NotCopied] public Toggle? Current { get; internal set; }

    public bool CanBeNone { get; set; }
}
