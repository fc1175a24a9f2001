namespace Grimhold;

/// <summary>
/// The base of what comes down on the street out of the air: it gets smaller while it falls, and strikes all around it when it is down.
/// </summary>
public abstract class FallingBomb : Component
{
    const float High = 1.5f, Low = 0.8f, FallTime = 1.8f, GlideTime = 2.5f, Lingers = 2;

    /// <summary>What is seen in the air, and when it bursts.</summary>
    public Node projectile, hitObj;
    public SoundSource? sound;

    protected readonly HeroDataModel _heroDataModel = new();

    readonly Action explore;

    protected FallingBomb() => explore = BombExplore;

    protected abstract float Radius { get; }
    protected abstract string Shake { get; }

    /// <summary>Lets the bomb fall, gliding on the way of who dropped it.</summary>
    protected void Fall(float way)
    {
        projectile.IsOn = true;
        hitObj.IsOn = false;
        Node.Scale = new(High);
        Node.ScaleTo(Low, FallTime).Then(explore);
        Node.MoveToY(Node.Y + way, GlideTime);
    }

    protected virtual void BombExplore()
    {
        Node.StopTweens();
        projectile.IsOn = false;
        hitObj.IsOn = true;
        sound?.Play();
        Battle?.GameCamera.Shake(Shake);
        AreaHit.Strike(Node.WorldPosition, Radius, _heroDataModel);
        Pool.Find("IngameItems")?.Return(Node, after: Lingers);
    }
}
