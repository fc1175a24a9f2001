namespace Grimhold;

/// Percents that hold for all enemies at once. Every battle begins with none.
public sealed class EnemyBulf
{
    static readonly EnemyBulf instance = new();

    /// On their pace, on their blows, on their armour, and what heroes lose against them.
    public float speedBulf, damageBulf, armorBulf, damageDebuf;

    public static EnemyBulf GetInstance() => instance;

    public static void ResetBulf() => instance.speedBulf = instance.damageBulf = instance.armorBulf = instance.damageDebuf = 0;
}
