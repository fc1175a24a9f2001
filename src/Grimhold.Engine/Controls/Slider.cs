namespace Grimhold.Engine;

/// <summary>A control that sets an amount between two ends.</summary>
public sealed class Slider : Control, ITakesDrags
{
    float wanted; // may lie outside until the range is known

    public float Min { get; set => Change(ref field, value); }
    public float Max { get; set => Change(ref field, value); } = 1;

    /// <summary>Whether the slider has whole numbers only.</summary>
    public bool IsWhole { get; set; }

    /// <summary>The amount that is set, always within the range; what is not a number is the beginning of the range.</summary>
    public float Value
    {
        get
        {
            float v = float.IsNaN(wanted) ? Min : Math.Clamp(wanted, Min, MathF.Max(Min, Max));
            return IsWhole ? MathF.Round(v) : v;
        }
        set => Change(ref wanted, value);
    }

    /// <summary>Raised with the new value whenever it is another one, also if code has set it.</summary>
    public Signal<float> Changed { get; set; } = new();

    /// <summary>The coloured part of the bar.</summary>
    public Image? Filling;

    /// <summary>The knob, which moves along the box of the slider.</summary>
    public Box? Knob;

    public float Share => Max > Min ? (Value - Min) / (Max - Min) : 0;

    public void SetSilently(float value)
    {
        wanted = value;
        LookChanged();
    }

    /// <summary>Adds a step, for the button beside the slider: one, or a tenth of the range.</summary>
    public void Increase() => Value += IsWhole ? 1 : (Max - Min) / 10;
    public void Decrease() => Value -= IsWhole ? 1 : (Max - Min) / 10;

    void Change(ref float field, float value)
    {
        float before = Value;
        field = value;
        LookChanged();
        if (Value != before && Node is { IsDetached: false }) Changed.Raise(Value);
    }

    protected override void LookChanged()
    {
        if (Filling.OrNull() is { } filling) filling.Fill = Share;
        if (Knob.OrNull() is { } knob) knob.Anchor = new(Share, knob.AnchorMin.Y);
    }

    protected internal override void OnEnabled() => LookChanged();

    // Up and down belongs to the list in which it stands.
    bool ITakesDrags.TakesDrag(Vector2 way) => CanUse && MathF.Abs(way.X) >= MathF.Abs(way.Y);

    protected internal override void OnPointerDrag(PointerEvent e) => Follow(e);

    protected internal override void OnPointerClick(PointerEvent e)
    {
        PlaySound();
        Follow(e);
    }

    void Follow(PointerEvent e)
    {
        if (Node.Box is not { } box || !(box.Size.X > 0)) return;
        Value = Min + Math.Clamp((Node.ToOwn(e.Position).X - box.Rect.Left) / box.Size.X, 0, 1) * (Max - Min);
    }
}
