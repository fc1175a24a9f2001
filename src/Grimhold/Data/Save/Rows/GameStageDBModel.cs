using SQLite;

namespace Grimhold;

/// <summary>The row of a campaign stage that is unlocked.</summary>
public sealed class GameStageDBModel
{
    [PrimaryKey, AutoIncrement, Unique] public int id { get; set; }
    /// <summary>The number of the stage within its zone, 1 to 10.</summary>
    public int stageID { get; set; }
    public int zoneID { get; set; }
    /// <summary>The most stars that the stage was won with, in any difficulty.</summary>
    public int numbStar { get; set; }
    public int dailyPlay { get; set; }
    public int easyMode { get; set; }
    /// <summary>
    /// In the row of a zone's last stage: 1 once it was won, and once it was won as a nightmare. Coins for the time away go by these marks.
    /// </summary>
    public int normalMode { get; set; }
    public int hardMode { get; set; }
    public int totalPlay { get; set; }
    public int nightmareStar { get; set; }

    /// <summary>Sets the marks of a won zone by the stars.</summary>
    public void MarkModes()
    {
        if (stageID != StagePlace.ZoneStages) return;
        if (numbStar > 0) normalMode = 1;
        if (nightmareStar > 0) hardMode = 1;
    }
}
