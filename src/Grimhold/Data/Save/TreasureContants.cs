namespace Grimhold;

/// <summary>Keys of the treasure counters in the key-value table; the first two are followed by the case.</summary>
static class TreasureContants
{
    public const string TreaSureOpenPrefix = "TreaSure.Open.", TreaSureKeyPrefix = "TreaSure.Key.";
    public const string TreaSureTotalOpenPrefix = "TreaSure.TotalOpen";
    public const string TreaSureProgressOpenPrefix = "TreaSure.ProgressOpen";
    public const string TreaSureFreeOpenPrefix = "TreaSure.FreeOpen";
}
