namespace Grimhold;

/// <summary>Remembers the automatic upgrades of each place on the wall: whether they are unlocked, and the seconds left.</summary>
public static class AutoUpdateDBAssetData
{
    static readonly Stored<int> unlocked = Stored.EarlyInt("auto.update.hero."), seconds = Stored.EarlyInt("auto.update.time.hero.");

    public static int GetAutoUpgradeStatus(int heroIndex) => unlocked[heroIndex];
    public static void SetAutoUpgradeStatus(int status, int index) => unlocked[index] = status;
    public static int GetTimeAutoUpgrade(int heroIndex) => seconds[heroIndex];
    public static void SetAutoUpgradeTime(int timeUpgrade, int index) => seconds[index] = timeUpgrade;
}
