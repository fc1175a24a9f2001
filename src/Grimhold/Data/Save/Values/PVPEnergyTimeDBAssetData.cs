namespace Grimhold;

/// <summary>Remembers when the energy for duels was last refilled.</summary>
public static class PVPEnergyTimeDBAssetData
{
    static readonly Stored<string> refilled = Stored.Moment("pvp.energytime");

    public static string GetEnergyTimeCounter() => refilled.Value;
    public static void SetEnergyTimeCounter(string ticketTime) => refilled.Value = ticketTime;
}
