namespace Grimhold;

/// <summary>Lets its node set off to where its top points, and fly on.</summary>
public sealed class GunsMover : Component
{
    public float speed;

    protected override void OnStarted() =>
        Get<Body>()!.Velocity = Vector2.Normalize(Node.ToWorld(Vector2.UnitY) - Node.WorldPosition) * speed;
}
