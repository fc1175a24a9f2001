using System.Globalization;

namespace Grimhold;

/// <summary>The preferences of the account. Each is saved at once.</summary>
public static class GamePlayerRefUtil
{
    public static void SetUserNoAds() => Set("user.noads", 1);

    /// <summary>The group of the player, by how he came to the game; it decides how early ads begin.</summary>
    public static int getUserGroup() => Prefs.GetInt("user.Group", 3);
    public static void setUserGroup(int group) => Set("user.Group", group);

    /// <summary>The digest of a table as this machine last sent it, from the time when copies had no mark; else empty.</summary>
    public static string GetDataMac(string dataKey) => Prefs.GetText("data." + dataKey);

    public static void SetLastTimeSyn() => Set("lastSynTime", Clock.Now.ToString("MM-dd-yy HH:mm:ss", CultureInfo.InvariantCulture));

    static void Set(string key, int value)
    {
        Prefs.SetInt(key, value);
        Prefs.Save();
    }

    static void Set(string key, string value)
    {
        Prefs.SetText(key, value);
        Prefs.Save();
    }
}
