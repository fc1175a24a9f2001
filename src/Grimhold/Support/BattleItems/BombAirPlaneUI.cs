namespace Grimhold;

/// <summary>A honey bomb.</summary>
public sealed class BombAirPlaneUI : FallingBomb
{
    /// <summary>How far it glides up the street.</summary>
    public const float Way = 3;

    const string Splash = "HoneyBomb";

    static BombAirPlaneUI() => Camera.Shakes[Splash] = new(0.04f, 0.2f);

    public BombAirPlaneUI() => _heroDataModel.damage = 800;

    protected override float Radius => 2;
    protected override string Shake => Splash;

    public void DropBomb() => Fall(Way);
}
