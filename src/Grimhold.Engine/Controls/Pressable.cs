namespace Grimhold.Engine;

/// A control that gives way under the finger: it shrinks a little, shows its pressed picture, and what is on it sinks.
public abstract class Pressable : Control
{
    const float Pushed = 0.96f, In = 0.06f, Out = 0.1f, Sinks = 0.08f;
    const string Buttons = "ui/button_";

    Vector2 rest;
    Tween motion;
    bool isPushed, isGreyed;

    /// What changes its look; the picture on the same node unless set.
    [Optional] public Image? Picture;

    /// Stays as it is when it can't be pressed.
    public bool KeepsLook { get; set; }

    /// The finger is on it.
    public bool IsPushed
    {
        get => isPushed;
        private set
        {
            if (isPushed == value) return;
            isPushed = value;
            // A second press may come while it still swings back.
            if (isPushed && !motion.IsRunning) rest = Node.Scale;
            motion.Stop();
            motion = Node.ScaleTo(isPushed ? rest * Pushed : rest, isPushed ? In : Out).Real();
            LookChanged();
        }
    }

    protected override void LookChanged()
    {
        if (Node is null) return;
        if (Node.Box is { } box) box.Sunk = isPushed ? box.Size.Y * Sinks : 0;
        if ((Picture.OrNull() ?? Node.Get<Image>()) is not { } picture) return;
        bool disabled = !IsInteractable && !KeepsLook;
        string name = picture.Sprite?.Name ?? "";
        bool isButton = name.StartsWith(Buttons, StringComparison.Ordinal);
        picture.StandIn = disabled ? isButton ? Sprites.Get(Buttons + "disabled") : null : isPushed ? Sprites.Find(name + "_pressed") : null;
        if (isGreyed == (disabled && !isButton)) return;
        isGreyed = !isGreyed;
        picture.IsGrey = isGreyed;
    }

    protected internal override void OnEnabled() => LookChanged();

    protected internal override void OnDisabled()
    {
        if (isPushed || motion.IsRunning) Node.Scale = rest;
        motion.Stop();
        isPushed = false;
        LookChanged();
    }

    protected internal override void OnPointerDown(PointerEvent e) => IsPushed = true;
    protected internal override void OnPointerUp(PointerEvent e) => IsPushed = false;
    internal override void PressedOver(bool isOver) => IsPushed = isOver;
}
