namespace Grimhold.Engine;

/// Keeps its node on a part of the figure above, turned like it: a muzzle on the tip of the weapon, an effect in a hand.
public sealed class FollowPart : Component, IAnimated
{
    public string Part { get; set; } = "weapon";

    /// At the upper end of what is drawn there instead of at its joint.
    public bool Tip { get; set; } = true;

    Figure? figure;

    protected internal override void OnEnabled()
    {
        figure = Node.Parent?.GetAbove<Figure>();
        World.Now.Animated.Add(this);
        ((IAnimated)this).Animate();
    }

    void IAnimated.Animate()
    {
        if (figure.OrNull() is not { } f) return;
        (Node.WorldPosition, Node.WorldRotation) = f.PlaceOf(Part, Tip);
    }
}
