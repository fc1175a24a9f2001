namespace Grimhold;

/// <summary>
/// The plates of events and modes on the Fight tab, one at a time, so that they don't hide the castle. Each decides by itself whether
/// it is there; those that are not shown run on unseen.
/// </summary>
public sealed class PlateRack : Component
{
    public List<CanvasGroup> plates;
    /// <summary>The dots below the plates, as many as there are plates.</summary>
    public List<Node> dots;
    public Node turning;

    int page;

    public void TurnAction(int by) => page += by;

    protected override void OnLateFrame()
    {
        int count = 0;
        foreach (var plate in plates)
            if (IsThere(plate)) count++;
        turning.IsOn = count > 1;
        page = count > 0 ? (page % count + count) % count : 0;

        int place = 0;
        foreach (var plate in plates)
        {
            plate.TakesPointer = IsThere(plate) && place++ == page;
            plate.Alpha = plate.TakesPointer ? 1 : 0;
        }
        for (int i = 0; i < dots.Count; i++)
        {
            dots[i].IsOn = i < count;
            dots[i].Child(0).IsOn = i == page;
        }
    }

    static bool IsThere(CanvasGroup plate) => plate.Node.GetBelow<Button>() is not null;
}
