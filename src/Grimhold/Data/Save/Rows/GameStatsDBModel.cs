using SQLite;

namespace Grimhold;

/// <summary>What the player has done in total and today, in a single row.</summary>
public sealed class GameStatsDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int enemyKill { get; set; }
    public int bossKill { get; set; }
    /// <summary>The combat power of the line-up, as it is shown.</summary>
    public string? totalCP { get; set; }
    public int todayenemyKill { get; set; }
    public int todayBossKill { get; set; }
    public int todayLevelPass { get; set; }
    /// <summary>How many stages were won as nightmares today.</summary>
    public int todayLevelHardPass { get; set; }
    /// <summary>On how many days the player has logged in.</summary>
    public int dayActive { get; set; }
    public int userSubGroup { get; set; }
    public int todayAdsReward { get; set; }
    public int totalAdsReward { get; set; }
    public int totalIdleKm { get; set; }
    public int todayIdleKm { get; set; }
}
