/*
 * Passes each value straight to the key-value table; while the save is not open, reads give 0 and
 * writes are dropped.
 */
namespace Grimhold;

/// <summary>Keeps the Christmas event: its pack, its currency, and its prizes (1 once claimed).</summary>
public static class XmasEventDBAssetData
{
    static readonly Stored<int> pack = Stored.EarlyInt("xmas.event.data"), deers = Stored.EarlyInt("event.xmas.deer"),
        prizes = Stored.EarlyInt("event.xmas.prize");

    public static int GetXmasEventData() => pack.Value;
    public static void SetXmasEventData(int bought) => pack.Value = bought;
    public static int GetXMasDeer() => deers.Value;
    public static void SetXMasDeer(int deer) => deers.Value = deer;
    /// <summary>
    /// The number is appended to the key without a separator: prize 3 lies under
    /// "event.xmas.prize3".
    /// </summary>
    public static int GetXMasPrizeStatus(int prize) => prizes[prize];
    public static void SetXMasPrizeStatus(int status, int prize) => prizes[prize] = status;
}
