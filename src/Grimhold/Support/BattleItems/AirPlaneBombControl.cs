namespace Grimhold;

/// <summary>The bee that drops honey bombs as long as there is a street below her.</summary>
public sealed class AirPlaneBombControl : AirPlane
{
    const float Seconds = 5, Interval = 0.25f;

    public BombAirPlaneUI bombPrefabs;
    /// <summary>The nodes at which the bombs leave her.</summary>
    public List<Node> listBomPos;

    protected override float DropY => -6;

    public void CallAirPlaneBomb() => Fly(new(0, StartY), new(0, endY), Seconds);

    protected override void Drop() => Run(DropBomb());

    IEnumerator<Wait> DropBomb()
    {
        while (listBomPos[0].WorldPosition.Y + BombAirPlaneUI.Way < Street.End)
        {
            foreach (var from in listBomPos) Pool.Find("IngameItems")?.Take(bombPrefabs, from.WorldPosition).DropBomb();
            yield return Wait.Seconds(Interval);
        }
    }
}
