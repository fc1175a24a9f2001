namespace Grimhold;

/// <summary>Percents that hold for all enemies at once. Every battle begins with none.</summary>
public sealed class EnemyBulf : Store<EnemyBulf>
{
    /// <summary>On their pace, on their blows, on their armour, and what heroes lose against them.</summary>
    public float speedBulf, damageBulf, armorBulf, damageDebuf;

    public static void ResetBulf() => instance.speedBulf = instance.damageBulf = instance.armorBulf = instance.damageDebuf = 0;
}
