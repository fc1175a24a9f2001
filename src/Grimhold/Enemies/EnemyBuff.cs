namespace Grimhold;

/// <summary>An aura, tagged "EnemyBuff", that strengthens the enemies inside it.</summary>
public sealed class EnemyBuff : Component
{
    public int EnemyId;
    public BuffType Buff;
    public BuffValueType ValueType;
    public float BuffValue;

    public BuffInfo BuffInfo => new(EnemyId, Buff, ValueType, BuffValue);
}
