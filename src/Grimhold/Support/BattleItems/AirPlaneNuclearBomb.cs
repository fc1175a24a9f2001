namespace Grimhold;

/// <summary>The balloon that brings the feast firework, which fetches something from the sky.</summary>
public sealed class AirPlaneNuclearBomb : AirPlane
{
    const float Seconds = 3.2f, DropY = -4;

    public NuclearBombControl nuclearBomb;

    bool isDrop;

    public void CallAirPlaneNuclear()
    {
        isDrop = false;
        Fly(new(0, StartY), new(0, endY), Seconds);
    }

    protected override void OnFlight(float y)
    {
        if (isDrop || y < DropY) return;
        isDrop = true;
        LetGo();
        Pool.Find("IngameItems")?.Take(nuclearBomb, Node.WorldPosition).ShowNuclearBomb();
    }
}
