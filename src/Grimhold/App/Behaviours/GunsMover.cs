namespace Grimhold;

/// <summary>Sets off to where its top points, and flies on.</summary>
public sealed class GunsMover : Component
{
    public float speed;

    protected override void OnStarted() =>
        Get<Body>()!.Velocity = Vector2.Normalize(Node.ToWorld(Vector2.UnitY) - Node.WorldPosition) * speed;
}
