namespace Grimhold;

/// <summary>Points earned in boss events.</summary>
public static class BossPointDBAssetData
{
    const string Key = "boss.bosspoint";

    public static double GetBossPoint() => Property.GetDouble(Key);
    public static void AddBossPoint(double bossPoint) => SetBossPoint(GetBossPoint() + bossPoint);

    public static void SetBossPoint(double bossPoint)
    {
        Property.SetDouble(Key, bossPoint);
        Wallet.Changed.RaiseLater();
    }
}
