namespace Grimhold;

/// <summary>The feast firework goes up and fetches a moon or a comet, which strikes the whole street.</summary>
public sealed class NuclearBombControl : FallingBomb
{
    const double Strength = 1_000_000, WithoutCastle = 9_999_999;
    const float Way = 4.5f;
    const string Impact = "GreatBlast";

    static NuclearBombControl() => Camera.Shakes[Impact] = new(0.3f, 1.1f, 22);

    protected override float Radius => 10;
    protected override string Shake => Impact;

    public void ShowNuclearBomb() => Fall(Way);

    protected override void BombExplore()
    {
        _heroDataModel.damage = Castle is { } castle ? castle.heroDPS + Strength : WithoutCastle;
        base.BombExplore();
    }
}
