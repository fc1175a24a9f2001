namespace Grimhold;

public enum BuffType { Armor, Damage }

public enum BuffValueType { PureValue, Percent }

/// <summary>What an aura gives to the enemies inside. Auras with the same EnemyId give the same thing, and only once.</summary>
public readonly record struct BuffInfo(int EnemyId, BuffType Buff, BuffValueType ValueType, float BuffValue);
