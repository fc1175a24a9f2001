namespace Grimhold;

/// <summary>Lets a player's first battle begin with the street and the wall alone; controls come with the lesson that needs them.</summary>
public sealed class FirstSight : Component
{
    const float Rises = 0.5f;

    /// <summary>The controls for what heroes can do, in the dock, and for what they do by themselves, on the edge.</summary>
    public Node dock, columns, leftEdge;

    float place;

    public void HideControls()
    {
        place = dock.Y;
        dock.Y -= columns.Box!.Size.Y;
        columns.IsOn = leftEdge.IsOn = false;
    }

    public void ShowSkills()
    {
        columns.IsOn = true;
        dock.MoveToY(place, Rises).Ease(Ease.OutBack);
    }

    public void ShowSwitches() => leftEdge.IsOn = true;
}
