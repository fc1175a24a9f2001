namespace Grimhold.Engine;

/// <summary>
/// The text or picture of its node, or all that its group holds, is only seen while this much is free on each side of the screen's column,
/// in design pixels.
/// </summary>
public sealed class ShownByRoom : Component
{
    /// <summary>From this much room on, and below that much: below="1" is for windows that are no wider than the design.</summary>
    public float from, below = float.PositiveInfinity;

    protected internal override void OnEnabled() => Show();
    protected internal override void OnFrame() => Show();

    void Show()
    {
        bool isSeen = Outward.Room >= from && Outward.Room < below;
        if (Node.Get<CanvasGroup>() is { } all) all.Alpha = isSeen ? 1 : 0;
        else if (Node.Get<Renderer>() is { } shown) shown.IsOn = isSeen;
    }
}
