namespace Grimhold;

/// <summary>Damage of the last boss-event fight, by tier.</summary>
public static class BossDamageDBAssetData
{
    const string Prefix = "boss.bossDmg.tier";

    public static double GetBossDamage(int tier) => Property.GetDouble(Prefix + tier);
    public static void SetBossDamage(double bossDamage, int tier) => Property.SetDouble(Prefix + tier, bossDamage);
}
