namespace Grimhold;

/// <summary>
/// A barrel of swamp gas on the street. Shots and enemies strike it until it bursts; then its cloud hurts whoever is near.
/// </summary>
public class GasTankControl : Component, IEnemyTarget
{
    const float DropY = 14, FallSpeed = 20, Radius = 2.5f;
    const int Pulses = 10;
    const string Burst = "GasTank";

    /// <summary>The part that shots and enemies touch; it is off in the air.</summary>
    public Collider _collider2D;
    /// <summary>The nodes of the cloud and of the barrel.</summary>
    public Node _exploreEffect, projectile;
    public Node? landing, splinters;
    public SoundSource? sound;

    /// <summary>How many hits the barrel still takes.</summary>
    [NotCopied] public float numbAttack;

    readonly HeroDataModel _heroDataModel = new() { slow = 50, timeSlow = 3, percentEffect = 100 };
    readonly Action land;

    static GasTankControl() => Camera.Shakes[Burst] = new(0.08f, 0.35f);

    public GasTankControl() => land = Land;

    public bool IsDown => numbAttack <= 0 || !_collider2D.IsActiveAndOn;

    // ---------------------------------------------------------------- the way down

    /// <summary>Drops the barrel out of the sky onto a place of the street. hits is what it takes until it bursts.</summary>
    public void DropGasTank(Vector2 to, int hits)
    {
        numbAttack = hits;
        _collider2D.IsOn = false;
        _exploreEffect.IsOn = false;
        projectile.IsOn = true;
        Node.WorldPosition = to;
        Node.Depth = to.Y;
        projectile.Position = new(0, DropY - to.Y);
        projectile.MoveTo(Vector2.Zero, (DropY - to.Y) / FallSpeed).Then(land);
    }

    void Land()
    {
        _collider2D.IsOn = true;
        if (landing is not null) Pool.Find("VFXPool")?.Take(landing, Node.WorldPosition);
        SoundManager.GetInstance().PlaySoundAtPoint("item_thud", Node, 1);
        Jolt(0.15f);
    }

    void Jolt(float by)
    {
        projectile.StopTweens();
        projectile.Scale = Vector2.One;
        projectile.PunchScale(by, 0.3f);
    }

    // ---------------------------------------------------------------- hits

    void IEnemyTarget.TakeBlow(Enemy by, double damage) => GasAttack();

    public void GasAttack()
    {
        if (IsDown) return;
        numbAttack--;
        if (numbAttack > 0) Jolt(0.1f);
        else Run(BombExplore());
    }

    IEnumerator<Wait> BombExplore()
    {
        _collider2D.IsOn = false;
        projectile.IsOn = false;
        _exploreEffect.IsOn = true;
        if (splinters is not null) Pool.Find("VFXPool")?.Take(splinters, Node.WorldPosition);
        sound?.Play();
        Battle?.GameCamera.Shake(Burst);
        _heroDataModel.damage = (Castle?.heroDPS ?? 0) * 0.2 / 3;
        for (int i = 0; i < Pulses; i++)
        {
            AreaHit.Strike(Node.WorldPosition, Radius, _heroDataModel);
            yield return Wait.Seconds(1);
        }
        Pool.Find("IngameItems")?.Return(Node);
    }
}
