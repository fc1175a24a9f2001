namespace Grimhold;

/// <summary>The Christmas event: its pack, its currency, and its prizes (1 once claimed).</summary>
public static class XmasEventDBAssetData
{
    const string PackKey = "xmas.event.data", DeerKey = "event.xmas.deer", PrizePrefix = "event.xmas.prize";

    public static int GetXmasEventData() => Property.TryGetInt(PackKey);
    public static void SetXmasEventData(int bought) => Property.SetInt(PackKey, bought);
    public static int GetXMasDeer() => Property.TryGetInt(DeerKey);
    public static void SetXMasDeer(int deer) => Property.TrySetInt(DeerKey, deer);
    public static int GetXMasPrizeStatus(int prize) => Property.TryGetInt(PrizePrefix + prize);
    public static void SetXMasPrizeStatus(int status, int prize) => Property.TrySetInt(PrizePrefix + prize, status);
}
