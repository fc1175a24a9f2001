namespace Grimhold;

/// What enemies shoot: flies straight on and strikes the castle, or heroes where they can be reached. Who shoots sets the direction first,
/// then what it carries.
public class ThornBullet : Component
{
    /// Units a second for each unit of velocity.
    public float speed = 0.3f;
    public float velocity = 25;
    public double damage = 5;
    /// Seconds.
    public float stun;
    /// What the castle goes on losing each second, and for how many.
    public float dpsDamage, dpsTime;
    /// A hero who is hit shares it with all others.
    public bool isAOE;

    [NotCopied] public Vector2 direction { get; private set; } = -Vector2.UnitY;

    public void SetDirection(Vector2 dir) => direction = Vector2.Normalize(dir) * velocity;
}
