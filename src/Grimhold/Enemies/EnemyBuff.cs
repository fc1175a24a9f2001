namespace Grimhold;

/// An aura, tagged "EnemyBuff", that strengthens the enemies inside it.
public sealed class EnemyBuff : Component
{
    public BuffInfo BuffInfo = new();
}
