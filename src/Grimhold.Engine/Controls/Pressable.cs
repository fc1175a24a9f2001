namespace Grimhold.Engine;

/// <summary>A control that gives way under the finger: it shrinks a little, shows its pressed picture, and what is on it sinks.</summary>
public abstract class Pressable : Control
{
    const float Shrinks = 0.04f, In = 0.06f, Out = 0.1f, Sinks = 0.08f;
    const float PageHeight = 600;
    const string Buttons = "ui/button_";

    // The motion belongs to the finger: whoever stops the tweens of a button must not leave it small.
    static readonly Node finger = new("finger");

    Vector2 rest;
    float depth; // 0 to 1
    Tween motion;
    Action<float>? sink;
    bool isPushed, isGreyed;

    /// <summary>The picture that changes with the control's state; the one on the same node unless set.</summary>
    public Image? Picture;

    /// <summary>Whether the control keeps its look when it can't be pressed.</summary>
    public bool KeepsLook { get; set; }

    /// <summary>Whether the mouse rests on the control.</summary>
    public bool IsUnderMouse => ReferenceEquals(World.Now.Input.Lit, this);

    /// <summary>Whether the control is a page, or the whole screen: what it would take to light it is more than a hint.</summary>
    internal bool IsPage => Node.Box is { } box && box.Size.Y > PageHeight;

    /// <summary>The control's scale while nobody presses it; so begin its copies, too, which are often made by its own click.</summary>
    public Vector2 RestScale
    {
        get => isPushed || motion.IsRunning ? rest : Node.Scale;
        set => Node.Scale = value;
    }

    /// <summary>Whether the finger is on the control.</summary>
    public bool IsPushed
    {
        get => isPushed;
        private set
        {
            if (isPushed == value) return;
            isPushed = value;
            if (isPushed && !motion.IsRunning) rest = Node.Scale; // else it still swings back from the last press
            motion.Stop();
            motion = finger.Count(depth, isPushed ? 1 : 0, isPushed ? In : Out, sink ??= Sink).Real();
            LookChanged();
        }
    }

    void Sink(float to)
    {
        depth = to;
        Node.Scale = rest * (1 - Shrinks * depth);
    }

    protected override void LookChanged()
    {
        if (Node is null) return;
        if (Node.Box is { } box) box.Sunk = isPushed ? box.Size.Y * Sinks : 0;
        if ((Picture.OrNull() ?? Node.Get<Image>()) is not { } picture) return;
        bool disabled = !IsInteractable && !KeepsLook;
        string name = picture.Sprite?.Name ?? "";
        bool isButton = name.StartsWith(Buttons, StringComparison.Ordinal);
        if (disabled) picture.StandIn = isButton ? Sprites.Get(Buttons + "disabled") : null;
        else picture.StandIn = isPushed ? Sprites.Find(name + "_pressed") : null;
        if (isGreyed == (disabled && !isButton)) return;
        isGreyed = !isGreyed;
        picture.IsGrey = isGreyed;
    }

    protected internal override void OnEnabled() => LookChanged();

    protected internal override void OnDisabled()
    {
        if (isPushed || motion.IsRunning) Sink(0);
        motion.Stop();
        isPushed = false;
        LookChanged();
    }

    protected internal override void OnPointerDown(PointerEvent e) => IsPushed = true;
    protected internal override void OnPointerUp(PointerEvent e) => IsPushed = false;
    internal override void PressedOver(bool isOver) => IsPushed = isOver;
}
