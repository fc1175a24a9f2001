namespace Grimhold;

/// <summary>The boss event: the server's data, and the player's damage, round and exchanges in it.</summary>
public static class BossEventServerAssetData
{
    const string DataKey = "bossevent.data", DamageKey = "bossevent.totalDMG", RoundKey = "bossevent.round";
    const string SentKey = "bossevent.send.totalDMG", SentAsKey = "bossevent.send.userId", ExchangeKey = "bossevent.point.numbEx";

    public static string GetBossEventServerData() => Property.GetText(DataKey);
    public static void SetBossEventServerData(string bossEventData) => Property.SetText(DataKey, bossEventData);
    public static double GetBossEventTotalDMG() => Property.GetDouble(DamageKey);
    public static void SetBossEventDamage(double totalDamage) => Property.SetDouble(DamageKey, totalDamage);
    public static int GetBossEventRound() => Property.GetInt(RoundKey);
    public static void SetBossEventRound(int round) => Property.SetInt(RoundKey, round);
    /// <summary>-1 while nothing was sent.</summary>
    public static double GetBossEventLastSendTotalDMG() => Property.GetDouble(SentKey, -1);
    public static void SetBossEventLastDamage(double totalDamage) => Property.SetDouble(SentKey, totalDamage);
    /// <summary>The account that it was sent for.</summary>
    public static string GetBossEventLastSender() => Property.GetText(SentAsKey);
    public static void SetBossEventLastSender(string userId) => Property.SetText(SentAsKey, userId);
    public static int GetBossPointNumbEx() => Property.GetInt(ExchangeKey);
    public static void SetBossPointExchangeNumb(int numbEx) => Property.SetInt(ExchangeKey, numbEx);
}
