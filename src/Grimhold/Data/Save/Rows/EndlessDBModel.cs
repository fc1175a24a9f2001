using SQLite;

namespace Grimhold;

/// <summary>The player's way on the endless road, in a single row with endlessID 1.</summary>
public sealed class EndlessDBModel
{
    [PrimaryKey, Unique] public int endlessID { get; set; }
    public int numbKm { get; set; }
    public int levelWave { get; set; }
    public double levelToken { get; set; }
    public int numbReset { get; set; }
    public int timePlay { get; set; }
    public long totalTimePlay { get; set; }
    public int lastKmGo { get; set; }
    public int endlessCounter { get; set; }
    public double totalToken { get; set; }
    public string? lastTimePlayEndless { get; set; }
    public int endlessPoint { get; set; }
}
