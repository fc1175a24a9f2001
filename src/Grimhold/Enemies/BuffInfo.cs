namespace Grimhold;

public enum BuffType { Armor, Damage }

public enum BuffValueType { PureValue, Percent }

/// What an aura gives to the enemies inside.
[Copied]
public sealed class BuffInfo
{
    /// Auras with the same id give the same thing, and only once.
    public int EnemyId;
    public BuffType Buff;
    public BuffValueType ValueType;
    public float BuffValue;
}
