namespace Grimhold;

/// <summary>The balloon that brings the feast firework, which fetches something from the sky.</summary>
public sealed class AirPlaneNuclearBomb : AirPlane
{
    const float Seconds = 3.2f;

    public NuclearBombControl nuclearBomb;

    protected override float DropY => -4;

    public void CallAirPlaneNuclear() => Fly(new(0, StartY), new(0, endY), Seconds);

    protected override void Drop()
    {
        LetGo();
        Pool.Find("IngameItems")?.Take(nuclearBomb, Node.WorldPosition).ShowNuclearBomb();
    }
}
