namespace Grimhold;

/// <summary>
/// A column of controls on the street's edge. Where the window has room beside the street all of them stand there. Else only a few
/// stay, for the fight wants to be seen, and the others lie on the drawer's shelf.
/// </summary>
public class CalmEdge : Component
{
    const float Pops = 0.3f;

    public Outward outward;
    public Node shelf;
    /// <summary>How many controls stay on the street's edge.</summary>
    public int few = 3;

    readonly List<Node> controls = [], staying = [];

    protected override void OnCreated() => controls.AddRange(Node.Children);

    protected override void OnFrame()
    {
        bool isWide = outward.IsOut, isMoved = false;
        if (!isWide) Choose(controls, staying);
        foreach (var control in controls)
        {
            var place = isWide || staying.Contains(control) ? Node : shelf;
            if (control.Parent == place) continue;
            isMoved = true;
            control.SetParent(place, keepWorldPlace: false);
            control.StopTweens();
            control.Scale = Vector2.One;
            if (isWide || place == shelf) continue;
            control.Scale = Vector2.Zero; // a finger on its way to whoever stood here does not press the new one
            control.ScaleTo(1, Pops).Ease(Ease.OutBack);
        }
        if (!isMoved) return;
        foreach (var control in controls) control.MoveToLast();
        if (isWide) return;
        foreach (var control in staying) control.MoveToLast();
    }

    /// <summary>Chooses the controls that stay, from top to bottom: the first ones that are on.</summary>
    protected virtual void Choose(List<Node> controls, List<Node> staying)
    {
        staying.Clear();
        foreach (var control in controls)
            if (control.IsOn && staying.Count < few) staying.Add(control);
    }
}
