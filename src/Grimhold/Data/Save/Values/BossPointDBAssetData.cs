namespace Grimhold;

/// <summary>Keeps the points that the player has from boss events.</summary>
public static class BossPointDBAssetData
{
    static readonly Stored<double> points = Stored.Double("boss.bosspoint");

    public static double GetBossPoint() => points.Value;
    public static void AddBossPoint(double bossPoint) => SetBossPoint(GetBossPoint() + bossPoint);

    public static void SetBossPoint(double bossPoint)
    {
        points.Value = bossPoint;
        Wallet.Changed.RaiseLater();
    }
}
