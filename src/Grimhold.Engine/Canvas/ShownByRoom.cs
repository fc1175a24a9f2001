namespace Grimhold.Engine;

/// <summary>
/// Shows the text or picture of its node, or all that its group holds, only while there is a certain room on
/// each side of the screen's column.
/// </summary>
public sealed class ShownByRoom : Component
{
    /// <summary>
    /// From how much room on, and below how much, the node is seen, in design pixels: below="1" is for windows
    /// that are no wider than the design.
    /// </summary>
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
