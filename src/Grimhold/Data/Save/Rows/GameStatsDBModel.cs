using SQLite;

namespace Grimhold;

/// What the player has done, in total and today. One row.
public sealed class GameStatsDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int enemyKill { get; set; }
    public int bossKill { get; set; }
    /// Combat power of the line-up, as it is shown.
    public string? totalCP { get; set; }
    public int todayenemyKill { get; set; }
    public int todayBossKill { get; set; }
    public int todayLevelPass { get; set; }
    /// Stages won on nightmare today.
    public int todayLevelHardPass { get; set; }
    /// Days with a login.
    public int dayActive { get; set; }
    public int userSubGroup { get; set; }
    public int todayAdsReward { get; set; }
    public int totalAdsReward { get; set; }
    public int totalIdleKm { get; set; }
    public int todayIdleKm { get; set; }
}
