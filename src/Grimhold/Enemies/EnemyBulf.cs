namespace Grimhold;

/// <summary>The percents that hold for all enemies at once. Every battle begins with none.</summary>
public sealed class EnemyBulf : Store<EnemyBulf>
{
    /// <summary>The percents on the enemies' pace, on their blows, on their armour, and on what heroes lose against them.</summary>
    public float speedBulf, damageBulf, armorBulf, damageDebuf;

    public static void ResetBulf() => instance.speedBulf = instance.damageBulf = instance.armorBulf = instance.damageDebuf = 0;
}
