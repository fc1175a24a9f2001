/*
 * Flies a ball in a straight line to a place and strikes an area there. MageSkill2Control takes it
 * from the pool and calls Fly; the end of the move calls Arrive, which gives the node back.
 */
namespace Grimhold;

/// <summary>One ball of a storm: it flies to its place and bursts there.</summary>
public sealed class FallingFireBall : Component
{
    const float Speed = 15, Shrunk = 0.8f;

    readonly Action arrive;
    Node blast = null!;
    HeroDataModel strength = null!;

    public FallingFireBall() => arrive = Arrive;

    public void Fly(Vector2 to, Node blast, HeroDataModel strength)
    {
        this.blast = blast;
        this.strength = strength;
        var way = to - Node.WorldPosition;
        float seconds = way.Length() / Speed;
        Node.PointAlong(way);
        // The ball may come from the pool still shrunk by its last flight.
        Node.Scale = Vector2.One;
        Node.ScaleTo(Shrunk, seconds);
        Node.MoveToWorld(to, seconds).Then(arrive);
    }

    void Arrive()
    {
        var pool = Pool.Find("Bullet");
        pool?.Take(blast, Node.WorldPosition);
        SoundManager.GetInstance().PlaySound("IceExplosion", 1);
        AreaHit.Strike(Node.WorldPosition, strength.atkRange, strength);
        pool?.Return(Node);
    }
}
