namespace Grimhold;

/// <summary>When PvP energy was last refilled.</summary>
public static class PVPEnergyTimeDBAssetData
{
    const string Key = "pvp.energytime";

    public static string GetEnergyTimeCounter() => Property.GetText(Key, Clock.Write(Clock.Now), keep: true);
    public static void SetEnergyTimeCounter(string ticketTime) => Property.SetText(Key, ticketTime);
}
