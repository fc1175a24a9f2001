namespace Grimhold.Engine;

/// <summary>Keeps its node on a part of the figure above, turned like it: a muzzle on the tip of the weapon, an effect in a hand.</summary>
public sealed class FollowPart : Component, IChecked
{
    public string Part { get; set; } = "weapon";

    /// <summary>Whether the node stands at the upper end of what is drawn there instead of at the part's joint.</summary>
    public bool Tip { get; set; } = true;

    Figure? figure;

    string IChecked.Fault()
    {
        if (Node.Parent?.GetAbove<Figure>() is not { } above) return "stands on no figure";
        return above.Rig is not { } rig || rig.Parts.Any(p => p.Id == Part) ? ""
            : $"{above.Look} has no part \"{Part}\"{Nearest.Hint(Part, rig.Parts.Select(p => p.Id))}";
    }

    protected internal override void OnEnabled()
    {
        figure = Node.Parent?.GetAbove<Figure>();
        OnAnimation();
    }

    protected internal override void OnAnimation()
    {
        if (figure.OrNull() is not { } f) return;
        (Node.WorldPosition, Node.WorldRotation) = f.PlaceOf(Part, Tip);
    }
}
