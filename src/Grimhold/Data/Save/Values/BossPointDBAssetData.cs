namespace Grimhold;

/// <summary>Points earned in boss events.</summary>
public static class BossPointDBAssetData
{
    const string Key = "boss.bosspoint";

    public static double GetBossPoint()
    {
        double points = Property.GetDouble(Key);
        if (!double.IsNaN(points)) return points;
        SetBossPoint(0);
        return 0;
    }

    public static void SetBossPoint(double bossPoint) => Property.SetDouble(Key, bossPoint);
    public static void AddBossPoint(double bossPoint) => SetBossPoint(GetBossPoint() + bossPoint);
}
