namespace Grimhold;

/// Lets something fly straight down the street: bound to the event of a clip.
public sealed class ThrowAtEvent : Component
{
    public Node thrown;

    public void Throw()
    {
        if (Pool.Find("Bullet")?.Take(thrown, Node.WorldPosition).Get<EnemyShot>() is { } shot) shot.SetDirection(-Vector2.UnitY);
    }
}
