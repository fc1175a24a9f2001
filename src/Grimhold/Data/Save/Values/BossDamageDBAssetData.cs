namespace Grimhold;

/// <summary>Remembers the damage of the last boss-event fight in each tier.</summary>
public static class BossDamageDBAssetData
{
    static readonly Stored<double> damage = Stored.Double("boss.bossDmg.tier");

    public static double GetBossDamage(int tier) => damage[tier];
    public static void SetBossDamage(double bossDamage, int tier) => damage[tier] = bossDamage;
}
