namespace Grimhold;

/// <summary>A honey bomb that the bee has dropped.</summary>
public sealed class BombAirPlaneUI : FallingBomb
{
    /// <summary>How far the bomb glides up the street.</summary>
    public const float Way = 3;

    const string Splash = "HoneyBomb";
    const double LeastDamage = 800;
    /// <summary>
    /// The damage of a bomb, as a share of what the squad deals in a second. Who stands in the bee's way is struck by some five of them.
    /// </summary>
    const double ShareOfSquad = 0.25;

    static BombAirPlaneUI() => Camera.Shakes[Splash] = new(0.04f, 0.2f);

    protected override float Radius => 2;
    protected override string Shake => Splash;

    public void DropBomb() => Fall(Way);

    protected override void BombExplore()
    {
        _heroDataModel.damage = Math.Max(LeastDamage, (Castle?.heroDPS ?? 0) * ShareOfSquad);
        base.BombExplore();
    }
}
