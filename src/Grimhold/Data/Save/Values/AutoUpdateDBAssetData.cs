namespace Grimhold;

/// <summary>Automatic upgrades, by hero slot: whether they are unlocked, and the seconds left.</summary>
public static class AutoUpdateDBAssetData
{
    const string Prefix = "auto.update.hero.", TimePrefix = "auto.update.time.hero.";

    public static int GetAutoUpgradeStatus(int heroIndex) => Property.TryGetInt(Prefix + heroIndex);
    public static void SetAutoUpgradeStatus(int status, int index) => Property.SetInt(Prefix + index, status);
    public static int GetTimeAutoUpgrade(int heroIndex) => Property.TryGetInt(TimePrefix + heroIndex);
    public static void SetAutoUpgradeTime(int timeUpgrade, int index) => Property.TrySetInt(TimePrefix + index, timeUpgrade);
}
